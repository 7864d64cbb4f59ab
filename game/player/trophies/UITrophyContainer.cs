using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>The trophies of one league or cup: up to three places side by side, and how many were won in all.</summary>
public sealed class UITrophyContainer : Component
{
    const float UnlockAt = 0.7f;
    const float CountAt = 0.5f;

    static readonly Clip animUnlock = Clip.Of("trophy unlocks", 1.4f)
        .Rotate("Middle", 0, 9, Ease.Sine, 0.2f, 0.3f).Rotate("Middle", 9, -9, Ease.Sine, 0.3f, 0.42f)
        .Rotate("Middle", -9, 12, Ease.Sine, 0.42f, 0.56f).Rotate("Middle", 12, 0, Ease.Sine, 0.56f, UnlockAt)
        .Scale("Middle", 1, 0.8f, Ease.Sine, 0, UnlockAt).Scale("Middle", 1.8f, 1, Ease.OutBack, UnlockAt, 1.2f)
        .Event(UnlockAt, nameof(UITrophyContainerAnimUtility.TrophyUnlockSound));

    static readonly Clip animTextUpdate = Clip.Of("trophy count grows", 1)
        .Scale("Middle", 1, 1.25f, Ease.Sine, 0.2f, CountAt).Scale("Middle", 1.25f, 1, Ease.OutBack, CountAt)
        .Scale("Caption/Number", 1, 1.8f, Ease.Sine, 0.2f, CountAt).Scale("Caption/Number", 1.8f, 1, Ease.OutBack, CountAt)
        .Event(CountAt, nameof(UITrophyContainerAnimUtility.SetText))
        .Event(CountAt, nameof(UITrophyContainerAnimUtility.TrophyCounterSound));

    public LocalizedRichText trophyName = null!;
    public LocalizedRichText trophyNumber = null!;
    public Node lightOn = null!;
    public Particles particleFX = null!;
    public ClipPlayer anim = null!;
    public UITrophyContainerAnimUtility animUtility = null!;
    public UITrophyPlacementContainer leftPlacement = null!;
    public UITrophyPlacementContainer midPlacement = null!;
    public UITrophyPlacementContainer rightPlacement = null!;

    bool isUnlocked;
    int quantity;
    Routine? animation;

    public static UITrophyContainer Build(Node area, float cupSize) => area.Add<UITrophyContainer>(trophy =>
    {
        var width = area.Rect.SizeDelta.X;
        UITrophyPlacementContainer Place(string name, float x, float size) =>
            area.At((width - size) / 2 + x, cupSize - size, size, size, name).Add<UITrophyPlacementContainer>();

        trophy.lightOn = area.Picture(new Glow(Palette.Yellow.Neutral.Fade(0.3f)), width / 2 - cupSize * 0.62f, -cupSize * 0.1f, cupSize * 1.24f, "Light").Node;
        trophy.leftPlacement = Place("Left", -cupSize * 0.58f, cupSize * 0.72f);
        trophy.rightPlacement = Place("Right", cupSize * 0.58f, cupSize * 0.72f);
        trophy.particleFX = area.At(width / 2, cupSize / 2, 0, 0, "Sparks").Add<Particles>(sparks =>
        {
            sparks.Sprites = [new Icon("experience", Palette.Yellow.Light), new Icon("experience", Palette.Chalk)];
            sparks.Bursts = [new(0, 18)];
            (sparks.Life, sparks.Speed, sparks.Size, sparks.Spin) = ((0.4f, 0.7f), (160, 320), (0.5f, 1.1f), (-300, 300));
            sparks.EndColor = sparks.StartColor.WithAlpha(0);
        });
        trophy.midPlacement = Place("Middle", 0, cupSize);

        var line = area.At(0, cupSize + 2, width, 42, "Caption");
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (10, new(0.5f)));
        trophy.trophyName = line.Fill(name: "Name").Write("", Styles.Small.Sized(28), Palette.SecondText);
        trophy.trophyNumber = line.Fill(name: "Number").Write("", Styles.Label.Sized(40) with { UpperCase = false });
        trophy.anim = area.Add<ClipPlayer>();
        trophy.animUtility = area.Add<UITrophyContainerAnimUtility>(utility => utility.tfCounter = trophy.trophyNumber);
    });

    /// <summary>Shows a competition's places, the most often won first. <paramref name="countOf"/> is called with trophy ids.</summary>
    public void Setup(LeagueConfigData league, uint division, Func<string, int> countOf)
    {
        var placesWithTrophy = ConfigurationManager.Handler<GenericsReader>().GetInt("placementsForTrophy", 0);
        var won = Enumerable.Range(1, league.IsOneShot ? Math.Min(1, placesWithTrophy) : placesWithTrophy)
            .Select(place => (Place: place, Count: countOf(place == 1 ? league.LeagueId : $"{league.LeagueId}_{place}")))
            .Where(entry => entry.Count > 0)
            .OrderByDescending(entry => entry.Count)
            .ToList();
        var total = won.Sum(entry => entry.Count);
        Setup(league.LeagueId, total > 0 ? [.. won.Select(entry => entry.Place)] : [1], division, league.LeagueTrophyId, total > 0, total);
    }

    /// <summary>A <paramref name="number"/> of 0 shows no count.</summary>
    public void Setup(string trophyId, IReadOnlyList<int> positions, uint division, string leagueTitleId, bool isUnlocked, int number)
    {
        Stop(animation);
        Select(anim.Clip);
        (quantity, this.isUnlocked) = (number, isUnlocked);
        ShowTrophy();
        SetSprite(trophyId, positions, division);
        SetTrophy(isUnlocked);
        trophyName.SetLocalizationId(leagueTitleId);
        trophyNumber.Text = number < 1 ? "" : $"x{number}";
        particleFX.StopAndClear();
    }

    public void ShowTrophy() => Node.SetActive(true);

    public void HideTrophy() => Node.SetActive(false);

    /// <summary>Shows the state from which <see cref="Animate"/> starts.</summary>
    public void PreAnimation()
    {
        if (quantity > 1)
            Select(animTextUpdate);
        else if (isUnlocked)
        {
            Select(animUnlock);
            SetTrophy(false);
        }
    }

    /// <summary>Unlocks a first trophy, or counts up to a further one.</summary>
    public void Animate()
    {
        if (!animation.IsRunning() && (quantity > 1 || isUnlocked))
            animation = StartRoutine(quantity > 1 ? Count() : Unlock());
    }

    protected override void OnEnabled() => animUtility.OnTrophyUnlock += OnTrophyUnlock;

    protected override void OnDisabled() => animUtility.OnTrophyUnlock -= OnTrophyUnlock;

    void SetSprite(string trophyId, IReadOnlyList<int> positions, uint division)
    {
        UITrophyPlacementContainer[] places = positions.Count < 3 ? [midPlacement, rightPlacement, leftPlacement] : [leftPlacement, midPlacement, rightPlacement];
        foreach (var (i, place) in places.Index())
            if (i < positions.Count)
                place.InitTrophy(trophyId, positions[i], division);
            else
                place.ClearTrophy();
    }

    void SetTrophy(bool unlocked)
    {
        midPlacement.SetTrophy(unlocked);
        trophyNumber.Node.SetActive(unlocked && quantity > 0);
        lightOn.SetActive(unlocked);
    }

    void Select(Clip? clip)
    {
        anim.Stop();
        anim.Clip = clip;
        anim.Reset();
    }

    void OnTrophyUnlock()
    {
        SetTrophy(true);
        particleFX.Play();
    }

    IEnumerator Unlock()
    {
        PreAnimation();
        anim.Play();
        yield return Wait.Seconds(animUnlock.Length);
        SetTrophy(true);
    }

    IEnumerator Count()
    {
        trophyNumber.Text = $"x{quantity - 1}";
        animUtility.nextTextValue = $"x{quantity}";
        PreAnimation();
        anim.Play();
        yield return Wait.Seconds(animTextUpdate.Length);
    }
}
