using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Gives access to all screens through one system per kind of screen. A single instance lives for the whole run.</summary>
public sealed class UIManager
{
    static UIManager() => Statics.OnReset(() => (Instance, Root) = (null, null));

    readonly List<IUISystem> systems;
    readonly UISortingSystem sortSystem = new();

    public UIManager(GridoraUIRoot root, params IUISystem[] systems)
    {
        this.systems = [.. systems.OrderByDescending(system => system.BackButtonPriority)];
        foreach (var system in systems)
        {
            system.ObjectShown += sortSystem.AddUIObject;
            system.ObjectHidden += sortSystem.RemoveUIObject;
        }

        (Instance, Root) = (this, root);
    }

    public static UIManager? Instance { get; private set; }

    /// <summary>The component that built the instance.</summary>
    public static GridoraUIRoot? Root { get; private set; }

    /// <summary>Returns the screen, creating it on first use, or null if it has no layout.</summary>
    public T? Get<T>() where T : UIObject => GetSystemForTypeOf<T>()?.Get<T>();

    /// <summary>Returns the screen only if it has already been created.</summary>
    public T? TryGet<T>() where T : UIObject => GetSystemForTypeOf<T>()?.TryGet<T>();

    public T? Show<T>(bool withAnimation) where T : UIObject => GetSystemForTypeOf<T>()?.Show<T>(withAnimation);

    public T? Hide<T>(bool withAnimation) where T : UIObject => GetSystemForTypeOf<T>()?.Hide<T>(withAnimation);

    public void HideAll<T>() where T : UIObject => GetSystemForTypeOf<T>()?.HideAll<T>();

    public T? GetSystem<T>() where T : class, IUISystem => (T?)systems.Find(static system => system is T);

    public IUISystem? GetSystemForTypeOf<T>() where T : UIObject => systems.Find(system => system.HandlesTypeOf<T>());

    public bool IsActiveInScene<T>() where T : UIObject => sortSystem.ActiveObjects.OfType<T>().Any();

    /// <summary>Offers the back key to popups, then to the page.</summary>
    public void HandleBackButton()
    {
        foreach (var system in systems)
            if (system.OnBackButton())
                return;
    }

    public void OnUpdate()
    {
        foreach (var system in systems)
            system.OnUpdate();
    }

    public void OnAfterUpdate()
    {
        sortSystem.UpdateHierarchy();
        foreach (var system in systems)
            system.OnAfterUpdate();
    }
}
