namespace Gridora.Bundles;

/// <summary>A bundle passes if both its cache state and its memory state are included.</summary>
[Flags]
public enum BundleStateFilter
{
    None = 0,
    InCache = 1,
    NotInCache = 2,
    InRam = 4,
    NotInRam = 8,
    NotProcessed = NotInCache | NotInRam,
    All = InCache | InRam | NotProcessed,
}
