using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>Opens the game's first page after each login. Who was only cut off goes on where they were.</summary>
public sealed class StartingPage : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers => [typeof(GR_LoginFlowEventsManager), typeof(StartupFlowManager)];

    public void Enable() => Managers.Get<GR_LoginFlowEventsManager>()!.ResolveFlow += Open;

    public void Disable() => Managers.Get<GR_LoginFlowEventsManager>()!.ResolveFlow -= Open;

    protected override void OnStarted() => Open();

    static void Open()
    {
        if (Managers.Get<StartupFlowManager>()!.Context == StartupFlowManager.ConnectionContext.Standard)
            UIWrapper.OpenAppLinkOrMainPage(closePopups: true);
    }
}
