using System.Numerics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>A contributor's marker on the field. Its node has no size and lies at the marker's tip.</summary>
public sealed class UIPlayerPin : Component, ICurrencyFeedbackReceiver
{
    /// <summary>The height of the field that the sizes passed to <see cref="Build"/> refer to.</summary>
    public const float ReferenceFieldHeight = 446;

    /// <summary>The size at proportion 0, relative to the size at proportion 1.</summary>
    const float SmallestScale = 0.4f / 0.75f;

    public Image bg = null!;
    public UIPlayerPic profilePic = null!;
    public UIOnlineDot onlineDot = null!;
    public UIPlayerName? playerName;
    public LocalizedRichText score = null!;
    public UIPlayerPinRank rankContainer = null!;

    /// <summary>Where the ball lies for a contributor on the left side.</summary>
    public Node HomeBallTransform = null!;

    public Node AwayBallTransform = null!;

    UIInGameBall? sharedBall;
    Routine? move;
    Routine? scale;

    public PinContent CurrentContent { get; private set; }

    /// <summary>Whether it was filled and not hidden since.</summary>
    public bool IsInitialized { get; internal set; }

    public Vector2 PinFixedInitialPosition { get; private set; }
    public float PinStartingXPosition { get; private set; }
    public float PinEndingXPosition { get; private set; }
    public float Width => bg.Rect.Width * bg.Rect.Scale.X;

    /// <summary>The parent of a field's pins. It stays in the middle of a taller field, so the pins keep their size and spacing.</summary>
    public static Node BuildGround(Node field) => field.Middle(Engine.Screen.Reference.X, ReferenceFieldHeight, name: "Column");

    /// <summary>Builds a hidden pin whose tip is at (<paramref name="x"/>, <paramref name="foot"/>).</summary>
    public static UIPlayerPin Build(Node field, float x, float foot, float width, bool isNamed)
    {
        var height = width * (isNamed ? 1.5f : 1.36f);
        var tip = FieldPin.Point * width;
        var node = field.At(x, foot, 0, 0, "Pin");
        node.SetActive(false);
        var plate = node.Middle(width, height, name: "Plate");
        plate.Rect.Pivot = new Vector2(0.5f, -tip / height);
        return node.Add<UIPlayerPin>(pin =>
        {
            pin.bg = plate.Show(FieldPin.Own);
            pin.profilePic = plate.PlayerPic(width * 0.14f, width * 0.08f, width * 0.72f);
            pin.onlineDot = pin.profilePic.OnlineDot();
            if (isNamed)
            {
                pin.playerName = plate.PlayerName(Styles.Small.Sized(29).Centred(), 12, height - width * 0.54f - 14, width - 24);
                pin.playerName.shortensToFirstWord = true;
            }

            var top = height - (isNamed ? width * 0.285f + 21 : 42);
            pin.score = plate.Label("", Styles.Heading.Sized(isNamed ? 42 : 36).Centred(), 4, top, width - 8, name: "Yards");
            pin.rankContainer = UIPlayerPinRank.Build(plate, -18, -18, isNamed ? 58 : 48);
            pin.HomeBallTransform = node.Middle(0, 0, width * 0.72f, -20, "Ball right");
            pin.AwayBallTransform = node.Middle(0, 0, -width * 0.72f, -20, "Ball left");
        });
    }

    /// <summary>Fills and shows the pin. A pin with the ball takes it at once.</summary>
    public void InitPlayerPin(PinContent content, float proportion, float fieldHeight, UIInGameBall? ball)
    {
        Node.SetActive(true);
        (CurrentContent, sharedBall) = (content, ball);
        UpdateRank(content.Rank);
        SetName(content.PlayerId, content.Name);
        SetScore(content.Score);
        SetProfilePicture(content);
        // The avatar faces the opposing team, with its online dot on the outer edge.
        profilePic.Rect.Scale = new Vector3(content.PlayingHome ? 1 : -1, 1, 1);
        Resize(proportion, fieldHeight);
        UpdateInGameBallPosition(content.HasBall, content.PlayingHome, onInit: true);
        SetTeamColors();
        IsInitialized = true;
    }

    /// <summary>Applies what has changed. Empty values keep what is shown; rank, side and size always stay.</summary>
    public void UpdateContent(PinContent content)
    {
        var old = CurrentContent;
        CurrentContent = old with
        {
            PlayerId = string.IsNullOrEmpty(content.PlayerId) ? old.PlayerId : content.PlayerId,
            TeamId = string.IsNullOrEmpty(content.TeamId) ? old.TeamId : content.TeamId,
            Name = string.IsNullOrEmpty(content.Name) ? old.Name : content.Name,
            HasBall = content.HasBall,
        };
        if (CurrentContent.Name != old.Name)
            SetName(CurrentContent.PlayerId, CurrentContent.Name);
        if (content.Score != 0)
            SetScore(content.Score);
        if (CurrentContent.PlayerId != old.PlayerId)
            SetProfilePicture(CurrentContent);
        else
            onlineDot.Setup(CurrentContent.PlayerId);
    }

    public void UpdateRank(uint rank)
    {
        CurrentContent = CurrentContent with { Rank = rank };
        rankContainer.Node.SetActive(rank != 0);
        if (rank != 0)
            rankContainer.SetRank(rank);
    }

    public void SetScore(uint points)
    {
        CurrentContent = CurrentContent with { Score = points };
        score.Text = ActionTeam.Shorten(points);
    }

    public void SetName(string userId, string name) => playerName?.Setup(new PlayerNameData(userId, name));

    public void SetProfilePicture(PinContent content)
    {
        profilePic.Setup(new ProfilePicData(content.PlayerId));
        profilePic.SetRing(content.PlayerId == PlayerData.UserInfo.UserId ? Palette.Yellow.Neutral : Palette.Chalk);
        onlineDot.Setup(content.PlayerId);
    }

    public void UpdateInGameBallPosition(bool enable, bool isLeft, bool onInit)
    {
        if (enable)
            sharedBall?.TransferTo(isLeft ? HomeBallTransform : AwayBallTransform, CurrentContent, onInit);
    }

    /// <summary>Sizes the pin relative to the field, from its smallest at proportion 0 to its full size at 1.</summary>
    public void Resize(float proportion, float fieldHeight) =>
        bg.Rect.Scale = new Vector3(float.Lerp(SmallestScale, 1, Math.Clamp(proportion, 0, 1)) * fieldHeight / ReferenceFieldHeight);

    /// <summary>Blue on the local player's side and in a training, otherwise red.</summary>
    public void SetTeamColors()
    {
        var isOwnSide = CurrentContent.PlayingHome == Managers.Get<MatchesManager>()?.IsLocalPlayerAwayOnMatch("");
        SetColors(isOwnSide || Managers.Get<GR_NavigationManager>()?.IsTrainingSlot() == true ? FieldPin.Own : FieldPin.Other);
    }

    public void SetNeutralColors() => SetColors(FieldPin.Training);

    public void SetColors(FieldPin look) => bg.Sprite = look;

    public void Hide()
    {
        Node.SetActive(false);
        IsInitialized = false;
    }

    public void SetupInitialFixedPosition() => PinFixedInitialPosition = Rect.LocalPosition;

    public void SetEndXPosition(float x) => PinEndingXPosition = x;

    /// <summary>The position at a fraction of the pin's lane.</summary>
    public Vector2 GetNewPosition(float fraction) => new(float.Lerp(PinStartingXPosition, PinEndingXPosition, fraction), PinFixedInitialPosition.Y);

    /// <summary>Stops the pin's previous move and remembers the new one.</summary>
    public void SetMoveAnimationStart(Routine? routine)
    {
        Stop(move);
        move = routine;
    }

    /// <summary>Stops the pin's previous change of scale and remembers the new one.</summary>
    public void SetScaleAnimationStart(Routine? routine)
    {
        Stop(scale);
        scale = routine;
    }

    public void AddQuantity(uint delta, bool last, uint itemCount) => SetScore(CurrentContent.Score + delta);

    public IReadOnlyList<Vector3> GetFeedbackReceiverPositions() => [score.Rect.World];

    protected override void OnCreated() => PinStartingXPosition = Rect.LocalPosition.X;
}
