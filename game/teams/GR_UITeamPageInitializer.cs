using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Sends a player without a team to the team selection, and announces the player's own kick or promotion.</summary>
public sealed class GR_UITeamPageInitializer : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(GR_TeamModerationManager), typeof(GR_TutorialManager)];

    public void Enable()
    {
        Managers.Get<GR_TutorialManager>()!.OnFtueInfoReceived += OnFtueInfoReceived;
        var moderation = Managers.Get<GR_TeamModerationManager>()!;
        moderation.OnPlayerKicked += OnPlayerKicked;
        moderation.OnPlayerTeamPromotedToCaptain += OnPromotedToCaptain;
    }

    public void Disable()
    {
        Managers.Get<GR_TutorialManager>()!.OnFtueInfoReceived -= OnFtueInfoReceived;
        var moderation = Managers.Get<GR_TeamModerationManager>()!;
        moderation.OnPlayerKicked -= OnPlayerKicked;
        moderation.OnPlayerTeamPromotedToCaptain -= OnPromotedToCaptain;
    }

    static void OnPlayerKicked()
    {
        GR_PlayerData.OnPlayerKicked();
        CompleteReconnection();
        AnnounceKick();
    }

    /// <summary>Without a team, the leagues that complete a reconnection never arrive, and its popup covers all others.</summary>
    static void CompleteReconnection()
    {
        Managers.Get<ReconnectionManager>()?.CompleteWithoutTeam();
        UIWrapper.ClosePopup<UIWaitingForReconnectionPopup>();
    }

    static void AnnounceKick()
    {
        // The tutorial's match is played again for the next team.
        if (GR_TutorialManager.Running is { IsMinimalFtueEnabled: true })
            Managers.Get<SlotsManager>()?.ResetTutorial();
        UIWrapper.OpenPopup<UIKickedOutPopup>();
    }

    static void OnPromotedToCaptain(string playerId, GR_TeamModerationManager.Role oldRole)
    {
        if (playerId == PlayerData.UserInfo.UserId)
            UIWrapper.OpenPopup<UIPromotionNotificationPopup>();
    }

    static IEnumerator AskForNickname()
    {
        if (Scenes.Active != Preloader.MainScene)
            yield return Wait.Seconds(1);
        if (GR_TutorialManager.Running?.IsInState<GR_EditProfileTutorialPhase>() == true)
            UIWrapper.OpenPage<UIEditPlayerDetailsPage>();
    }

    void OnFtueInfoReceived(UserInfoData info)
    {
        if (info.TeamId.Length == 0)
            CompleteReconnection();
        if (GR_TutorialManager.Running?.CurrentPhase is GR_EditProfileTutorialPhase && UIWrapper.CurrentPopup is not UIEditPlayerDetailsPopup)
        {
            StartRoutine(AskForNickname());
            return;
        }

        if (info.TeamId.Length > 0)
            return;
        // During the team selection, the player has already seen the notice.
        if (info.KickTeamId.Length > 0 && !UIWrapper.IsChoosingTeam)
        {
            AnnounceKick();
            return;
        }

        // Also if the page is open already: this closes the login popup.
        UIWrapper.OpenTeamSelectionPage();
        Managers.Get<StartupFlowManager>()?.LoginFlow.CheckFinalFeedbackPopup();
    }
}
