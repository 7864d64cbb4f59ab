/*
 * Shows the part that team rows share: the ground, the crest, the name and the tap that opens the
 * club. A layout calls BuildTeam, and BuildCell for further columns, which gathers the labels in
 * texts. SetupTeam then fills the row for one team. The TeamId it stores decides what a tap opens,
 * whether the row is the player's, and which later team updates may change the name.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A team's row in a table or ranking. It opens the club, and is highlighted for the player's team.</summary>
public abstract class UICompetitionBaseItem : UIBaseItem
{
    protected const float Height = 92;

    /// <summary>How much wider the player's row is on each side.</summary>
    const float OwnOverhang = 12;

    public UITeamPic teamLogo = null!;
    public Image background = null!;
    public LocalizedRichText teamName = null!;
    public UIButtonWrapper teamInfoButton = null!;

    /// <summary>The texts that turn dark on the player's row.</summary>
    public List<LocalizedRichText> texts = [];

    public string TeamId { get; private set; } = "";

    /// <summary>
    /// The length test keeps a row that has no team yet from counting as the player's.
    /// </summary>
    protected bool IsOwnTeam => TeamId.Length > 0 && TeamId == PlayerData.UserInfo.TeamId;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    /// <summary>For layouts: builds the background, and the crest to the left of the name's column.</summary>
    protected void BuildTeam(Node row, TableColumn name)
    {
        background = row.Fill(name: "Ground").Show(Rows.Odd);
        teamInfoButton = row.Clickable(shrinks: false);
        teamLogo = row.TeamPic(name.X - 78, 9, 64);
        teamName = BuildCell(row, name, Styles.Heading.Sized(44));
    }

    protected LocalizedRichText BuildCell(Node row, TableColumn column, TextStyle style)
    {
        texts.Add(row.Label("", style with { Align = column.Align }, column.X, 0, column.Width, Height));
        return texts[^1];
    }

    protected void SetupTeam(string id, string name, int index, bool highlightsOwn = true)
    {
        // Must come first, since IsOwnTeam reads it for both the name and the highlight below.
        TeamId = id;
        Teams?.RequestOutdatedTeamData(id);
        teamLogo.Setup(new TeamPicData(id));
        // The player's own row prefers the joined team's name and falls back to the one passed in.
        teamName.Text = RichText.Plain(IsOwnTeam ? Teams?.JoinedTeam?.Name ?? name : name);

        var isHighlighted = IsOwnTeam && highlightsOwn;
        background.Sprite = Parts.RowGround(index, isHighlighted);
        // A highlighted row grows by 2 * 12 = 24 in width; the 0 takes that back when the row is
        // set up for another team.
        background.Rect.SizeDelta = new(isHighlighted ? 2 * OwnOverhang : 0, 0);
        foreach (var text in texts)
            text.GetTMP().Color = isHighlighted ? Palette.Ink : Palette.Chalk;
    }

    protected static void ShowFlag(Image image, string country)
    {
        DatabaseRequester.FlagRequest.TryGetFlag(country, out var flag);
        image.Sprite = flag;
    }

    /// <summary>
    /// TeamId is read at the tap, so one listener serves whichever team the row shows by then.
    /// </summary>
    protected override void OnCreated() => teamInfoButton.AddListener(() => UIWrapper.OpenClubInfo(TeamId));

    protected override void OnEnabled() =>
        SubscribeUntilDisabled(() => Teams?.OnTeamDataUpdated += OnTeamDataUpdated, () => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated);

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        if (TeamId.Length > 0 && team.Id == TeamId)
            teamName.Text = RichText.Plain(team.Name);
    }
}
