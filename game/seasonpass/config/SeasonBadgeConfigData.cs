namespace Gridora.SeasonPass;

/// <summary>A season's badge, as configured. <paramref name="Package"/> names the bundle with its picture.</summary>
public sealed record SeasonBadgeConfigData(string Id, string Package, string TitleId);
