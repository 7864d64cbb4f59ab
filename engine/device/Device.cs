using System.Globalization;
using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>Facts about this machine and this copy of the game.</summary>
public static class Device
{
    static readonly Lazy<string> model = new(() => FirstLine("/sys/class/dmi/id/product_name") ?? "Desktop");
    static readonly Lazy<string> processor = new(FindProcessor);
    static string? id;

    static Device() => Statics.OnReset(() =>
    {
        id = null;
        MemoryLow = null;
        AppId = "app";
        VersionName = "1.0.0";
        VersionNumber = 1;
        ReducedMotion = false;
    });

    /// <summary>The program's own name among all programs.</summary>
    public static string AppId { get; set; } = "app";

    public static string VersionName { get; set; } = "1.0.0";

    /// <summary>Counts the versions, from 1.</summary>
    public static int VersionNumber { get; set => field = Math.Max(1, value); } = 1;

    /// <summary>Servers, rules and campaigns know phones only. So the game presents itself as one, everywhere.</summary>
    public static string Platform => "Android";

    /// <summary>The version of that platform.</summary>
    public static int PlatformLevel => 30;

    /// <summary>Raised when memory runs short and all that can be loaded again should go.</summary>
    public static Action? MemoryLow { get; set; }

    /// <summary>The player has asked the system for less movement: what would slide, shake or fly only fades then.</summary>
    public static bool ReducedMotion { get; set; }

    public static string Model => model.Value;

    public static string Name => Environment.MachineName;

    public static string System => RuntimeInformation.OSDescription;

    public static string Processor => processor.Value;

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>Bytes of memory that the game may use at all.</summary>
    public static long Memory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;

    /// <summary>Bytes that it uses now.</summary>
    public static long MemoryInUse => Environment.WorkingSet;

    /// <summary>The player's language in two letters, such as "en".</summary>
    public static string Language => Culture.TwoLetterISOLanguageName;

    /// <summary>The player's country in two letters, such as "US".</summary>
    public static string Region => new RegionInfo(Culture.Name).TwoLetterISORegionName;

    /// <summary>How that country writes a short date.</summary>
    public static string ShortDateForm => Culture.DateTimeFormat.ShortDatePattern;

    /// <summary>Where this system keeps fonts for all programs and for the user's own; some may not be there.</summary>
    public static IReadOnlyList<string> FontFolders => OperatingSystem.IsMacOS()
        ? ["/System/Library/Fonts", "/Library/Fonts", Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
        : OperatingSystem.IsWindows()
            ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
            : ["/usr/share/fonts", "/usr/local/share/fonts", Files.UserFolder("fonts")];

    /// <summary>How far the player's clock is ahead of UTC.</summary>
    public static TimeSpan UtcOffset => TimeSpan.FromMinutes(Math.Round((WallClock.Now - WallClock.UtcNow).TotalMinutes));

    /// <summary>A random name of this installation, made once and kept.</summary>
    public static string Id => id ??= ReadId();

    /// <summary>Without a language, or in one that no country is known for, the system's culture belongs to none.</summary>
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
