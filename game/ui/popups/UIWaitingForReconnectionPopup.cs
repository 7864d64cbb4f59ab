using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Covers the game while reconnecting. It closes once the connection is restored, or shortly after showing an error.</summary>
public sealed class UIWaitingForReconnectionPopup : UIPopup, IDependantModule
{
    /// <summary>Above all other screens.</summary>
    const int TopOrder = 3000;

    public LocalizedRichText waitingText = null!;
    public LocalizedRichText errorText = null!;
    public SearchingBall ball = null!;

    Routine? closing;

    public UIWaitingForReconnectionPopup() => ShowAnimationClip = Motions.PopupFadeIn;

    public IReadOnlyList<Type> DependenceManagers => [typeof(ILoginFlowEvents)];

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is not { EndsSession: true };

    /// <summary>The player would go on in a game that ignores every request.</summary>
    public override bool MustBeAnswered => Network.Tcp is not { IsConnected: true } && !closing.IsRunning();

    public void Enable()
    {
        var events = Managers.Get<ILoginFlowEvents>()!;
        events.DismissWaitForConnectionUI += CloseSoon;
        events.ShowConnectionErrorUI += ShowError;
        events.ResolveFlow += CloseNow;
    }

    public void Disable()
    {
        var events = Managers.Get<ILoginFlowEvents>()!;
        events.DismissWaitForConnectionUI -= CloseSoon;
        events.ShowConnectionErrorUI -= ShowError;
        events.ResolveFlow -= CloseNow;
    }

    /// <summary>The player can't close it.</summary>
    public override void OnCloseButton() { }

    /// <summary>Resets the popup for a new attempt and cancels any pending close.</summary>
    public void Search()
    {
        Stop(closing);
        errorText.Node.SetActive(false);
        waitingText.Node.SetActive(true);
        ball.IsSearching = true;
    }

    protected override void OnShowStart() => Search();

    protected override void OnShowEnd() => Canvas?.Order = TopOrder;

    void ShowError(string text)
    {
        ball.IsSearching = false;
        waitingText.Node.SetActive(false);
        errorText.SetLocalizationId(text);
        errorText.Node.SetActive(true);
        CloseSoon();
    }

    void CloseSoon()
    {
        Stop(closing);
        if (IsActive)
            closing = StartRoutine(CloseLater());
    }

    IEnumerator CloseLater()
    {
        yield return Wait.Seconds(Managers.Get<ILoginFlowEvents>()?.ConnectionErrorUIDuration ?? 0);
        CloseNow();
    }

    void CloseNow() => UIWrapper.ClosePopup<UIWaitingForReconnectionPopup>();
}
