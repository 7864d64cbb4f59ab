using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Home;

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
    void ChooseStartingPage()
    {
        if (Managers.Get<StartupFlowManager>() is not { Context: StartupFlowManager.ConnectionContext.Standard })
            return;
        if (Managers.Get<IDailyRewards>()?.TryToOpenPage() != true)
            UIWrapper.OpenAppLinkOrMainPage(closePopups: true);
        StartRoutine(TellOfMaintenance());
    }

    void OnReconnectionDone()
    {
        (UIWrapper.CurrentPage as UIMainPage)?.RefreshRows();
        UIWrapper.TellNews();
        StartRoutine(TellOfMaintenance());
    }

    /// <summary>An announced maintenance is told once a run, when the page has come in.</summary>
    static IEnumerator TellOfMaintenance()
    {
        yield return Wait.Until(() => UIWrapper.CurrentPage is not { IsEntering: true });
        if (Managers.Get<MaintenanceManager>()?.ShouldShowScheduledMaintenance() == true)
            UIWrapper.OpenPopup<UIScheduledMaintenanceInfoPopup>();
    }
}
