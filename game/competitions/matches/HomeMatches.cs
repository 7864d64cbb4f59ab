using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Lists the team's matches on the home page, and rebinds their rows when a match changes.</summary>
public sealed class HomeMatches : Component, IDependantModule
{
    /// <summary>True from a match result until the server sends the next matches.</summary>
    bool isBetweenMatches;

    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(MatchesManager), typeof(MatchesProceedingDataManager), typeof(GR_TutorialManager), typeof(TeamsManager)];

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    /// <summary>
    /// Null while disconnected: with nobody logged in no match would count as the player's, so the page is left unchanged.
    /// </summary>
    static UIMainPage? Home => PlayerData.HasPlayer ? UIWrapper.CurrentPage as UIMainPage : null;

    public void Enable()
    {
        HomeRows.Register(HomePlace.ComingMatches, GetComingMatches);
        HomeRows.Register(HomePlace.EndedMatches, GetEndedMatches);
        Matches.OnMatchesReceived += OnMatchesReceived;
        Matches.OnMatchStarted += OnMatchStarted;
        Matches.OnMatchEnded += OnMatchEnded;
        Matches.OnMatchActionUpdated += OnMatchScored;
        Matches.OnMatchRewardCollected += OnRewardChanged;
        Managers.Get<MatchesProceedingDataManager>()!.OnMatchProceedingUpdate += OnLeadChanged;
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete += RefreshRows;
        Managers.Get<TeamsManager>()!.OnTeamDataUpdated += OnTeamDataUpdated;
    }

    public void Disable()
    {
        HomeRows.Unregister(HomePlace.ComingMatches);
        HomeRows.Unregister(HomePlace.EndedMatches);
        Matches.OnMatchesReceived -= OnMatchesReceived;
        Matches.OnMatchStarted -= OnMatchStarted;
        Matches.OnMatchEnded -= OnMatchEnded;
        Matches.OnMatchActionUpdated -= OnMatchScored;
        Matches.OnMatchRewardCollected -= OnRewardChanged;
        Managers.Get<MatchesProceedingDataManager>()!.OnMatchProceedingUpdate -= OnLeadChanged;
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete -= RefreshRows;
        Managers.Get<TeamsManager>()!.OnTeamDataUpdated -= OnTeamDataUpdated;
    }

    /// <summary>
    /// The upcoming matches. Until the next kick-off they are preceded by the latest result, which the player wants to see first.
    /// After a season's last match that result is the only row for a few seconds.
    /// </summary>
    IEnumerable<MatchData> GetComingMatches()
    {
        var team = PlayerData.UserInfo.TeamId;
        var coming = Matches.GetMatches<MatchScheduleData>(sortedByDate: true)
            .FindAll(match => !match.HasFinished && match.IsPlayedBy(team) && HasCompleteLeadData(match));
        var isBreak = coming is [var next, ..] ? !next.HasStarted : isBetweenMatches;
        return isBreak && GetResults() is [var last, ..] ? [last, .. coming] : coming;
    }

    /// <summary>Newest first, without the result already listed with the upcoming matches.</summary>
    IEnumerable<MatchData> GetEndedMatches() => GetResults().Except(GetComingMatches());

    static List<MatchData> GetResults() => [.. Matches.GetMatches<MatchScoreData>().Where(HasCompleteLeadData).Reverse()];

    /// <summary>
    /// False while the server is still counting the match's plays, when the leads do not add up to the number of plays.
    /// </summary>
    internal static bool HasCompleteLeadData(MatchData match) =>
        Managers.Get<MatchesProceedingDataManager>()?.GetMatchProceedingData(match.Id) is not { } lead || lead.Sum == ActionsManager.GetValidActionsCount();

    void OnMatchesReceived()
    {
        isBetweenMatches = false;
        RefreshRows();
    }

    void OnMatchEnded(string matchId)
    {
        isBetweenMatches = true;
        RefreshRows();
    }

    static void OnMatchStarted(string matchId) => RefreshRows();

    static void OnMatchScored(MatchScheduleData match) => RebindRows();

    static void OnLeadChanged(MatchProceedingData lead) => RebindRows();

    static void OnRewardChanged(string matchId) => RebindRows();

    static void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        if (team.Id == PlayerData.UserInfo.TeamId)
            RebindRows();
    }

    static void RefreshRows() => Home?.RefreshRows();

    static void RebindRows() => Home?.osa.Refresh(keepVelocity: true);
}
