using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>
/// The field of a play. It slides under the line of scrimmage, which stays in the centre, and shows each team's top contributors
/// as pins on its side of the line. "Home" is the left side and the play's first team.
/// </summary>
public sealed class UIScrimmageIndicator : Component
{
    /// <summary>One half of the field.</summary>
    [Data]
    public sealed class Side
    {
        /// <summary>By position: the two in the front row, then the extra pins in pairs.</summary>
        public List<UIPlayerPin> pins = [];

        /// <summary>Counts the contributors who have points but no pin.</summary>
        public Node bubble = null!;

        public LocalizedRichText bubbleText = null!;

        /// <summary>Marks the line on which the top pin stands. The bubble marks the second line.</summary>
        public Node firstLineMarker = null!;
    }

    const float Middle = 540;
    const int FrontPins = 2;
    const float CardsSwitchingTime = 1;
    const float FieldLerpTime = 1;
    const float HideTime = 1;
    const float LaneTime = 0.5f;
    const float EndZone = 0.05f;

    /// <summary>How far an extra pin's lane reaches towards its partner. Both stand in one row, so they must not meet.</summary>
    const float LaneReach = 0.14f;

    /// <summary>Each position's distance from the line, the y of its tip, and its width.</summary>
    static readonly (float Away, float Foot, float Width)[] places = [(110, 392, 134), (258, 392, 122), (184, 188, 92), (314, 188, 92)];

    public Image turf = null!;
    public Side home = new();
    public Side away = new();
    public UIInGameBall theBall = null!;

    float fixedHomePossessPercentage = 0.5f;
    Routine? slide;

    /// <summary>The yard on the line of scrimmage at this moment, counted from the left goal line.</summary>
    public float Yard => Turf.Yard;

    public float FieldWidth => Rect.Width;
    public float FieldHeight => Rect.Height;
    public float VisibleFieldPercentage => FieldWidth / GroundWidth;

    // The world x of the field's lines.
    public float ScrimmageLineLongitude => Rect.World.X;
    public float LeftFirstLineLongitude => home.firstLineMarker.Rect.World.X;
    public float LeftSecondLineLongitude => home.bubble.Rect.World.X;
    public float RightFirstLineLongitude => away.firstLineMarker.Rect.World.X;
    public float RightSecondLineLongitude => away.bubble.Rect.World.X;

    PlayField Turf
    {
        get => (PlayField)turf.Sprite!.Picture;
        set => turf.Sprite = value;
    }

    static int TotalYards => Managers.Get<LosManager>()!.TotalNumberOfYards;
    static float GroundWidth => PlayField.Offset(TotalYards, 0, depth: 1);

    /// <summary>Builds the field across the whole width of a page.</summary>
    public static UIScrimmageIndicator Build(Node page, float y)
    {
        var node = UIFieldGrowth.Stretches(page.Across(y, UIPlayerPin.ReferenceFieldHeight, "Field"));
        RightToLeftMirror.Exclude(node);
        return node.Add<UIScrimmageIndicator>(field =>
        {
            field.turf = node.Fill(name: "Turf").Show(new PlayField(50));
            node.Fill(name: "Stand").Show(new FieldStand());
            var column = UIPlayerPin.BuildGround(node);
            (field.home, field.away) = (BuildSide(column, -1), BuildSide(column, 1));
            field.theBall = UIInGameBall.Build(column, Middle, 372);
        });
    }

    /// <summary>Shows a play: at once with <paramref name="firstSetup"/>, otherwise by moving the field, the pins and the ball.</summary>
    public void UpdateLineOfScrimmage(ActionData? action, bool firstSetup)
    {
        if (action is null)
            return;
        fixedHomePossessPercentage = action.GetHomePossessionPercentage();
        var (yards, half) = (action.GetFixedYardPossess(), TotalYards / 2f);
        var target = half + (yards < 0 ? Math.Abs(yards + half) : yards > 0 ? -Math.Abs(yards - half) : 0);

        Stop(slide);
        if (firstSetup || !IsOn)
        {
            SetupPlayerPins(action);
            ShowYard(target);
        }
        else
        {
            InternalContributorUpdate(home, action.FirstTeam);
            InternalContributorUpdate(away, action.SecondTeam);
            CheckBallPossession(action);
            var from = Yard;
            slide = StartRoutine(Tween.Over(FieldLerpTime, progress => ShowYard(float.Lerp(from, target, Eased(Ease.InOut, progress)))));
        }

        SetupOtherContributorBubbles(action);
    }

    public void SetupOtherContributorBubbles(ActionData action)
    {
        SetupBubble(home, action.FirstTeam);
        SetupBubble(away, action.SecondTeam);
    }

    protected override void OnCreated()
    {
        foreach (var pin in home.pins.Concat(away.pins))
            pin.SetupInitialFixedPosition();
    }

    static Side BuildSide(Node column, int direction)
    {
        var side = new Side { bubble = column.Plate(new Badge(Palette.Rgb(0x06202A)), Middle + direction * 394 - 38, 277, 76, 76, "More") };
        side.bubbleText = side.bubble.Fill(name: "Text").Write("", Styles.Label.Sized(38).Centred() with { Tracking = 0 });
        side.bubble.SetActive(false);
        side.firstLineMarker = column.At(Middle + direction * places[0].Away, 0, 0, 0, "First line");
        // From the last position to the first, so that the top pin is drawn in front.
        for (var i = places.Length - 1; i >= 0; i--)
            side.pins.Insert(0, UIPlayerPin.Build(column, Middle + direction * places[i].Away, places[i].Foot, places[i].Width, i < FrontPins));
        return side;
    }

    void ShowYard(float yard)
    {
        // The turf is drawn anew for every change, so one below a tenth of a pixel is left out.
        if (Math.Abs(yard - Yard) > 0.005f)
            Turf = Turf with { Yard = yard };
    }

    void SetupPlayerPins(ActionData action)
    {
        StopAll();
        theBall.ResetOwner();
        Turf = Turf with { OwnAtRight = action.FirstTeam.TeamId != PlayerData.UserInfo.TeamId };
        var leftLeads = action.FirstTeam.GetCurrentPoints() >= action.SecondTeam.GetCurrentPoints();
        InternalContributorSetup(home, action.FirstTeam, leftLeads);
        InternalContributorSetup(away, action.SecondTeam, !leftLeads);
    }

    void InternalContributorSetup(Side side, ActionTeam team, bool leads)
    {
        foreach (var (position, pin) in side.pins.Index())
        {
            pin.Hide();
            pin.Rect.Scale = Vector3.One;
            pin.Rect.LocalPosition = pin.PinFixedInitialPosition;
            if (position < FrontPins)
                continue;
            pin.SetEndXPosition(float.Lerp(pin.PinStartingXPosition, side.pins[position ^ 1].PinStartingXPosition, LaneReach));
            pin.Rect.LocalPosition = GetSpot(side, position);
        }

        foreach (var (position, player) in team.GetPlayersByContribution(prioritizeOwners: true).Take(GetNumberOfVisiblePins(side)).Index())
            Fill(side, position, team, player, hasBall: position == 0 && leads);
    }

    /// <summary>
    /// Each pin takes its new player at once and then moves in from where that player stood. So the pins always show the current
    /// order, however many updates arrive during a move.
    /// </summary>
    void InternalContributorUpdate(Side side, ActionTeam team)
    {
        var players = team.GetPlayersByContribution(prioritizeOwners: true);
        var visible = Math.Min(players.Count, GetNumberOfVisiblePins(side));
        var before = side.pins.Where(pin => pin.IsInitialized)
            .Select(pin => (Pin: pin, pin.CurrentContent.PlayerId, pin.Rect.LocalPosition, Width: pin.Width * pin.Rect.Scale.X))
            .ToList();

        foreach (var (position, pin) in side.pins.Index())
        {
            if (position >= visible)
            {
                HideContributor(pin, atOnce: position >= players.Count);
                continue;
            }

            var player = players[position];
            var old = before.Find(entry => entry.PlayerId == player.Id);
            if (old.Pin == pin)
            {
                pin.SetScore(player.Points);
                if (position >= FrontPins)
                    MoveTo(pin, GetSpot(side, position), LaneTime);
                continue;
            }

            Fill(side, position, team, player, hasBall: false);
            var isNew = old.Pin is null;
            pin.Rect.LocalPosition = isNew ? GetSpot(side, position) : old.LocalPosition;
            pin.Rect.Scale = new Vector3(isNew ? 0 : old.Width / pin.Width);
            MoveTo(pin, GetSpot(side, position), CardsSwitchingTime);
            ScaleTo(pin, 1, CardsSwitchingTime, isNew ? Ease.OutBack : Ease.InOut);
        }
    }

    void Fill(Side side, int position, ActionTeam team, ActionPlayer player, bool hasBall) => side.pins[position].InitPlayerPin(
        new PinContent(player.Id, team.TeamId, player.Name, player.Points, hasBall, PlayingHome: side == home),
        1, UIPlayerPin.ReferenceFieldHeight, theBall);

    void HideContributor(UIPlayerPin pin, bool atOnce)
    {
        if (atOnce)
            pin.Hide();
        else if (pin.IsInitialized)
        {
            pin.IsInitialized = false;
            ScaleTo(pin, 0, HideTime, Ease.InOut, pin.Hide);
        }
    }

    void MoveTo(UIPlayerPin pin, Vector2 target, float seconds)
    {
        var from = pin.Rect.LocalPosition;
        pin.SetMoveAnimationStart(StartRoutine(Tween.Over(seconds, progress => pin.Rect.LocalPosition = Vector2.Lerp(from, target, Eased(Ease.InOut, progress)))));
    }

    void ScaleTo(UIPlayerPin pin, float target, float seconds, Curve ease, Action? done = null)
    {
        var from = pin.Rect.Scale.X;
        pin.SetScaleAnimationStart(
            StartRoutine(Tween.Over(seconds, progress => pin.Rect.Scale = new Vector3(float.Lerp(from, target, Eased(ease, progress))), done)));
    }

    static float Eased(Curve ease, float progress) => Device.ReducedMotion ? 1 : ease.At(progress);

    Vector2 GetSpot(Side side, int position)
    {
        var pin = side.pins[position];
        return position < FrontPins ? pin.PinFixedInitialPosition : pin.GetNewPosition(GetPinScrimmagePosition(pin));
    }

    /// <summary>Where a pin's spot lies on the field, from 0 at the left goal line to 1 at the right one.</summary>
    float GetPinScrimmagePosition(UIPlayerPin pin) => fixedHomePossessPercentage + pin.PinStartingXPosition / GroundWidth;

    bool IsContributorVisible(UIPlayerPin pin) =>
        !ConfigurationManager.Handler<ScrimmageSettingsReader>().IsEndzoneHiddenLogicActive || GetPinScrimmagePosition(pin) is >= EndZone and <= 1 - EndZone;

    int GetNumberOfVisiblePins(Side side) => FrontPins + side.pins.Skip(FrontPins).Count(IsContributorVisible);

    void SetupBubble(Side side, ActionTeam team)
    {
        var hidden = team.GetPlayersByContribution(prioritizeOwners: true).Count(player => player.Points > 0) - GetNumberOfVisiblePins(side);
        side.bubble.SetActive(hidden > 0);
        if (hidden > 0)
            side.bubbleText.Text = $"+{hidden}";
    }

    /// <summary>On a tie the ball stays where it is.</summary>
    void CheckBallPossession(ActionData action)
    {
        var lead = action.FirstTeam.GetCurrentPoints().CompareTo(action.SecondTeam.GetCurrentPoints());
        if (lead != 0)
            (lead > 0 ? home : away).pins[0].UpdateInGameBallPosition(enable: true, isLeft: lead > 0, onInit: false);
    }
}
