using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>All attempts to get the line back have failed. Whatever the player does, the next ones begin.</summary>
public sealed class UICantConnectPopup : UIConfirmationPopup
{
    public SearchingBall ball = null!;

    protected override void OnShowStart() => ball.IsSearching = false;

    protected override void OnConfirmButton()
    {
        Managers.Get<ReconnectionManager>()?.Restart();
        UIWrapper.ClosePopup<UICantConnectPopup>();
    }

    /// <summary>The back key is the same answer: without a line there is no game to go back to.</summary>
    public override void OnCloseButton() => OnConfirmButton();
}
