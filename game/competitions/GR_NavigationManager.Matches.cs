using Gridora.Competitions;
using Gridora.Core;
using static Gridora.Ui.GR_NavigationKeys.GameAreaKey;
using static Gridora.Ui.GR_NavigationKeys.InfoKey;

namespace Gridora.Ui;

/// <summary>Match data that screens pass to each other.</summary>
public sealed partial class GR_NavigationManager
{
    /// <summary>Sets the spectated match (another team's, or a finished one) without requesting its plays. Null ends the spectating.</summary>
    public void SetSpectatedMatchTeamData(MatchData? match)
    {
        if (match is not null)
            Managers.Get<FocusedMatch>()?.Spectate(match);
        else
            Managers.Get<MatchSpectatorManager>()?.StopSpectating();
    }

    public MatchData? GetSpectatedMatchTeamData() => Managers.Get<FocusedMatch>()?.Spectated;

    /// <summary>Returns whether the player is coming back from a match that was opened from a competition, and clears that flag.</summary>
    public bool TakeFromLeaguePage()
    {
        var wasSet = FromLeaguePage();
        SetFromLeaguePage(false);
        return wasSet;
    }

    public void SetLastLiveMatchData(MatchData? match) => SetInteraction(INFO, LAST_LIVE_MATCH, match);

    public MatchData? GetLastLiveMatchData() => GetInteraction<MatchData>(INFO, LAST_LIVE_MATCH);
}
