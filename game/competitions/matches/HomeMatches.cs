using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Lists the team's matches on the home page, and binds their rows again whenever something has happened.</summary>
public sealed class HomeMatches : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager), typeof(MatchesProceedingDataManager)];

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    static UIMainPage? Home => UIWrapper.CurrentPage as UIMainPage;

    public void Enable()
    {
        HomeRows.Fill(HomePlace.ComingMatches, GetComingMatches);
        HomeRows.Fill(HomePlace.EndedMatches, GetEndedMatches);
        Matches.OnMatchesReceived += ListAgain;
        Matches.OnMatchStarted += OnMatchChanged;
        Matches.OnMatchEnded += OnMatchChanged;
        Matches.OnMatchActionUpdated += OnMatchScored;
        Managers.Get<MatchesProceedingDataManager>()!.OnMatchProceedingUpdate += OnLeadChanged;
    }

    public void Disable()
    {
        HomeRows.Leave(HomePlace.ComingMatches);
        HomeRows.Leave(HomePlace.EndedMatches);
        Matches.OnMatchesReceived -= ListAgain;
        Matches.OnMatchStarted -= OnMatchChanged;
        Matches.OnMatchEnded -= OnMatchChanged;
        Matches.OnMatchActionUpdated -= OnMatchScored;
        Managers.Get<MatchesProceedingDataManager>()!.OnMatchProceedingUpdate -= OnLeadChanged;
    }

    /// <summary>With the last result before them until the next kick-off: it is what the player wants to know first.</summary>
    static IEnumerable<MatchData> GetComingMatches()
    {
        var team = PlayerData.UserInfo.TeamId;
        var coming = Matches.GetMatches<MatchScheduleData>(sortedByDate: true).FindAll(match => !match.HasFinished && match.IsPlayedBy(team) && IsWhole(match));
        return coming is [{ HasStarted: false }, ..] && GetResults() is [var last, ..] ? [last, .. coming] : coming;
    }

    /// <summary>The last ones first, without the one that stands above.</summary>
    static IEnumerable<MatchData> GetEndedMatches() => GetResults().Except(GetComingMatches());

    static List<MatchData> GetResults() => [.. Matches.GetMatches<MatchScoreData>().Where(IsWhole).Reverse()];

    /// <summary>While the server still counts the plays of a match, its record does not add up.</summary>
    static bool IsWhole(MatchData match) =>
        Managers.Get<MatchesProceedingDataManager>()?.GetMatchProceedingData(match.Id) is not { } lead || lead.Sum == UIMatchItem.Plays;

    static void ListAgain() => Home?.RefreshRows();

    static void OnMatchChanged(string matchId) => ListAgain();

    static void OnMatchScored(MatchScheduleData match) => Home?.osa.Refresh();

    static void OnLeadChanged(MatchProceedingData lead) => Home?.osa.Refresh();
}
