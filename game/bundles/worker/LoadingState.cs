namespace Gridora.Bundles;

public enum LoadingState
{
    Undefined,
    NotLoaded,
    Loading = 3,
    InRam,

    /// <summary>Still in memory, but released: the game must no longer use its contents.</summary>
    WaitForUnloading,
    Unloading,
}
