using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>
/// The ways to the screens on which matches, trainings and leagues are played and followed. Those screens are still to come:
/// until then the player is told so.
/// </summary>
static class MatchScreens
{
    /// <summary>The plays of the match that is followed or watched.</summary>
    public static void OpenActions() => SayThatItComes();

    /// <summary>The play screen.</summary>
    public static void OpenSlots() => SayThatItComes();

    /// <summary>What the chosen match has brought.</summary>
    public static void OpenReward() => SayThatItComes();

    /// <summary>All leagues and cups of the team.</summary>
    public static void OpenLeagues() => SayThatItComes();

    /// <summary>The league or cup that was chosen.</summary>
    public static void OpenLeague() => SayThatItComes();

    /// <summary>A club's own page.</summary>
    public static void OpenClub(string teamId)
    {
        Managers.Get<GR_NavigationManager>()?.SetSelectedClubID(teamId);
        SayThatItComes();
    }

    static void SayThatItComes() => UIWrapper.OpenScreenToCome();
}
