/*
 * Fills the gaps in a "client_init" event just before it is validated and sent. OrbiskEvent.Queue
 * calls FillClientInit for that type alone, after the game has set its own values. The remaining
 * methods convert the device's offset, language and platform into the texts that are reported.
 */
using Gridora.Engine;

namespace Gridora.Analytics;

/// <summary>Completes "client_init" with the device's facts. Values that the game has set are kept.</summary>
public static class OrbiskFill
{
    const string ModuleVersion = "1.4.11.0-desktop";

    const string KnownLanguages =
        "af ar eu be bg ca zh cs da nl en et fo fi fr de el he hu is id it ja ko lv lt no pl pt ro ru sr sk sl es sv th tr uk vi";

    public static void FillClientInit(OrbiskEvent clientInit)
    {
        // Values assigned before a failure stay in the event and later ones remain unset. Queue
        // then carries on, so the event is still sent, with warnings for required values that are
        // missing.
        try
        {
            // The right side is evaluated only if the key is unset, so a value from the game also
            // saves the device query. An empty text counts as set.
            clientInit["bundle_id"] ??= Device.AppId;
            clientInit["timezone"] ??= GetTimezoneOffset(Device.UtcOffset);
            clientInit["vendor_id"] ??= Device.AppId;
            clientInit["device_name"] ??= Device.Model;
            clientInit["device_architecture"] ??= Device.Processor;
            clientInit["os_version"] ??= Device.System;
            clientInit["device_language"] ??= GetSystemLanguage(Device.Language);
            clientInit["client_game_version"] ??= Device.VersionName;
            clientInit["device_display_height"] ??= Screen.Pixels.Y;
            clientInit["device_display_width"] ??= Screen.Pixels.X;
            clientInit["device_nr_cores"] ??= Device.ProcessorCount;
            // The shift divides by 1,048,576: 8,589,934,592 becomes 8192.
            clientInit["device_ram"] ??= Device.Memory >> 20;
            clientInit["client_module_version"] ??= ModuleVersion;
            clientInit["platform"] ??= GetPlatform();
            // A desktop has no advertising identifier.
            clientInit["device_id"] ??= "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.Log($"[ERROR] Error filling the ClientInit event: {e.Message}");
        }
    }

    /// <summary>
    /// The format drops the sign, so it is added by hand: minus 3.5 hours gives "GMT-03:30", and
    /// zero gives "GMT+00:00".
    /// </summary>
    public static string GetTimezoneOffset(TimeSpan offset) => $"GMT{(offset < TimeSpan.Zero ? '-' : '+')}{offset:hh\\:mm}";

    /// <summary>
    /// Codes are compared whole and with case: "en" is kept, while "EN" becomes "??".
    /// </summary>
    public static string GetSystemLanguage(string code) => code switch
    {
        "" or "iv" => "--",
        "nb" or "nn" => "no",
        _ => KnownLanguages.Split(' ').Contains(code) ? code : "??",
    };

    public static string GetPlatform() => Device.Platform.ToLowerInvariant();
}
