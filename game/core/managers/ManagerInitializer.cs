using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Runs a manager's initialization calls, which the scene configures, after those of the managers that it depends on.</summary>
public sealed class ManagerInitializer : Component
{
    static readonly List<ManagerInitializer> managers = [];

    static ManagerInitializer() => Statics.OnReset(managers.Clear);

    public BaseManager? target;

    /// <summary>Classes of managers whose initializers must have run first.</summary>
    public List<Type> dependencies = [];

    public CallList initialize = new();

    bool hasStarted;

    public event Action? OnInitialized;

    public bool IsInitialized { get; set; }

    protected override void OnEnabled()
    {
        if (IsInitialized)
            return;
        managers.Add(this);
        CheckDependencies();
        foreach (var initializer in managers.ToArray())
            initializer.CheckDependencies();
    }

    protected override void OnDestroyed() => managers.RemoveAll(i => i == this);

    public void CheckDependencies()
    {
        // An initialization call may enable further initializers, which re-enters this method.
        if (IsInitialized || hasStarted)
            return;
        var needed = dependencies.ConvertAll(Find);
        if (needed.TrueForAll(i => i is { IsInitialized: true }))
        {
            hasStarted = true;
            initialize.Invoke();
            IsInitialized = true;
            OnInitialized?.Invoke();
            return;
        }

        foreach (var initializer in needed)
            if (initializer is not null)
            {
                initializer.OnInitialized -= CheckDependencies;
                initializer.OnInitialized += CheckDependencies;
            }
    }

    static ManagerInitializer? Find(Type manager) => managers.Find(i => manager.IsInstanceOfType(i.target));
}
