using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Competitions;

/// <summary>One team of a match: its crest and name, which open the club.</summary>
public sealed class UIMatchSide : Component
{
    const float Crest = 80;

    public UITeamPic teamPic = null!;
    public UITeamName teamName = null!;
    public UIButtonWrapper button = null!;

    string teamId = "";

    /// <summary>The crest is at the outer end: on the left unless <paramref name="isRight"/>.</summary>
    public static UIMatchSide Build(Node parent, float x, float y, float width, float height, bool isRight)
    {
        var node = parent.At(x, y, width, height, isRight ? "Right" : "Left");
        return node.Add<UIMatchSide>(side =>
        {
            var style = Styles.Heading.Sized(44) with { Align = isRight ? TextAlign.Right : TextAlign.Left };
            side.teamPic = node.TeamPic(isRight ? width - 18 - Crest : 18, (height - Crest * 7 / 6) / 2, Crest);
            side.teamName = node.TeamName(style, isRight ? 8 : Crest + 34, height / 2 - style.Size / 2, width - Crest - 42);
            side.teamName.Rect.Height = height - 16;
            side.button = node.Clickable(shrinks: false);
        });
    }

    /// <summary>A team that is not decided yet is null.</summary>
    public void Setup(MatchTeam? team, SKColor colour, bool useFallbackSprite = false)
    {
        teamId = team?.TeamId ?? "";
        button.Interactable = team is not null;
        team = team?.Current;
        teamPic.Setup(new TeamPicData(teamId, team?.Logo ?? 0, name: team?.TeamName) { UseFallbackSprite = useFallbackSprite });
        teamName.Setup(new TeamNameData(teamId, team?.TeamName ?? "", "to_be_determined_label"));

        // A single word shrinks to fit rather than break in the middle.
        var text = teamName.label.text.GetTMP();
        text.Style = text.Style with { Wrap = text.Content.Any(char.IsWhiteSpace) };
        text.Color = colour;
    }

    protected override void OnCreated() => button.AddListener(() => UIWrapper.OpenClubInfo(teamId));
}
