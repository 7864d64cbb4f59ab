namespace Gridora.Config;

/// <summary>Names a downloaded file, such as an avatar by its user's id.</summary>
public sealed record FileIdentifier(string Id, string FilePath);
