using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Implements the connection layer's screens through <see cref="UIWrapper"/>.</summary>
sealed class ConnectionScreens : IConnectionScreens
{
    public bool IsLoginShown => GameState.Is<LoginState>();

    public void OpenWaitingForReconnectionPopup()
    {
        if (UIWrapper.CurrentPopup is UIWaitingForReconnectionPopup open)
            open.Search();
        // Never queued: it would appear after the log-out, when nothing closes it.
        else if (UIManager.Instance?.Get<UIWaitingForReconnectionPopup>() is { CanBeTriggered: true })
            UIWrapper.OpenPopup<UIWaitingForReconnectionPopup>();
    }

    public void CloseWaitingForReconnectionPopup() => UIWrapper.ClosePopup<UIWaitingForReconnectionPopup>();

    public void OpenCantConnectPopup() => UIWrapper.OpenPopup<UICantConnectPopup>();

    public void CloseCantConnectPopup() => UIWrapper.ClosePopup<UICantConnectPopup>();

    public void OpenHardUpdateGamePopup()
    {
        // The reconnection popup would cover this one, and an outdated client cannot reconnect anyway.
        CloseWaitingForReconnectionPopup();
        UIWrapper.OpenPopup<UIUpdateGamePopup>(popup => popup.SetIsHard(true));
    }

    // A screen that throws must keep neither the others from being refreshed nor the reconnection from completing.
    public void RefreshCurrentPage() => Guarded.Raise(UIWrapper.RefreshCurrentPage);

    public void RefreshPopups() => UIWrapper.PopupSystem?.ActivePopups.ToList().ForEach(popup => Guarded.Raise(popup.OnRefresh));

    public void TryToOpenAppLink() => UIWrapper.TryToOpenAppLink();
}
