using Gridora.Competitions;
using static Gridora.Ui.GR_NavigationKeys.GameAreaKey;
using static Gridora.Ui.GR_NavigationKeys.InfoKey;

namespace Gridora.Ui;

/// <summary>Match data that screens pass to each other.</summary>
public sealed partial class GR_NavigationManager
{
    /// <summary>Sets the spectated match (another team's, or a finished one) whose plays are shown.</summary>
    public void SetSpectatedMatchTeamData(MatchData? match) => SetInteraction(INFO, SELECTED_SPECTATED_MATCH, match);

    public MatchData? GetSpectatedMatchTeamData() => GetInteraction<MatchData>(INFO, SELECTED_SPECTATED_MATCH);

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
