/*
 * Turns requests by type into calls on cached screens and tracks which of them are active. Show
 * and Hide only ask a screen to act; activeObjects changes when the screen raises ShowStart or
 * HideEnd, and ObjectShown or ObjectHidden follows, which UIManager feeds to its sorting. OnUpdate
 * and OnAfterUpdate step the active screens in the order they were shown.
 */
namespace Gridora.Ui;

/// <summary>Creates each screen of its kind on first use and caches it permanently, one instance per type.</summary>
public abstract class UISystem<T> : IUISystem where T : UIObject
{
    readonly Dictionary<Type, T> instancesDict = [];

    /// <summary>The screens between the start of their show and the end of their hide, in the order they were shown.</summary>
    protected readonly List<UIObject> activeObjects = [];

    readonly UIFactory factory;

    protected UISystem(CanvasData canvasData)
    {
        CanvasData = canvasData;
        factory = new UIFactory(canvasData.elementsContainer);
    }

    /// <summary>Raised just before a screen is shown, before its sort order is assigned.</summary>
    public event Action<UIObject>? ObjectPreShown;

    public event Action<UIObject>? ObjectShown;

    public event Action<UIObject>? ObjectHidden;

    public CanvasData CanvasData { get; }

    public virtual int BackButtonPriority => 0;

    /// <summary>
    /// Looks up the exact type, so asking for a base class of a created screen does not find that
    /// screen.
    /// </summary>
    public virtual T2? TryGet<T2>() where T2 : UIObject => instancesDict.GetValueOrDefault(typeof(T2)) as T2;

    public virtual T2? Get<T2>() where T2 : UIObject
    {
        if (TryGet<T2>() is { } known)
            return known;
        if (factory.CreateInstance<T2>() is not { } made)
            return null;
        made.Initialize();
        made.PreShowStart += screen => ObjectPreShown?.Invoke(screen);
        made.ShowStart += OnObjectShowing;
        made.HideEnd += OnObjectHiding;
        // The compiler cannot relate T2 to T, hence the cast through UIObject; it throws if the
        // screen is not a T.
        instancesDict[typeof(T2)] = (T)(UIObject)made;
        return made;
    }

    public virtual T2? Show<T2>(bool withAnimation) where T2 : UIObject
    {
        var screen = Get<T2>();
        // A screen still playing its hide is in the list too, so it is left alone.
        if (screen is not null && !activeObjects.Contains(screen))
            screen.Show(withAnimation);
        return screen;
    }

    public virtual T2? Hide<T2>(bool withAnimation) where T2 : UIObject
    {
        var screen = TryGet<T2>();
        if (screen is not null && activeObjects.Contains(screen))
            screen.Hide(withAnimation);
        return screen;
    }

    public virtual void HideAll<T2>() where T2 : UIObject
    {
        // Hiding can remove a screen from activeObjects during the loop, so it runs over a copy,
        // latest shown first.
        foreach (var screen in Enumerable.Reverse(activeObjects).ToArray())
            if (screen is T2)
                screen.Hide(false);
    }

    public bool HandlesTypeOf<T2>() where T2 : UIObject => typeof(T).IsAssignableFrom(typeof(T2));

    public virtual bool OnBackButton() => false;

    public void OnUpdate()
    {
        // Indexing with a fresh Count tolerates a step that shows or hides screens, where foreach
        // would throw.
        for (var i = 0; i < activeObjects.Count; i++)
            activeObjects[i].OnUpdateStep();
    }

    public void OnAfterUpdate()
    {
        for (var i = 0; i < activeObjects.Count; i++)
            activeObjects[i].OnAfterUpdateStep();
    }

    void OnObjectShowing(UIObject screen)
    {
        activeObjects.Add(screen);
        ObjectShown?.Invoke(screen);
    }

    void OnObjectHiding(UIObject screen)
    {
        activeObjects.Remove(screen);
        ObjectHidden?.Invoke(screen);
    }
}
