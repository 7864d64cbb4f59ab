using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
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
        UIWrapper.OpenPage<UIEditPlayerDetailsPage>();
    }

    void OnFtueInfoReceived(UserInfoData info)
    {
        if (Managers.Get<GR_TutorialManager>() is { IsInProgress: true, CurrentPhase: GR_EditProfileTutorialPhase } && UIWrapper.CurrentPopup is not UIEditPlayerDetailsPopup)
        {
            StartRoutine(AskForNickname());
            return;
        }

        if (info.TeamId.Length > 0)
            return;
        Managers.Get<ReconnectionManager>()?.CompleteWithoutTeam();
        // Once the start-up is complete, a running tutorial chooses the pages itself.
        if (Scenes.Active == Preloader.MainScene && Managers.Get<GR_TutorialManager>()!.IsInProgress)
            return;
        if (info.KickTeamId.Length > 0)
            UIWrapper.OpenPopup<UIKickedOutPopup>();
        else
            // Also if the page is open already: this closes the login or reconnection popup, which waits for a team's leagues.
            UIWrapper.OpenTeamSelectionPage();
    }
}
