using Gridora.Connection;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>
/// Base class of the popups whose answer a login waits for. Whatever closes the popup answers "no", and so does a lost connection.
/// </summary>
public abstract class UIAccountQuestionPopup : UIAccountPopup, IDependantModule
{
    Action<bool>? callback;
    bool isConfirmed;

    public IReadOnlyList<Type> DependenceManagers => [typeof(GR_LoginFlowEventsManager), typeof(NetworkTcpBaseManager)];

    protected static GR_LoginFlowEventsManager Events => Managers.Get<GR_LoginFlowEventsManager>()!;

    public virtual void Enable() => Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += OnDisconnection;

    public virtual void Disable() => Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection -= OnDisconnection;

    protected void SetCallback(Action<bool> answer) => callback = answer;

    protected override void OnShowStart()
    {
        base.OnShowStart();
        isConfirmed = false;
    }

    protected override void OnConfirmButton()
    {
        isConfirmed = true;
        UIWrapper.ClosePopup(this);
    }

    /// <summary>Answers in the next frame, because the answer can open pages and popups.</summary>
    protected override void OnHideStart()
    {
        var (waiting, answer) = (callback, isConfirmed);
        callback = null;
        MainThreadDispatcher.Invoke(() => waiting?.Invoke(answer), runImmediately: false);
    }

    void OnDisconnection(string reason) => UIWrapper.ClosePopup(this);
}

/// <summary>The identity is linked to another account: asks whether to switch to it.</summary>
public sealed class UIAccountSwitchConfirmationPopup : UIAccountQuestionPopup
{
    public override void Enable()
    {
        base.Enable();
        Events.UpdateCallbackForConfirmIdentityChangePopup += SetCallback;
    }

    public override void Disable()
    {
        base.Disable();
        Events.UpdateCallbackForConfirmIdentityChangePopup -= SetCallback;
    }
}

/// <summary>The identity is not linked to any account: offers to log out and create one with it.</summary>
public sealed class UIConfirmLogoutAndTryAgainPopup : UIAccountQuestionPopup
{
    public override void Enable()
    {
        base.Enable();
        Events.UpdateCallbackForConfirmLogoutAndTryAgainPopup += SetCallback;
    }

    public override void Disable()
    {
        base.Disable();
        Events.UpdateCallbackForConfirmLogoutAndTryAgainPopup -= SetCallback;
    }
}
