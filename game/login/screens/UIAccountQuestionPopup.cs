using Gridora.Core;

namespace Gridora.Login;

/// <summary>Base class of the popups whose answer a login waits for. Closing the popup answers "no".</summary>
public abstract class UIAccountQuestionPopup : UIAccountPopup, IDependantModule
{
    Action<bool>? callback;

    public IReadOnlyList<Type> DependenceManagers => [typeof(GR_LoginFlowEventsManager)];

    protected static GR_LoginFlowEventsManager Events => Managers.Get<GR_LoginFlowEventsManager>()!;

    public abstract void Enable();

    public abstract void Disable();

    public override void OnCloseButton() => Answer(false);

    protected override void OnConfirmButton() => Answer(true);

    protected void SetCallback(Action<bool> answer) => callback = answer;

    void Answer(bool confirmed)
    {
        base.OnCloseButton();
        callback?.Invoke(confirmed);
    }
}

/// <summary>The identity is linked to another account: asks whether to switch to it.</summary>
public sealed class UIAccountSwitchConfirmationPopup : UIAccountQuestionPopup
{
    public override void Enable() => Events.UpdateCallbackForConfirmIdentityChangePopup += SetCallback;

    public override void Disable() => Events.UpdateCallbackForConfirmIdentityChangePopup -= SetCallback;
}

/// <summary>The identity is not linked to any account: offers to log out and create one with it.</summary>
public sealed class UIConfirmLogoutAndTryAgainPopup : UIAccountQuestionPopup
{
    public override void Enable() => Events.UpdateCallbackForConfirmLogoutAndTryAgainPopup += SetCallback;

    public override void Disable() => Events.UpdateCallbackForConfirmLogoutAndTryAgainPopup -= SetCallback;
}
