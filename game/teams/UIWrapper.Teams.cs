using Gridora.Core;
using Gridora.Teams;
using Gridora.Tutorial;

namespace Gridora.Ui;

public static partial class UIWrapper
{
    /// <summary>Whether a page is open on which a player without a team chooses one.</summary>
    public static bool IsChoosingTeam => GameState.Is<TeamSelectionState>() || GameState.Is<ClubInfoState>();

    public static void OpenTeamSelectionPage()
    {
        if (GR_TutorialManager.Running is null)
            OpenPage<UITeamSelectionPage>();
        else
            OpenPage<UITutorialTeamSelectionPage>();
    }

    public static void PreloadTeamSelectionPage()
    {
        Preload<UITeamSelectionPage>();
        Preload<UITutorialTeamSelectionPage>();
    }

    /// <summary>Shows a team's members and records: as a page during the team selection, otherwise as a popup.</summary>
    public static void OpenClubInfo(string teamId, bool startFromJoinRequests = false)
    {
        // The player's own club is unknown while the connection is lost.
        if (teamId.Length == 0)
            return;
        Managers.Get<GR_NavigationManager>()?.SetSelectedClubID(teamId, startFromJoinRequests);
        if (CurrentPage?.MacroState is TeamSelectionState)
            OpenPage<UIClubInfoPage>();
        else
            OpenPopup<UIClubInfoPopup>();
    }
}
