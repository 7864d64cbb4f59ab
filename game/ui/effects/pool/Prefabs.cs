using System.Collections;
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// An object pool for short-lived effects. It creates only a few instances per frame to avoid stalls, and takes each instance back
/// automatically when its lifetime ends.
/// </summary>
public sealed class Prefabs : Component
{
    static Prefabs? instance;
    static int m_UsedPrefs;

    static Prefabs() => Statics.OnReset(() => (instance, m_UsedPrefs) = (null, 0));

    /// <summary>The initial templates. If two have the same name, the first wins.</summary>
    public List<Pref> Prefs = [];

    public string LogPrefix = "<color=cyan>[PREFABS]</color> ";

    /// <summary>The limit on instances created in advance per frame, across all templates.</summary>
    public int MaxInstantiateCallsPerFrame = 2;

    public int DefaultPrePoolAmountPerPrefab = 9;
    public int DefaultDynamicPoolAmountPerPrefab = 9;

    readonly Dictionary<string, Pref> prefsMap = [];
    readonly Dictionary<string, List<Node>> prefsCache = [];

    /// <summary>Maps every live instance to its template.</summary>
    readonly Dictionary<Node, Pref> allObjects = [];

    int madeInFrame;
    int lastFrame;

    /// <summary>The pool. If it is not initialized yet, it is looked up in the scene.</summary>
    public static Prefabs? Instance
    {
        get
        {
            if (instance is null)
                World.Find<Prefabs>(withInactive: true)?.Initialize();
            return instance;
        }
    }

    public static bool IsInit => instance is not null;

    public IReadOnlyDictionary<string, Pref> PrefsMap => prefsMap;

    public IReadOnlyDictionary<string, List<Node>> PrefsCache => prefsCache;

    public IReadOnlyCollection<Node> AllObjects => allObjects.Keys;

    /// <summary>Spawns an instance at a world position. A lifetime of 0 uses the template's default.</summary>
    public static Node? AddInstance(string name, Vector3 position, float scaleCoeff = 1, float lifetime = 0, Node? parent = null) =>
        Instance is { } pool && pool.prefsMap.TryGetValue(name, out var pref)
            ? pool.Spawn(pref, position, scaleCoeff, lifetime > 0 ? lifetime : pref.Lifetime, parent)
            : null;

    /// <summary>Spawns an instance of a template, registering the template first if needed.</summary>
    public static Node? AddInstance(Template go, Vector3 position, float scaleCoeff, float lifetime, bool isCached, Node? parent)
    {
        if (Instance is not { } pool)
            return null;
        pool.prefsMap.TryAdd(go.Name, new Pref
        {
            go = go,
            IsCached = isCached,
            Lifetime = lifetime,
            PrePoolAmount = pool.DefaultPrePoolAmountPerPrefab,
            DynamicPoolAmount = pool.DefaultDynamicPoolAmountPerPrefab,
        });
        return AddInstance(go.Name, position, scaleCoeff, lifetime, parent);
    }

    /// <summary>Adds a node to a template's free instances.</summary>
    public static void AddToCache(Node? node, string name)
    {
        if (Instance is { } pool && node.Alive() && pool.prefsMap.TryGetValue(name, out var pref))
            pool.Store(node, pref);
    }

    /// <summary>Deactivates or destroys all active instances.</summary>
    public static void ClearPrefs()
    {
        foreach (var (node, pref) in Instance?.allObjects.ToArray() ?? [])
            if (!node.Alive() || !node.Active)
                continue;
            else if (pref.IsCached)
                node.SetActive(false);
            else
                node.Destroy();
    }

    public static void Log(string message) => Engine.Log.Info(Prefixed(message));

    public static void LogWarning(string message) => Engine.Log.Warning(Prefixed(message));

    public static void LogError(string message) => Engine.Log.Error(Prefixed(message));

    public IReadOnlyCollection<Pref> GetPrefs() => prefsMap.Values;

    public int GetTotalPrefsCount() => prefsMap.Count;

    public int GetTotalCachedPrefsCount() => prefsCache.Values.Sum(c => c.Count);

    public IReadOnlyList<Node>? CachedPrefs(Pref pref) => prefsCache.GetValueOrDefault(pref.go?.Name ?? "");

    protected override void OnCreated() => Initialize();

    protected override void OnStarted() => StartRoutine(PrepareAll());

    static string Prefixed(string message) => (instance?.LogPrefix ?? "[PREFABS] ") + message;

    void Initialize()
    {
        if (instance is not null)
            return;
        instance = this;
        foreach (var pref in Prefs)
            if (pref.go is { } template)
                prefsMap.TryAdd(template.Name, pref);
        Prefs.Clear();
    }

    IEnumerator PrepareAll()
    {
        foreach (var pref in prefsMap.Values.ToArray())
            yield return Prepare(pref, pref.PrePoolAmount);
    }

    IEnumerator Prepare(Pref pref, int count)
    {
        for (var i = 0; i < count; i++)
        {
            while (lastFrame == Time.Frame && madeInFrame >= MaxInstantiateCallsPerFrame)
                yield return null;
            madeInFrame = lastFrame == Time.Frame ? madeInFrame + 1 : 1;
            lastFrame = Time.Frame;
            Store(pref.go!.Copy(), pref);
        }
    }

    /// <summary>Refills the pool to <see cref="Pref.DynamicPoolAmount"/> free instances after a spawn.</summary>
    IEnumerator Refill(Pref pref)
    {
        pref.IsFillingUp = true;
        yield return null;
        pref.IsFillingUp = false;
        yield return Prepare(pref, pref.DynamicPoolAmount - PoolOf(pref).Count(n => !n.ActiveSelf));
    }

    List<Node> PoolOf(Pref pref)
    {
        if (!prefsCache.TryGetValue(pref.go!.Name, out var stock))
            prefsCache[pref.go.Name] = stock = [];
        stock.RemoveAll(n => !n.Alive());
        return stock;
    }

    void Store(Node node, Pref pref)
    {
        node.SetActive(false);
        var stock = PoolOf(pref);
        if (!stock.Contains(node))
            stock.Add(node);
        allObjects[node] = pref;
    }

    Node Spawn(Pref pref, Vector3 position, float scale, float lifetime, Node? parent)
    {
        var node = pref.IsCached ? TakeFree(pref, parent) : pref.go!.Copy();
        if (pref.IsCached && node.Parent != parent)
            node.SetParent(parent, keepPlace: true);
        node.Rect.World = position;
        node.Rect.Scale = new Vector3(scale);
        if (pref.IsCached)
            node.GetOrAdd<DeactiveAfter>().Init(lifetime);
        else
            node.Destroy(lifetime);
        node.SetActive(true);
        node.Name = $"{pref.go!.Name}_{++m_UsedPrefs}";
        foreach (var gone in allObjects.Keys.Where(n => !n.Alive()).ToArray())
            allObjects.Remove(gone);
        allObjects[node] = pref;
        // Uncached templates never use the pool, so they need no refill.
        if (pref is { IsCached: true, IsFillingUp: false, DynamicPoolAmount: > 0 } && IsOn)
            StartRoutine(Refill(pref));
        return node;
    }

    /// <summary>Prefers a free instance that already has the right parent, which avoids reparenting.</summary>
    Node TakeFree(Pref pref, Node? parent)
    {
        var stock = PoolOf(pref);
        if ((stock.Find(n => !n.ActiveSelf && n.Parent == parent) ?? stock.Find(n => !n.ActiveSelf)) is { } free)
            return free;
        var made = pref.go!.Copy();
        stock.Add(made);
        return made;
    }
}
