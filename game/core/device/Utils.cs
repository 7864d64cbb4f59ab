using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// What the game asks of the device it runs on. It was made for phones, and on a desktop it is still told that it runs
/// on one; so these answers are those of a phone without any other app.
/// </summary>
public static class Utils
{
    public static GeneralUtils General { get; } = new();

    public static AndroidUtils Android { get; } = new();

    public static AppLinksUtils AppLinks { get; private set; } = new();

    static Utils() => Statics.OnReset(() => AppLinks = new AppLinksUtils());
}

public sealed class GeneralUtils
{
    /// <summary>Counts the versions of the game, from 1.</summary>
    public int ClientVersion => Device.VersionNumber;

    public string VersionString => Device.VersionName;

    /// <summary>The id of this installation.</summary>
    public string UserId => Device.Id;

    public string LocaleLanguage => Device.Language;

    /// <summary>Seconds since the program began, also through pauses.</summary>
    public float NativeRealtimeSinceStartup => Time.Real;

    public string BundleIdentifier => Device.AppId;

    public bool IsDevelopmentBuild => false;

    public bool HasAnyDevelopmentDefine => false;

    public bool IsAppInstalled(string package) => false;
}

public sealed class AndroidUtils
{
    public int ApiLevel => Device.PlatformLevel;

    public bool HasFocus => ApplicationEvents.Instance is not { HasFocus: false };
}

/// <summary>The address that the game was opened with.</summary>
public sealed class AppLinksUtils
{
    /// <summary>Nothing when there is none, or when it was used.</summary>
    public string? AppLinkReward { get; set; }

    /// <summary>The address was used: it is not reported again.</summary>
    public void InvalidateAppLinkReward() => AppLinkReward = null;
}
