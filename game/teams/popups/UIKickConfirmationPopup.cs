/*
 * Sends the kick request for the selected member on confirmation and keeps the spinner running
 * until the moderation manager's kick event runs the inherited Complete.
 */
namespace Gridora.Teams;

public sealed class UIKickConfirmationPopup : UIMemberConfirmationPopup
{
    protected override void OnEnabled() => Moderation?.OnTeammateKicked += Complete;

    protected override void OnDisabled() => Moderation?.OnTeammateKicked -= Complete;

    protected override void OnConfirmButton()
    {
        loadingPanel.EnableLoading(true);
        Moderation?.RequestPlayerKick(SelectedUser);
    }
}
