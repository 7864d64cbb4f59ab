/*
 * Requests the captain role for the selected member on confirmation, then shows the spinner until
 * a matching role change runs the inherited Complete.
 */
using Gridora.Player;

namespace Gridora.Teams;

public sealed class UIPromoteConfirmationPopup : UIMemberConfirmationPopup
{
    protected override void OnEnabled() => Moderation?.OnPlayerTeamRoleChanged += OnRoleChanged;

    protected override void OnDisabled() => Moderation?.OnPlayerTeamRoleChanged -= OnRoleChanged;

    protected override void OnConfirmButton()
    {
        loadingPanel.EnableLoading(true);
        Moderation?.RequestPlayerRoleChange(SelectedUser, GR_TeamModerationManager.Role.Captain);
    }

    /// <summary>
    /// Role changes requested by somebody else are ignored; an empty requester id is accepted like
    /// the player's own.
    /// </summary>
    void OnRoleChanged(string requesterId, GR_TeamModerationManager.ChangeRoleSubjectData subject)
    {
        if (requesterId.Length == 0 || requesterId == PlayerData.UserInfo.UserId)
            Complete();
    }
}
