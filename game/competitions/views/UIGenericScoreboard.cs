using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>
/// The scoreboard above a match's plays: both teams with their scores, and the date or current play between them. It holds no
/// match state; screens set what it shows. The first team is on the left, and the player's team is blue.
/// </summary>
public sealed class UIGenericScoreboard : Component
{
    /// <summary>The widgets of one team.</summary>
    [Data]
    public sealed class Side
    {
        public UITeamPic team = null!;

        /// <summary>A faint copy of the crest on the plate.</summary>
        public UITeamPic watermark = null!;

        public UITeamName teamName = null!;
        public LocalizedRichText score = null!;
        public UIButtonWrapper button = null!;
        public string teamId = "";
    }

    const float Width = 1016;
    const float Height = 176;
    const float Crest = 118;
    const float HeadlineCentre = 49;

    /// <summary>The slanted centre leaves the right name this much less room.</summary>
    const float Slant = 28;

    const string NoScore = "-";

    public Image teamBg = null!;
    public Side left = new();
    public Side right = new();

    /// <summary>Shows the match date or the current play number.</summary>
    public LocalizedShortDate date = null!;
    public LocalizedRichText timeCounter = null!;

    public static UIGenericScoreboard Build(Node parent, float x, float y)
    {
        var plate = new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Middle = 250, Corners = 32, Lip = Plate.Slab.Lip };
        var ground = parent.Picture(plate, x, y, Width, Height, "Scoreboard");
        var node = ground.Node;
        RightToLeftMirror.Exclude(node);
        return node.Add<UIGenericScoreboard>(board =>
        {
            board.teamBg = ground;
            board.left = BuildSide(node, 24, 158, 0, Styles.Label with { Tracking = 0 });
            board.right = BuildSide(node, Width - 24 - Crest, Width - 158 - 246, Width - 400, Styles.Label.AtRight() with { Tracking = 0 });
            var headline = node.Label("", Styles.Label.Sized(40).Centred() with { Tracking = 0 }, 398, HeadlineCentre - 20, 220, colour: Palette.Yellow.Light).Taking("$");
            board.date = headline.Node.Add<LocalizedShortDate>();
            board.timeCounter = node.Label("", Styles.Clock.Centred(), 398, 71, 220);
        });
    }

    public void Initialize() => UpdateScore(NoScore, NoScore);

    /// <summary>Shows both teams, and colours the sides.</summary>
    public void SetTeams(MatchData match)
    {
        SetTeam(left, match.FirstTeam?.Current);
        SetTeam(right, match.SecondTeam?.Current);
        SetBg(match.FirstTeamId == PlayerData.UserInfo.TeamId);
    }

    public void SetButtonsInteraction(bool enable) => left.button.Interactable = right.button.Interactable = enable;

    public void UpdateScore(MatchScore score) => UpdateScore(score.FirstTeamScoreToString, score.SecondTeamScoreToString);

    public void UpdateTimeCounter(string text)
    {
        timeCounter.Text = text;
        date.Rect.Position = date.Rect.Position with { Y = text.Length > 0 ? -HeadlineCentre : -Height / 2 };
    }

    public void SetDate(DateTime start, bool isLive) => date.SetDate(start, isLive);

    /// <summary>Shows "Live since" instead of the date. The time below it is then the kick-off time.</summary>
    public void SetLiveSince() => date.LocalizedRichTextComponent.SetLocalizationId("match_live_since");

    public void ShowScheduleInfo(bool show)
    {
        date.Node.SetActive(show);
        timeCounter.Node.SetActive(show);
    }

    /// <summary>Shows the play number, such as "8th play", instead of the date.</summary>
    public void SetPhaseLabel(int number) => date.LocalizedRichTextComponent.ShowNumber("match_play_ordinal", number);

    protected override void OnCreated()
    {
        foreach (var side in new[] { left, right })
            side.button.AddListener(() => UIWrapper.OpenClubInfo(side.teamId));
    }

    static Side BuildSide(Node node, float crest, float text, float button, TextStyle name) => new()
    {
        watermark = BuildWatermark(node, name.Align == TextAlign.Right ? text + Slant : text + 106),
        team = node.TeamPic(crest, 17, Crest),
        teamName = node.TeamName(name, text + (name.Align == TextAlign.Right ? Slant : 0), 20, name.Align == TextAlign.Right ? 246 - Slant : 246),
        score = node.Label("", Styles.Score with { Align = name.Align }, text, 57, 246),
        button = node.At(button, 0, 400, Height, "Club").Clickable(shrinks: false),
    };

    static UITeamPic BuildWatermark(Node node, float x)
    {
        var faint = node.Fill(name: "Watermark");
        faint.Add<Group>().Alpha = 0.1f;
        return faint.TeamPic(x, 24, 110);
    }

    static void SetTeam(Side side, MatchTeam? team)
    {
        side.teamId = team?.TeamId ?? "";
        var crest = new TeamPicData(side.teamId, logoSprite: team?.TeamLogo);
        side.team.Setup(crest);
        side.watermark.Setup(crest);
        side.teamName.Setup(new TeamNameData(side.teamId, team?.TeamName ?? "", "to_be_determined_label"));
    }

    void UpdateScore(string leftScore, string rightScore) => (left.score.Text, right.score.Text) = (leftScore, rightScore);

    void SetBg(bool isOwnAtLeft)
    {
        var plate = (TeamPlate)teamBg.Sprite!.Picture;
        teamBg.Sprite = isOwnAtLeft ? plate with { Left = TeamPlate.Own, Right = TeamPlate.Other } : plate with { Left = TeamPlate.Other, Right = TeamPlate.Own };
    }
}
