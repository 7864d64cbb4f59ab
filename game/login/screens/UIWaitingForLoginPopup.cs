using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>
/// Covers the page while a login runs. When the login fails it says why for a moment; when it succeeds, the first page of
/// the game takes its place.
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

    /// <summary>A login has begun.</summary>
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

    /// <summary>The login page behind it must know by then whether guests are welcome.</summary>
    static IEnumerator Close(float seconds)
    {
        var config = Managers.Get<ClientConfigManager>()!;
        config.RequestClientConfig();
        yield return Engine.Wait.Seconds(seconds);
        yield return Engine.Wait.Until(() => config.IsReady);
        UIWrapper.ClosePopup<UIWaitingForLoginPopup>();
    }
}
