using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>
/// Opens the game's first page after each login, and keeps the home page right. Who was only cut off goes on where they were.
/// </summary>
public sealed class GR_UIMainPageInitializer : UserInterfaceInitializer, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers => [typeof(ILoginFlowEvents), typeof(StartupFlowManager), typeof(ReconnectionManager)];

    public void Enable()
    {
        Managers.Get<ILoginFlowEvents>()!.ResolveFlow += ChooseStartingPage;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += OnReconnectionDone;
    }

    public void Disable()
    {
        Managers.Get<ILoginFlowEvents>()!.ResolveFlow -= ChooseStartingPage;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone -= OnReconnectionDone;
    }

    protected override void OnStarted()
    {
        ChooseStartingPage();
        UIWrapper.Preload<UIMainPage>();
        ReadingAhead.Begin();
    }

    protected override void OnPageShown(UIPage page) { }

    /// <summary>The day's prize comes first, if there is one.</summary>
    static void ChooseStartingPage()
    {
        if (Managers.Get<StartupFlowManager>() is { Context: StartupFlowManager.ConnectionContext.Standard }
            && Managers.Get<IDailyRewards>()?.TryToOpenPage() != true)
            UIWrapper.OpenAppLinkOrMainPage(closePopups: true);
    }

    static void OnReconnectionDone()
    {
        (UIWrapper.CurrentPage as UIMainPage)?.RefreshRows();
        UIWrapper.TellNews();
    }
}
