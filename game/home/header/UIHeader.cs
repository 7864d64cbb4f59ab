using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>The bar at the top of most pages, with the player's level and currencies.</summary>
public sealed class UIHeader : UISharedObject, IDependantModule
{
    const int AnimSortOrder = 999;

    public List<UIModule> headerScripts = [];

    /// <summary>Slides the header's content in.</summary>
    public ClipPlayer anim = null!;

    /// <summary>Covers the header while the tutorial blocks taps on it.</summary>
    public Node inputBlocker = null!;

    /// <summary>The player's picture, which opens the profile.</summary>
    public UIButtonWrapper avatar = null!;
    public UIButtonWrapper news = null!;

    public IReadOnlyList<Type>? DependenceManagers => [typeof(StartupFlowManager)];

    public T? GetModule<T>() where T : class => headerScripts.OfType<T>().FirstOrDefault();

    public void EnableInputBlocker(bool enable) => inputBlocker.SetActive(enable);

    public void PlayShowAnim()
    {
        anim.Stop();
        anim.Play();
    }

    /// <summary>Draws the header above all popups until <see cref="SetDefaultSortOrder"/> is called.</summary>
    public void SetAnimSortOrder() => Canvas?.Order = AnimSortOrder;

    public void SetDefaultSortOrder() => Canvas?.Order = Offset;

    /// <summary>Updates all values. Does nothing while disconnected, because there is no session data.</summary>
    public void Refresh()
    {
        if (Managers.Get<IServerConnection>() is { IsConnected: true })
            foreach (var module in headerScripts)
                module.Setup(PlayerData.UserInfo);
    }

    public void Enable() => Managers.Get<StartupFlowManager>()!.StartupFlowCompleted += OnStartupFlowCompleted;

    public void Disable()
    {
        if (Managers.TryGet<StartupFlowManager>(out var startup))
            startup.StartupFlowCompleted -= OnStartupFlowCompleted;
    }

    protected override void OnCreated()
    {
        inputBlocker.SetActive(false);
        PlayerData.OnCreateSessionDataProcessed += Refresh;
    }

    protected override void OnDestroyed() => PlayerData.OnCreateSessionDataProcessed -= Refresh;

    protected override void OnShowStart()
    {
        base.OnShowStart();
        Refresh();
    }

    void OnStartupFlowCompleted()
    {
        if (Managers.Get<ITutorial>() is not { IsInProgress: true })
            Refresh();
    }
}
