namespace Gridora.Services;

/// <summary>The settings that the news board starts with. The session duration is in seconds.</summary>
public sealed record NewsfeedSettings(string ApplicationId, bool IsSandbox, bool HasToShowBadge, int MinimumSessionDuration);
