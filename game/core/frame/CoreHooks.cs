using Gridora.Engine;

namespace Gridora.Core;

/// <summary>What the core needs before there is any scene.</summary>
public static class CoreHooks
{
    /// <summary>Call it once, before the engine begins.</summary>
    public static void Register() => App.BeforeFirstScene(MainThreadDispatcher.Initialize);
}
