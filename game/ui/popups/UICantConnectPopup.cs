using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>Shown when all reconnection attempts have failed. Any response from the player starts new attempts.</summary>
public sealed class UICantConnectPopup : UIConfirmationPopup
{
    public SearchingBall ball = null!;

    public override bool MustBeAnswered => true;

    protected override void OnShowStart() => ball.IsSearching = false;

    protected override void OnConfirmButton()
    {
        Managers.Get<ReconnectionManager>()?.Restart();
        UIWrapper.ClosePopup<UICantConnectPopup>();
    }

    /// <summary>The back key also retries, because the game cannot continue without a connection.</summary>
    public override void OnCloseButton() => OnConfirmButton();
}
