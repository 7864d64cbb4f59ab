using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>
/// Covers the page while a login runs. On failure it briefly shows the reason; on success the game's first page replaces it.
/// </summary>
public sealed class UIWaitingForLoginPopup : UIPopup, IDependantModule
{
    public LocalizedRichText waitingText = null!;
    public LocalizedRichText errorText = null!;
    public SearchingBall ball = null!;

    Routine? closing;

    public IReadOnlyList<Type> DependenceManagers => [typeof(GR_LoginFlowEventsManager), typeof(ClientConfigManager)];

    public void Enable()
    {
        var events = Managers.Get<GR_LoginFlowEventsManager>()!;
        events.DismissWaitForConnectionUI += CloseNow;
        events.ShowConnectionErrorUI += ShowError;
    }

    public void Disable()
    {
        var events = Managers.Get<GR_LoginFlowEventsManager>()!;
        events.DismissWaitForConnectionUI -= CloseNow;
        events.ShowConnectionErrorUI -= ShowError;
    }

    /// <summary>The player can't close it.</summary>
    public override void OnCloseButton() { }

    /// <summary>Shows the waiting state for a new login.</summary>
    public void Wait()
    {
        Stop(closing);
        Show("");
    }

    protected override void OnShowStart() => Wait();

    void ShowError(string text)
    {
        Show(text);
        CloseIn(Managers.Get<GR_LoginFlowEventsManager>()!.ConnectionErrorUIDuration);
    }

    void CloseNow() => CloseIn(0);

    void CloseIn(float seconds)
    {
        Stop(closing);
        closing = StartRoutine(Close(seconds));
    }

    void Show(string error)
    {
        ball.IsSearching = error.Length == 0;
        waitingText.Node.SetActive(ball.IsSearching);
        errorText.Node.SetActive(!ball.IsSearching);
        errorText.Text = error;
    }

    /// <summary>Also waits for the client configuration, which tells the login page whether to offer the guest login.</summary>
    static IEnumerator Close(float seconds)
    {
        var config = Managers.Get<ClientConfigManager>()!;
        config.RequestClientConfig();
        yield return Engine.Wait.Seconds(seconds);
        yield return Engine.Wait.Until(() => config.IsReady);
        UIWrapper.ClosePopup<UIWaitingForLoginPopup>();
    }
}
