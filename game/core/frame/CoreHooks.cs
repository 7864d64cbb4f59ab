using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Initialization that must run before the first scene.</summary>
public static class CoreHooks
{
    /// <summary>Call it once, before the engine starts.</summary>
    public static void Register() => App.BeforeFirstScene(MainThreadDispatcher.Initialize);
}
