using System.Globalization;
using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>Information about this machine and this installation.</summary>
public static class Device
{
    static readonly Lazy<string> model = new(() => FirstLine("/sys/class/dmi/id/product_name") ?? "Desktop");
    static readonly Lazy<string> processor = new(FindProcessor);
    static string? id;

    static Device() => Statics.OnReset(() =>
    {
        id = null;
        MemoryLow = null;
        AppId = AppName = "app";
        VersionName = "1.0.0";
        VersionNumber = 1;
        PlatformLevel = 30;
        ReducedMotion = false;
    });

    /// <summary>The application identifier.</summary>
    public static string AppId { get; set; } = "app";

    /// <summary>The name shown to the player.</summary>
    public static string AppName { get; set; } = "app";

    public static string VersionName { get; set; } = "1.0.0";

    /// <summary>The sequential version number, starting at 1.</summary>
    public static int VersionNumber { get; set => field = Math.Max(1, value); } = 1;

    /// <summary>Servers, rules and campaigns only support phones, so the game always reports itself as one.</summary>
    public static string Platform => "Android";

    /// <summary>The API level reported for <see cref="Platform"/>.</summary>
    public static int PlatformLevel { get; set; } = 30;

    /// <summary>Raised when memory is low; anything that can be reloaded should be released.</summary>
    public static Action? MemoryLow { get; set; }

    /// <summary>The system's reduced-motion setting. When true, things fade instead of sliding, shaking or flying.</summary>
    public static bool ReducedMotion { get; set; }

    public static string Model => model.Value;

    public static string Name => Environment.MachineName;

    public static string System => RuntimeInformation.OSDescription;

    public static string Processor => processor.Value;

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>Total memory available to the process, in bytes.</summary>
    public static long Memory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;

    /// <summary>The process's working set, in bytes.</summary>
    public static long MemoryInUse => Environment.WorkingSet;

    /// <summary>The player's two-letter language code, such as "en".</summary>
    public static string Language => Culture.TwoLetterISOLanguageName;

    /// <summary>The player's two-letter country code, such as "US".</summary>
    public static string Region => new RegionInfo(Culture.Name).TwoLetterISORegionName;

    /// <summary>The short date pattern of the player's culture.</summary>
    public static string ShortDateForm => Culture.DateTimeFormat.ShortDatePattern;

    /// <summary>The system-wide and per-user font folders; some may not exist.</summary>
    public static IReadOnlyList<string> FontFolders => OperatingSystem.IsMacOS()
        ? ["/System/Library/Fonts", "/Library/Fonts", Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
        : OperatingSystem.IsWindows()
            ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
            : ["/usr/share/fonts", "/usr/local/share/fonts", Files.UserFolder("fonts")];

    /// <summary>The local time zone's offset from UTC.</summary>
    public static TimeSpan UtcOffset => TimeSpan.FromMinutes(Math.Round((WallClock.Now - WallClock.UtcNow).TotalMinutes));

    /// <summary>A random id for this installation, generated once and stored.</summary>
    public static string Id => id ??= ReadId();

    /// <summary>Falls back to en-US when the system culture has no region (it is unset, or its language has no known country).</summary>
    static CultureInfo Culture => CultureInfo.CreateSpecificCulture(CultureInfo.CurrentCulture.Name) is { Name.Length: > 0 } own
        ? own
        : CultureInfo.GetCultureInfo("en-US");

    static string ReadId()
    {
        var place = Path.Combine(Files.Data, "device-id");
        if (Files.ReadText(place) is { Length: > 0 } known)
            return known;
        var made = Guid.NewGuid().ToString();
        Files.WriteText(place, made);
        return made;
    }

    static string FindProcessor()
    {
        const string Key = "model name";
        var line = File.Exists("/proc/cpuinfo") ? File.ReadLines("/proc/cpuinfo").FirstOrDefault(l => l.StartsWith(Key)) : null;
        return line?[(line.IndexOf(':') + 1)..].Trim() ?? RuntimeInformation.ProcessArchitecture.ToString();
    }

    static string? FirstLine(string file) => Files.ReadText(file)?.Split('\n')[0].Trim() is { Length: > 0 } line ? line : null;
}
