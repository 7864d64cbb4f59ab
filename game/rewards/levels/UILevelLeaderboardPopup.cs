/*
 * Each opening clears the list, shows the loading panel and asks TeamsManager for the team. The
 * answer comes through OnTeamDataUpdated, which turns the members into rows and hands them to
 * ShowMembers. That method corrects the player's own row, sorts, ends the loading and scrolls to
 * the player.
 */
using Gridora.Core;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>The members of the player's team by level, shown after a level-up.</summary>
public sealed class UILevelLeaderboardPopup : UIPopup
{
    public TeamBadge team = new();
    public GenericListAdapter leaderboardList = null!;
    public UILoadingPanel loadingPanel = null!;
    public UIButtonWrapper infoButton = null!;
    public UIButtonWrapper confirmButton = null!;

    public override int Priority => -1;

    /// <summary>
    /// A refresh repeats the whole opening, including the request for the team.
    /// </summary>
    public override void OnRefresh() => OnShowStart();

    protected override void OnCreated()
    {
        base.OnCreated();
        infoButton.AddListener(UIWrapper.OpenPopup<UILevelUpInfoPopup>);
        confirmButton.AddListener(OnCloseButton);
    }

    protected override void OnEnabled()
    {
        if (Managers.Get<TeamsManager>() is { } teams)
            SubscribeUntilDisabled(() => teams.OnTeamDataUpdated += OnTeamDataUpdated, () => teams.OnTeamDataUpdated -= OnTeamDataUpdated);
    }

    protected override void OnShowEnd() => GR_PromoEvents.TriggerLevelLeaderboardPopupEvent(shown: true);

    protected override void OnHideEnd() => GR_PromoEvents.TriggerLevelLeaderboardPopupEvent(shown: false);

    protected override void OnShowStart()
    {
        leaderboardList.Clear();
        loadingPanel.EnableLoading(true);
        ShowTeam();
        // Without a team no answer will come, so the list is filled at once with the player alone,
        // in first place.
        if (PlayerData.UserInfo.TeamId is { Length: > 0 } teamId)
            Managers.Get<TeamsManager>()?.RequestTeamData(teamId);
        else
            ShowMembers([]);
    }

    void ShowTeam() => team.Show(PlayerData.UserInfo.TeamId);

    void OnTeamDataUpdated(TeamData data, TeamsManager.TeamUpdateCase updateCase)
    {
        // The event can concern another team. An update of the player's own team rebuilds the list
        // even after the first answer.
        if (data.Id == PlayerData.UserInfo.TeamId)
            ShowMembers([.. data.PlayersData.Values.Select(member => new LevelLeaderboardData(member.Id, member.Name, member.Level))]);
    }

    void ShowMembers(List<LevelLeaderboardData> members)
    {
        // The team's data may be older than the player's new level.
        var own = new LevelLeaderboardData(PlayerData.UserInfo.UserId, PlayerData.UserInfo.DisplayName, PlayerData.UserSkill.Level);
        // FindIndex gives -1 if the team's data lacks the player, who is then added instead of
        // replaced.
        if (members.FindIndex(member => member.PlayerId == own.PlayerId) is >= 0 and var index)
            members[index] = own;
        else
            members.Add(own);

        // The sort is stable: members of equal level keep the order in which they came.
        var ranked = members.OrderByDescending(member => member.PlayerLevel).ToList();
        loadingPanel.EnableLoading(false);
        loadingPanel.ForceStop();
        leaderboardList.Initialize(ranked);
        // The list holds this very object, whether it was replaced or added above, so the search
        // finds it.
        leaderboardList.ScrollTo(ranked.IndexOf(own), 0.5f, 0.5f);
    }
}
