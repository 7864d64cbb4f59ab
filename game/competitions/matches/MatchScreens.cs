using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>
/// Opens the match, training and league screens. Those screens are not implemented yet, so each method shows a notice instead.
/// </summary>
static class MatchScreens
{
    /// <summary>Opens the list of the team's leagues and cups.</summary>
    public static void OpenLeagues() => ShowComingSoon();

    /// <summary>Opens the selected league or cup.</summary>
    public static void OpenLeague() => ShowComingSoon();

    static void ShowComingSoon() => UIWrapper.OpenScreenToCome();
}
