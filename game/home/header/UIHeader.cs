using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>The bar at the top of most pages, with the player's level and currencies.</summary>
public sealed class UIHeader : UISharedObject, IDependantModule
{
    public const string MainId = "main";

    const int AnimSortOrder = 999;

    /// <summary>At most one of these variants is enabled.</summary>
    public List<UIHeaderBase> headers = [];

    /// <summary>Slides the header's content in.</summary>
    public ClipPlayer anim = null!;

    /// <summary>The player's picture, which opens the profile.</summary>
    public UIButtonWrapper avatar = null!;
    public UIButtonWrapper news = null!;

    UIHeaderBase? activeHeader;

    public IReadOnlyList<Type>? DependenceManagers => [typeof(StartupFlowManager)];

    public T? GetModule<T>() where T : class => activeHeader?.GetModule<T>();

    /// <summary>The variant that was enabled last.</summary>
    public UIHeaderBase? GetActiveHeader() => activeHeader;

    /// <summary>Enables one variant, disables the others, and lifts the input block.</summary>
    public void EnableHeader(string id)
    {
        activeHeader = headers.Find(header => header.Id == id) ?? activeHeader;
        foreach (var header in headers)
        {
            header.Enable(header.Id == id);
            header.SetInputBlocker(false);
        }
    }

    public void DisableHeader() => headers.ForEach(header => header.Enable(false));

    public void EnableInputBlocker(bool enable) => activeHeader?.SetInputBlocker(enable);

    public void PlayShowAnim()
    {
        anim.Stop();
        anim.Play();
    }

    /// <summary>Draws the header above all popups until <see cref="SetDefaultSortOrder"/> is called.</summary>
    public void SetAnimSortOrder() => Canvas?.Order = AnimSortOrder;

    public void SetDefaultSortOrder() => Canvas?.Order = Offset;

    public void Refresh() => activeHeader?.Refresh();

    public void Enable() => Managers.Get<StartupFlowManager>()!.StartupFlowCompleted += OnStartupFlowCompleted;

    public void Disable()
    {
        if (Managers.TryGet<StartupFlowManager>(out var startup))
            startup.StartupFlowCompleted -= OnStartupFlowCompleted;
    }

    protected override void OnCreated() => PlayerData.OnCreateSessionDataProcessed += Refresh;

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
