using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// A singleton component. It is found in the scenes or created on first access, and survives scene changes. Any thread may access
/// it; the look-up and creation run on the main thread.
/// </summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>, new()
{
    static T? instance;
    static bool applicationIsQuitting;

    static SingletonBehaviour() => Statics.OnReset(() =>
    {
        instance = null;
        applicationIsQuitting = false;
    });

    /// <summary>Null after the instance has been destroyed.</summary>
    public static T? Instance
    {
        get
        {
            if (applicationIsQuitting)
            {
                Log.Warning($"{typeof(T).Name} was destroyed when the application quit and will not be recreated");
                return null;
            }

            if (instance is null)
                MainThreadDispatcher.InvokeAndWait(FindOrCreate);
            return instance;
        }
    }

    protected override void OnCreated()
    {
        if (instance is null)
            Register((T)this);
        else if (instance != this)
        {
            Log.Error($"There should never be more than one {typeof(T).Name}: the one on {Node.Path} is removed");
            Destroy();
        }
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            applicationIsQuitting = true;
    }

    static void FindOrCreate()
    {
        if (instance is not null)
            return;
        if (World.Find<T>(withInactive: true) is { } found)
            Register(found);
        else if (App.IsRunning)
            SingletonRoot.Object.Add<T>();
        else
            Log.Error($"{typeof(T).Name} can only be created while the application is running");
    }

    static void Register(T found)
    {
        instance = found;
        World.Keep(found.Node);
    }
}

/// <summary>The node that holds the singletons created on demand.</summary>
public static class SingletonRoot
{
    static Node? rootObject;

    static SingletonRoot() => Statics.OnReset(() => rootObject = null);

    public static Node Object
    {
        get
        {
            if (!rootObject.Alive())
            {
                rootObject = Node.Make("Singletons");
                World.Keep(rootObject);
            }

            return rootObject;
        }
    }
}
