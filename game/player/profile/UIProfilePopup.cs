using System.Collections;
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Settings;
using Gridora.Social;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;
using InviteStatus = Varnu.Teams.Player.Types.InviteStatus;

namespace Gridora.Player;

/// <summary>The selected player's statistics, career and trophies. Open it with <see cref="UIWrapper.OpenProfile"/>.</summary>
public sealed class UIProfilePopup : UIPopup
{
    const float OnlinePollSeconds = 5;

    /// <summary>Points, touchdowns, yards, games and trophies.</summary>
    public List<LocalizedRichText> statsList = [];

    public UIPlayerPic profilePic = null!;
    public UIPlayerName playerName = null!;
    public UIPlayerFlag playerFlag = null!;
    public UIPlayerLevel playerLevel = null!;
    public UITeamPic teamPic = null!;
    public UITeamName teamName = null!;
    public UIButtonWrapper teamButton = null!;
    public UIButtonWrapper transferButton = null!;
    public UIButtonWrapper promoteButton = null!;
    public UIButtonWrapper kickButton = null!;
    public UIButtonWrapper inviteButton = null!;
    public UIButtonWrapper settingsButton = null!;
    public UIButtonWrapper friendsButton = null!;
    public Node moderationSection = null!;
    public Node captainIcon = null!;
    public Node trophiesNotification = null!;
    public Node onlineCircle = null!;
    public Image bg = null!;
    public UIProfileTabSections tabsHandler = null!;

    string requestedPlayerID = "";
    string requestedTeamID = "";
    string invitedPlayerID = "";
    Routine? onlinePoll;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    static UserOnlineManager? Online => Managers.Get<UserOnlineManager>();

    bool IsOwn => requestedPlayerID == PlayerData.UserInfo.UserId;

    public override void OnRefresh()
    {
        tabsHandler.SetInitialSelection(tabsHandler.SelectedTabIndex);
        Setup();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        transferButton.AddListener(UIWrapper.OpenPopup<UITeamTransferPopup>);
        promoteButton.AddListener(UIWrapper.OpenPopup<UIPromoteConfirmationPopup>);
        kickButton.AddListener(UIWrapper.OpenPopup<UIKickConfirmationPopup>);
        settingsButton.AddListener(UIWrapper.OpenPopup<UISettingsPopup>);
        friendsButton.AddListener(UIRedirectToSocial.OnButtonPressed);
        inviteButton.AddListener(OnInviteButtonClick);
        teamButton.AddListener(() => UIWrapper.OpenClubInfo(requestedTeamID));
        teamName.OnSetupCompleted += hasTeam => teamButton.Interactable = hasTeam;
    }

    protected override void OnEnabled()
    {
        var rewards = Managers.Get<GR_RewardsManager>();
        SubscribeUntilDisabled(() => Teams?.OnTeamDataUpdated += OnTeamDataUpdated, () => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated);
        SubscribeUntilDisabled(() => Teams?.OnInviteSuccess += OnInviteSuccess, () => Teams?.OnInviteSuccess -= OnInviteSuccess);
        SubscribeUntilDisabled(
            () => Players?.OnOtherUserInfoDataRetrieved += OnOtherUserInfoDataRetrieved, () => Players?.OnOtherUserInfoDataRetrieved -= OnOtherUserInfoDataRetrieved);
        SubscribeUntilDisabled(
            () => Online?.OnUsersOnlineStatusRetrieved += OnUsersOnlineStatusRetrieved, () => Online?.OnUsersOnlineStatusRetrieved -= OnUsersOnlineStatusRetrieved);
        SubscribeUntilDisabled(
            () => rewards?.OnCareerRewardsCollectedWithoutTrophy += RedirectToCareer, () => rewards?.OnCareerRewardsCollectedWithoutTrophy -= RedirectToCareer);
        SubscribeUntilDisabled(() => PlayerData.OnUserInfoUpdate += OnUserInfoUpdate, () => PlayerData.OnUserInfoUpdate -= OnUserInfoUpdate);
        SubscribeUntilDisabled(() => PlayerData.OnUserSkillUpdate += OnUserSkillUpdate, () => PlayerData.OnUserSkillUpdate -= OnUserSkillUpdate);
    }

    protected override void OnShowStart()
    {
        requestedPlayerID = tabsHandler.PlayerId = Managers.Get<GR_NavigationManager>()?.GetSelectedPlayerID() ?? "";
        statsList.ForEach(stat => stat.Text = "-");
        tabsHandler.SetInitialSelection(0);
        Setup();
    }

    protected override void OnHideStart() => tabsHandler.SetFocusedTeamData(null);

    void Setup()
    {
        foreach (var part in new[] { moderationSection, captainIcon, inviteButton.Node, onlineCircle, bg.Node })
            part.SetActive(false);
        foreach (var part in new[] { transferButton.Node, settingsButton.Node, friendsButton.Node, trophiesNotification })
            part.SetActive(IsOwn);

        profilePic.Setup(new ProfilePicData(requestedPlayerID));
        profilePic.SetRing(IsOwn ? Palette.Yellow.Neutral : Palette.Chalk);
        playerName.Setup(new PlayerNameData(requestedPlayerID));
        playerFlag.Setup(new PlayerFlagData(requestedPlayerID));
        playerLevel.Setup(new PlayerLevelData(requestedPlayerID));
        ShowTeam(TeamDetailData.PendingId);
        if (IsOwn)
        {
            OnUserInfoUpdate(PlayerData.UserInfo);
            Players?.RequestUpdateUserStatsUpdate();
        }
        else
            Players?.RequestOtherPlayerInfoData(requestedPlayerID);

        Stop(onlinePoll);
        onlinePoll = StartRoutine(PollOnlineStatus());
    }

    void OnUserInfoUpdate(UserInfoData info)
    {
        if (!IsOwn)
            return;

        playerName.Setup(new PlayerNameData(requestedPlayerID));
        ShowBackground(isOwnTeam: true);
        ShowTeam(info.TeamId);
        SetStatsData(info.StatsData);
    }

    void OnUserSkillUpdate(UserSkillData skill)
    {
        if (IsOwn)
            playerLevel.Setup(new PlayerLevelData(requestedPlayerID));
    }

    void OnOtherUserInfoDataRetrieved(OtherUserInfoData player)
    {
        if (player.Id != requestedPlayerID)
            return;

        ShowTeam(player.TeamId);
        var isTeammate = Teams?.IsYourTeammate(player.Id) == true && player.TeamId == PlayerData.UserInfo.TeamId && TeamData.IsRealPlayer(player.Id);
        ShowBackground(isTeammate);
        moderationSection.SetActive(isTeammate && Managers.Get<GR_TeamModerationManager>() is { PlayerIsCaptain: true });
        ActivateInviteButton(player.InviteStatus);
        SetStatsData(player.StatsData);
    }

    void ShowBackground(bool isOwnTeam)
    {
        bg.Node.SetActive(true);
        bg.Sprite = Parts.ClubGround(isOwnTeam, Corners.Top(48));
    }

    void ShowTeam(string teamId)
    {
        requestedTeamID = teamId;
        teamButton.Interactable = false;
        teamPic.Setup(new UserTeamPicData(requestedPlayerID, teamId));
        teamName.Setup(new UserTeamNameData(requestedPlayerID, teamId));
        if (Teams?.GetTeamData(teamId) is { } cached)
            OnTeamDataUpdated(cached, default);
    }

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        if (team.Id != requestedTeamID)
            return;

        tabsHandler.SetFocusedTeamData(team);
        captainIcon.SetActive(team.PlayerIsCaptain(requestedPlayerID));
        promoteButton.Node.SetActive(!team.PlayerIsCaptain(requestedPlayerID) && !team.IsPlayerInTutorial(requestedPlayerID));
    }

    void SetStatsData(PlayerStatsData stats)
    {
        string[] values =
        [
            stats.Points.ToString(CultureInfo.CurrentCulture),
            stats.Touchdowns.ToString(CultureInfo.CurrentCulture),
            GrammaticalUtils.ConvertToThousandsShortenFormula((decimal)stats.Yards, 10, decimalFormatting: true),
            $"{stats.GamesWon}/{stats.GamesWon + stats.GamesLost}",
            stats.TrophiesWon.ToString(CultureInfo.CurrentCulture),
        ];
        foreach (var (stat, value) in statsList.Zip(values))
            stat.Text = value;
    }

    void ActivateInviteButton(InviteStatus status)
    {
        var hasRoom = Teams?.JoinedTeam is not { IsFull: true } && requestedTeamID != PlayerData.UserInfo.TeamId;
        inviteButton.Node.SetActive(hasRoom && status is InviteStatus.Invitable or InviteStatus.Pending);
        inviteButton.SetText(status == InviteStatus.Pending ? "invite_sent" : "invite_player");
        inviteButton.SetButtonGrayScale(status == InviteStatus.Pending);
        inviteButton.Interactable = status == InviteStatus.Invitable;
    }

    void OnInviteButtonClick()
    {
        Teams?.SendTeamInvite(invitedPlayerID = requestedPlayerID);
        ActivateInviteButton(InviteStatus.Pending);
    }

    void OnInviteSuccess() => Players?.FlagUserInviteStatusAsPending(invitedPlayerID);

    void RedirectToCareer() => tabsHandler.Signal_OnTabSelected(0);

    IEnumerator PollOnlineStatus()
    {
        while (IsActive && requestedPlayerID.Length > 0)
        {
            Online?.RequestOnlineStatus(requestedPlayerID);
            yield return Wait.Seconds(OnlinePollSeconds);
        }
    }

    void OnUsersOnlineStatusRetrieved(List<UserOnlineData> statuses)
    {
        if (statuses.Find(status => status.Id == requestedPlayerID) is { } found)
            onlineCircle.SetActive(found.IsOnline);
    }
}
