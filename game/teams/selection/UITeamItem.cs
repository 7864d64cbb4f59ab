/*
 * Fills one row with a team's crest, name, facts and friends, and with the join button that fits
 * the team's state. Setup stores the team in data and TeamId before anything is drawn. The
 * listeners added in OnCreated read both only when tapped, so they act on the team the row holds
 * at that moment. While enabled, the row also follows team updates, which redraw the buttons and
 * the request note but not the other facts.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Teams;

/// <summary>A row in the list of joinable teams.</summary>
public sealed class UITeamItem : UIBaseItem
{
    const float FriendsShift = 22;

    public Node facts = null!;
    public Image wash = null!;
    public UITeamPic teamLogo = null!;
    public UITeamName teamName = null!;
    public Image flag = null!;
    public LocalizedRichText divisionText = null!;
    public LocalizedRichText teamCapacity = null!;
    public LocalizedRichText friendsInfo = null!;
    public UIButtonWrapper teamDescriptionButton = null!;
    public UITeamJoinButtons buttons = null!;
    public Node requestSent = null!;
    public Node tutorialHandPinPoint = null!;

    TeamData data = null!;

    public string TeamId { get; private set; } = "";

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    /// <summary>
    /// The row must stand below a UITeamJoinPanel, which owns the balloon.
    /// </summary>
    UIBalloonComponent Balloon => Node.Above<UITeamJoinPanel>()!.balloonFeedback;

    public override void Setup(IListItemData item, int index)
    {
        // The cache may have a newer application status than the list's item.
        var listed = (TeamData)item;
        data = Teams?.GetTeamData(listed.Id) ?? listed;
        TeamId = data.Id;
        var crest = TeamUtils.GetCrest(data);
        wash.ShowEdgeWash(crest);
        teamLogo.Setup(new TeamPicData(TeamId, logoSprite: crest));
        teamName.Setup(new TeamNameData(TeamId, data.Name));
        flag.ShowFlag(data.Country);
        divisionText.ShowDivision(data.Division);
        teamCapacity.Text = $"{data.MembersCount}/{data.MaxTeamSize}";
        teamCapacity.GetTMP().Color = data.IsFull ? Palette.Red.Lighter : Palette.SecondText;
        ShowFriends();
        ShowButtons();
        Balloon.HideBalloon();
    }

    protected override void OnCreated()
    {
        teamDescriptionButton.AddListener(() => UIWrapper.OpenClubInfo(TeamId));
        buttons.AddListeners(() => data, () => Balloon);
    }

    protected override void OnEnabled() => Teams?.OnTeamDataUpdated += OnTeamDataUpdated;

    protected override void OnDisabled() => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        // The event reports other teams as well. An update without an application status is passed
        // over, and the row keeps the data it has.
        if (team.Id != TeamId || team.TeamApplicationStatus is null)
            return;
        data = team;
        ShowButtons();
    }

    void ShowFriends()
    {
        var friends = Managers.Get<GR_PlayersManager>()?.GetFriendsInTeam(TeamId) ?? [];
        friendsInfo.Node.SetActive(friends.Count > 0);
        // The lines above make room.
        facts.Rect.Position = new(0, friends.Count > 0 ? FriendsShift : 0);
        // MaxBy returns null for an empty list of objects, so a row without friends ends here with
        // its label hidden.
        if (friends.MaxBy(friend => friend.Level) is not { } best)
            return;

        friendsInfo.SetLocalizationId(friends.Count == 1 ? "one_friend_team" : "friends_team");
        // The friend with the highest level is named, so the number leaves that one out: with 3
        // friends it is 2.
        friendsInfo.AddReplacementConfiguration("&", $"{friends.Count - 1}");
        // The number registered just above must survive this call, so the replacements are not
        // cleared.
        friendsInfo.GenericTextReplacement(RichText.Plain(best.DisplayName), clearReplacements: false);
    }

    void ShowButtons()
    {
        buttons.joinButton.SetText(data.IsFull ? UITeamJoinButtons.JoinTextOf(data) : "menu_join");
        buttons.joinButton.SetButtonGrayScale(data.IsFull);
        // The order sets the precedence: a full team, then the level lock, then an open team. Only
        // for a closed team does the application status decide, so a closed team with status
        // Requested offers the cancel button, but a full one still shows the join button in grey.
        if (data.IsFull)
            buttons.ShowOnly(buttons.joinButton);
        else if (!buttons.TryShowLevelLock(data))
            buttons.ShowOnly(data.IsOpen ? buttons.joinButton : data.TeamApplicationStatus?.Status switch
            {
                null => null,
                Status.NotApplied => buttons.applyButton,
                Status.Requested => buttons.cancelButton,
                Status.Refused or Status.NotJoinable => buttons.rejectedApplicationButton,
                _ => buttons.joinButton,
            });
        // Must come after the choice above, because the note follows the cancel button.
        requestSent.SetActive(buttons.cancelButton.Node.ActiveSelf);
    }
}
