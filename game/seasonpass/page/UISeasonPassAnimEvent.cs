/*
 * Builds and runs the two full-screen celebrations of the season page. Build lays out a hidden
 * node whose child names match the tracks of its clip, then adds a player that starts when the
 * node is activated. The clip calls the callable methods by name: some dispatch season events, and
 * the last one tells the listeners and hides the node, which leaves it ready for another
 * activation.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

/// <summary>A full-screen celebration. It plays when its node is activated, and deactivates the node at its end.</summary>
public sealed class UISeasonPassAnimEvent : Component
{
    static readonly Clip goldUnlock = Celebration("gold pass unlocks", 2.2f).Event(0.01f, nameof(PremiumUnlockSound));
    static readonly Clip rankUnlock = Celebration("rank is reached", 1.5f).Event(0.01f, nameof(RankUnlockSound)).Event(0.2f, nameof(RankUpSound));

    public Image glow = null!;

    public enum Event { OnSeasonPremiumUnlock, OnSeasonRankUp, OnSeasonRankUnlock }

    public event Action? OnAnimationEnd;

    public static UISeasonPassAnimEvent BuildGoldUnlock(Node root) => Build(root, "season_gold_unlocked", "season-pass", goldUnlock);

    public static UISeasonPassAnimEvent BuildRankUnlock(Node root) => Build(root, "season_rank_up", "unlock", rankUnlock);

    [Callable]
    public void PremiumUnlockSound() => VXEventDispatcher.Get().Invoke(Event.OnSeasonPremiumUnlock);

    [Callable]
    public void RankUpSound() => VXEventDispatcher.Get().Invoke(Event.OnSeasonRankUp);

    [Callable]
    public void RankUnlockSound() => VXEventDispatcher.Get().Invoke(Event.OnSeasonRankUnlock);

    [Callable]
    public void DisableOnAnimationEnd()
    {
        // Listeners run while the node is still active. The page uses this call to lift its input
        // block.
        OnAnimationEnd?.Invoke();
        Node.SetActive(false);
    }

    /// <summary>
    /// The length sets the fade-out, the turn and the end. For 2.2 seconds the fade-out starts at
    /// 1.9, the rays turn by -26.4 and the node is hidden at 2.2.
    /// </summary>
    static Clip Celebration(string name, float seconds) => Clip.Of(name, seconds)
        .Fade("", 0, 1, null, 0, 0.15f).Fade("", 1, 0, null, seconds - 0.3f)
        .Scale("Title", 1.8f, 1, Ease.OutCubic, 0, 0.18f)
        .Scale("Emblem", 0.6f, 1, Ease.OutBack, 0.1f, 0.36f)
        .Rotate("Rays", 0, -12 * seconds)
        .Event(seconds, nameof(DisableOnAnimationEnd));

    static UISeasonPassAnimEvent Build(Node root, [Names(NamesAttribute.Text)] string titleId, string icon, Clip clip)
    {
        var node = root.Fill(name: titleId);
        // Comes before the player is added, because a player that plays when enabled would
        // otherwise start during the layout.
        node.SetActive(false);
        node.Add<Group>();
        node.Show(new Plain(Palette.Night.Fade(0.45f)));
        var glow = node.Middle(1400, 1400, 0, -380, "Glow").Show(new Glow(SkiaSharp.SKColors.White));
        glow.Color = Palette.Yellow.Dark;
        node.Middle(1500, 1500, 0, -380, "Rays").Show(new Rays(Palette.Yellow.Lighter));
        node.Middle(320, 320, 0, -440, "Emblem").Show(new EnamelPin(icon));
        var title = node.Middle(1000, 170, 0, -200, "Title").Write(titleId, Styles.Hero.Centred()).Shadow(Palette.Orange.Darker, 10).GetTMP();
        (title.OutlineColor, title.OutlineWidth) = (Palette.Orange.Dark, 12);
        // Lets a long translation shrink to 60% of the normal size.
        title.Style = title.Style with { MinSize = title.Style.Size * 0.6f };
        node.Add<ClipPlayer>(player => (player.Clip, player.PlaysWhenEnabled) = (clip, true));
        return node.Add<UISeasonPassAnimEvent>(relay => relay.glow = glow);
    }
}
