using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Lists the team's matches on the home page, and binds their rows again whenever something has happened.</summary>
public sealed class HomeMatches : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(MatchesManager), typeof(MatchesProceedingDataManager), typeof(ReconnectionManager)];

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    static UIMainPage? Home => UIWrapper.CurrentPage as UIMainPage;

    public void Enable()
    {
        HomeRows.Fill(HomePlace.ComingMatches, GetComingMatches);
        HomeRows.Fill(HomePlace.EndedMatches, () => Matches.GetMatches<MatchScoreData>().Where(IsWhole).Reverse());
        Matches.OnMatchesReceived += OnMatchesReceived;
        Matches.OnMatchStarted += OnMatchChanged;
        Matches.OnMatchEnded += OnMatchChanged;
        Matches.OnMatchActionUpdated += OnMatchScored;
        Managers.Get<MatchesProceedingDataManager>()!.OnMatchProceedingUpdate += OnLeadChanged;
    }

    public void Disable()
    {
        HomeRows.Leave(HomePlace.ComingMatches);
        HomeRows.Leave(HomePlace.EndedMatches);
        Matches.OnMatchesReceived -= OnMatchesReceived;
        Matches.OnMatchStarted -= OnMatchChanged;
        Matches.OnMatchEnded -= OnMatchChanged;
        Matches.OnMatchActionUpdated -= OnMatchScored;
        Managers.Get<MatchesProceedingDataManager>()!.OnMatchProceedingUpdate -= OnLeadChanged;
    }

    static IEnumerable<MatchData> GetComingMatches()
    {
        var team = PlayerData.UserInfo.TeamId;
        return Matches.GetMatches<MatchScheduleData>(sortedByDate: true).Where(match => !match.HasFinished && match.IsPlayedBy(team) && IsWhole(match));
    }

    /// <summary>While the server still counts the plays of a match, its record does not add up.</summary>
    static bool IsWhole(MatchData match) =>
        Managers.Get<MatchesProceedingDataManager>()?.GetMatchProceedingData(match.Id) is not { } lead || lead.Sum == UIMatchItem.Plays;

    static void OnMatchesReceived() => Home?.RefreshRows();

    /// <summary>The row stays in its place, also when the match has turned into its result.</summary>
    static void OnMatchChanged(string matchId)
    {
        if (Home?.osa.Data is not { } rows || rows.ToList().FindIndex(row => row is MatchData match && match.Id == matchId) is not (>= 0 and var index))
            return;
        var match = Matches.GetMatch(matchId) ?? rows[index];
        match.HasPendingSizeChanges = true;
        rows.RemoveAt(index);
        rows.Insert(index, match);
    }

    static void OnMatchScored(MatchScheduleData match) => Home?.osa.Refresh();

    static void OnLeadChanged(MatchProceedingData lead) => Home?.osa.Refresh();
}
