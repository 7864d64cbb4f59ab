using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Device information. The game was designed for phones, so on a desktop these values emulate a phone with no other apps
/// installed.
/// </summary>
public static class Utils
{
    public static GeneralUtils General { get; } = new();

    public static AndroidUtils Android { get; } = new();

    public static AppLinksUtils AppLinks { get; private set; } = new();

    public static IosUtils Ios { get; } = new();

    public static WhatsappUtils Whatsapp { get; } = new();

    public static NativeAlertViewUtils NativeAlertView { get; private set; } = new();

    public static FacebookMessengerUtils FacebookMessenger { get; } = new();

    static Utils() => Statics.OnReset(() => (AppLinks, NativeAlertView) = (new(), new()));
}

public sealed class GeneralUtils
{
    /// <summary>The version number, starting at 1.</summary>
    public int ClientVersion => Device.VersionNumber;

    public string VersionString => Device.VersionName;

    /// <summary>The id of this installation.</summary>
    public string UserId => Device.Id;

    public string LocaleLanguage => Device.Language;

    /// <summary>Seconds since the program started, including pauses and the machine's sleep.</summary>
    public float NativeRealtimeSinceStartup => Time.SinceStart;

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

/// <summary>The deep link that launched the game.</summary>
public sealed class AppLinksUtils
{
    /// <summary>Null if there is no link or it has been handled.</summary>
    public string? AppLinkReward { get; set; }

    /// <summary>Marks the link as handled, so that it is not reported again.</summary>
    public void InvalidateAppLinkReward() => AppLinkReward = null;
}
