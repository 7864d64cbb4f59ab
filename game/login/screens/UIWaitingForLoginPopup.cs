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

    protected override void OnShowStart() => Show("");

    void ShowError(string text)
    {
        Show(text);
        StartRoutine(Close(Managers.Get<GR_LoginFlowEventsManager>()!.ConnectionErrorUIDuration));
    }

    void CloseNow() => StartRoutine(Close(0));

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
        yield return Wait.Seconds(seconds);
        yield return Wait.Until(() => config.IsReady);
        UIWrapper.ClosePopup<UIWaitingForLoginPopup>();
    }
}
