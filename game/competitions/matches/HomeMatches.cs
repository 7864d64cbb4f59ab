using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Lists the team's matches on the home page, and binds their rows again whenever something has happened.</summary>
public sealed class HomeMatches : Component, IDependantModule
{
    /// <summary>A result has come, and the server has not said yet what follows it.</summary>
    bool isBetweenMatches;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager), typeof(MatchesProceedingDataManager), typeof(GR_TutorialManager)];

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    /// <summary>Without a line nobody is logged in, and no match would be the own one: the page stays as it was.</summary>
    static UIMainPage? Home => PlayerData.UserInfo.UserId.Length > 0 ? UIWrapper.CurrentPage as UIMainPage : null;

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
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete += ListAgain;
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
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete -= ListAgain;
    }

    protected override void OnStarted() => Managers.Get<IUncollectedRewards>()?.OnMatchRewardUpdated += OnRewardChanged;

    /// <summary>
    /// With the last result before them until the next kick-off: it is what the player wants to know first. After a season's
    /// last match it stands there alone for some seconds.
    /// </summary>
    IEnumerable<MatchData> GetComingMatches()
    {
        var team = PlayerData.UserInfo.TeamId;
        var coming = Matches.GetMatches<MatchScheduleData>(sortedByDate: true).FindAll(match => !match.HasFinished && match.IsPlayedBy(team) && IsWhole(match));
        var isBreak = coming is [var next, ..] ? !next.HasStarted : isBetweenMatches;
        return isBreak && GetResults() is [var last, ..] ? [last, .. coming] : coming;
    }

    /// <summary>The last ones first, without the one that stands above.</summary>
    IEnumerable<MatchData> GetEndedMatches() => GetResults().Except(GetComingMatches());

    static List<MatchData> GetResults() => [.. Matches.GetMatches<MatchScoreData>().Where(IsWhole).Reverse()];

    /// <summary>While the server still counts the plays of a match, its record does not add up.</summary>
    static bool IsWhole(MatchData match) =>
        Managers.Get<MatchesProceedingDataManager>()?.GetMatchProceedingData(match.Id) is not { } lead || lead.Sum == UIMatchItem.Plays;

    void OnMatchesReceived()
    {
        isBetweenMatches = false;
        ListAgain();
    }

    void OnMatchEnded(string matchId)
    {
        isBetweenMatches = true;
        ListAgain();
    }

    static void OnMatchStarted(string matchId) => ListAgain();

    static void OnMatchScored(MatchScheduleData match) => BindAgain();

    static void OnLeadChanged(MatchProceedingData lead) => BindAgain();

    static void OnRewardChanged(string matchId) => BindAgain();

    static void ListAgain() => Home?.RefreshRows();

    static void BindAgain() => Home?.osa.Refresh();
}
