using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>
/// A training's leaderboard as a long field with one stadium per tier and one pin per place, the last place on the left. It scrolls
/// to the half of the stadium in which the player stands.
/// </summary>
public sealed class UITrainingScrimmageIndicator : Component
{
    /// <summary>The tier below which a rival of the next stadium is looked for.</summary>
    const uint HighestTier = 5;

    const int MostPins = 50;
    const float StadiumYards = 100;
    const float GateYard = 80;

    // Distances from the start of a stadium.
    const float FirstPinX = 150;
    const float LastPinX = 906;
    const float FirstHalfLeft = -120;
    const float SecondHalfLeft = 230;

    const float FrontFoot = 400;
    const float BackFoot = 214;
    const float PinWidth = 100;
    const float OwnPinWidth = 124;

    static readonly float stadiumWidth = PlayField.Offset(StadiumYards, 0, depth: 1);

    static readonly FieldPin ownLook = FieldPin.Own with { Border = Palette.Yellow.Neutral, Glow = new(0, 14, Palette.Yellow.Neutral.Fade(0.6f)) };

    public Image turf = null!;

    /// <summary>Moving it scrolls the field.</summary>
    public Node pinsContainer = null!;

    /// <summary>The parent of the rivals' pins, which are built when they are first needed.</summary>
    public Node rivals = null!;

    public UIPlayerPin ownPin = null!;
    public UIInGameBall inGameBall = null!;

    /// <summary>The best rival of a lower stadium.</summary>
    public UITrainingGhost previousGhost = null!;

    /// <summary>The last rival of a higher stadium.</summary>
    public UITrainingGhost nextGhost = null!;

    readonly List<UIPlayerPin> rivalPins = [];
    readonly List<UIPlayerPin> pins = [];
    readonly List<BattleEventUserUpdateData> updates = [];
    float left;
    float targetLeft;
    Routine? scroll;

    /// <summary>By place, the leader first.</summary>
    public IReadOnlyList<UIPlayerPin> Pins => pins;

    public bool IsOwnPinInBackRow => ownPin.Node.Active && -ownPin.Rect.Position.Y < (FrontFoot + BackFoot) / 2;

    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;

    static TrainingSettings Settings => Databases.GetSetting<TrainingSettings>();

    public static UITrainingScrimmageIndicator Build(Node page, float y)
    {
        var node = UIFieldGrowth.Stretches(page.Across(y, UIPlayerPin.ReferenceFieldHeight, "Field"));
        RightToLeftMirror.Exclude(node);
        return node.Add<UITrainingScrimmageIndicator>(field =>
        {
            field.turf = node.Fill(name: "Turf").Show(new PlayField(50));
            node.Fill(name: "Stand").Show(new FieldStand(Scrimmage: false));
            var column = UIPlayerPin.BuildGround(node);
            field.previousGhost = UITrainingGhost.Build(column, 84, FrontFoot, PinWidth);
            field.nextGhost = UITrainingGhost.Build(column, 1004, FrontFoot, PinWidth);
            field.pinsContainer = column.At(0, 0, 0, 0, "Pins");
            field.rivals = field.pinsContainer.At(0, 0, 0, 0, "Rivals");
            field.ownPin = UIPlayerPin.Build(field.pinsContainer, 0, 0, OwnPinWidth, isNamed: true);
            field.inGameBall = UIInGameBall.Build(field.pinsContainer, 0, 0);
        });
    }

    /// <summary>The first half of a stadium is the one farther from first place.</summary>
    public static bool IsUserInFirstHalfOfStadium(uint place, uint tier)
    {
        var tiers = Trainings.GetTiersCount;
        var size = tiers == 0 ? 0 : (uint)Trainings.GetNumberOfPlayers / tiers;
        return place > (tiers - tier) * size + size / 2;
    }

    /// <summary>Shows the leaderboard as it is now, without animation.</summary>
    public void SetupPlayerPins()
    {
        StopAll();
        updates.Clear();
        pins.Clear();
        ownPin.Hide();
        var used = 0;
        foreach (var (slot, user) in Trainings.GetRankedUsers().Take(MostPins).Index())
        {
            var pin = user.IsOwn ? ownPin : GetRivalPin(used++);
            pin.InitPlayerPin(new PinContent(user.Id, "", user.DisplayName, user.Score, Rank: (uint)slot + 1), 1, UIPlayerPin.ReferenceFieldHeight, null);
            pin.SetColors(user.IsOwn ? ownLook : FieldPin.Training);
            pin.Rect.Position = GetPosition(slot);
            pins.Add(pin);
        }

        foreach (var pin in rivalPins.Skip(used))
            pin.Hide();
        inGameBall.Node.SetActive(ownPin.IsInitialized);
        inGameBall.TrainingSetup(ownPin.HomeBallTransform, ownPin.CurrentContent);
        Managers.Get<CurrencyFeedbackManager>()?.AddReceiver(CurrencyType.Progression, ownPin);
    }

    public void GoToStadium(bool animated)
    {
        var tier = Math.Max(1, Trainings.GetUserTier);
        var target = (tier - 1) * stadiumWidth + (IsUserInFirstHalfOfStadium(Trainings.GetUserRank, tier) ? FirstHalfLeft : SecondHalfLeft);
        if (animated && target == targetLeft)
            return;
        targetLeft = target;
        Stop(scroll);
        if (animated)
            scroll = StartRoutine(Approach(Settings.GoToStadiumAnimationTime, share => ScrollTo(float.Lerp(left, target, share)), SetupGhosts));
        else
            ScrollTo(target);
    }

    public void SetupGhosts()
    {
        var tier = Trainings.GetUserTier;
        var isFirstHalf = IsUserInFirstHalfOfStadium(Trainings.GetUserRank, tier);
        var board = Trainings.GetRankedUsers().Index().ToList();
        previousGhost.Show(tier >= 2 && isFirstHalf ? board.Find(entry => entry.Item.Tier < tier) : default);
        nextGhost.Show(tier < HighestTier && !isFirstHalf ? board.FindLast(entry => entry.Item.Tier > tier) : default);
    }

    public void AddUpdate(BattleEventUserUpdateData update) => updates.Add(update);

    /// <summary>Applies the queued updates and lets all pins glide to their new places together.</summary>
    public void PerformUpdates()
    {
        foreach (var (place, user) in updates.SelectMany(update => update.BoardUpdateRankItems))
            Apply(place, user);
        updates.Clear();

        foreach (var (slot, pin) in pins.Index())
        {
            if (pin.CurrentContent.Rank == slot + 1)
                continue;
            pin.UpdateRank((uint)slot + 1);
            var target = GetPosition(slot);
            pin.SetMoveAnimationStart(
                StartRoutine(Approach(Settings.MovePinAnimationTime, share => pin.Rect.Position = Vector2.Lerp(pin.Rect.Position, target, share))));
        }

        GoToStadium(animated: true);
        StartRoutine(SetupGhostsLater());
    }

    /// <summary>Passes the share of the remaining distance to cover in each frame, so that a move can start in the middle of another.</summary>
    static IEnumerator Approach(float seconds, Action<float> step, Action? done = null) => Tween.Over(Device.ReducedMotion ? 0 : seconds, step, done);

    static Vector2 GetPosition(int slot)
    {
        var tiers = (int)Math.Max(1, Trainings.GetTiersCount);
        var size = Math.Max(1, Trainings.GetNumberOfPlayers / tiers);
        // Places that do not divide evenly belong to the first stadium.
        var stadiumsAbove = Math.Min(slot / size, tiers - 1);
        var behind = slot - stadiumsAbove * size;
        var x = LastPinX - behind * (LastPinX - FirstPinX) / Math.Max(1, size - 1);
        return new((tiers - 1 - stadiumsAbove) * stadiumWidth + x, behind % 2 == 0 ? -FrontFoot : -BackFoot);
    }

    /// <summary>The gate at the end of a stadium names the next one.</summary>
    static Gate? GetGate(int stadium)
    {
        if (stadium > Trainings.GetTiersCount || stadium < 1)
            return null;
        var name = Managers.Get<ITexts>()?.GetLocalizedText(stadium == Trainings.GetTiersCount ? "training_finish" : "training_stadium") ?? "";
        return new Gate((stadium - 1) * StadiumYards + GateYard, name.Replace("$", $"{stadium + 1}").ToUpperInvariant());
    }

    UIPlayerPin GetRivalPin(int index)
    {
        if (index == rivalPins.Count)
            rivalPins.Add(UIPlayerPin.Build(rivals, 0, 0, PinWidth, isNamed: false));
        return rivalPins[index];
    }

    void Apply(int place, TrainingRankedUserData user)
    {
        var slot = pins.FindIndex(pin => pin.CurrentContent.PlayerId == user.Id);
        if (slot < 0 || place < 1 || place > pins.Count)
            return;
        // The player's own yards reach the pin as flying icons.
        if (!user.IsOwn && pins[slot].CurrentContent.Score != user.Score)
            pins[slot].SetScore(user.Score);
        (pins[slot], pins[place - 1]) = (pins[place - 1], pins[slot]);
    }

    IEnumerator SetupGhostsLater()
    {
        yield return Wait.Seconds(Settings.GoToStadiumAnimationTime * 0.2f);
        SetupGhosts();
    }

    void ScrollTo(float x)
    {
        left = x;
        pinsContainer.Rect.Position = new Vector2(-x, 0);
        var yard = (x + Engine.Screen.Reference.X / 2) / stadiumWidth * StadiumYards;
        var stadium = (int)MathF.Floor((yard - GateYard) / StadiumYards) + 2;
        turf.Sprite = new PlayField(yard) { IsEndless = true, Gate = GetGate(stadium), PreviousGate = GetGate(stadium - 1) };
    }
}
