using System.ComponentModel;
using System.Diagnostics;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// Local notifications, shown by the system even while the game is minimised and no frame runs. They are stored in a file: one that falls
/// due while the game is not running or the machine sleeps is not shown late, but can still be looked up.
/// </summary>
public static class Reminders
{
    const string Service = "org.freedesktop.Notifications";

    /// <summary>Timers stand still while the machine sleeps, so the clock is checked this often.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);

    /// <summary>What fell due earlier, while the machine slept, is no longer news.</summary>
    static readonly TimeSpan longestDelay = TimeSpan.FromMinutes(5);

    static readonly Lock gate = new();
    static readonly Timer timer = new(_ => ShowDue());
    static readonly HashSet<int> waiting = [];
    static Dictionary<int, Reminder>? all;

    static Reminders() => Statics.OnReset(() =>
    {
        lock (gate)
        {
            all = null;
            waiting.Clear();
            SetTimer();
        }

        Show = ShowBySystem;
    });

    /// <summary>Displays a reminder. Called on a background thread.</summary>
    public static Action<Reminder> Show { get; set; } = ShowBySystem;

    static string FilePath => Path.Combine(Files.Data, "reminders.json");

    public static void Schedule(params IEnumerable<Reminder> reminders)
    {
        lock (gate)
        {
            var kept = Load();
            foreach (var reminder in reminders)
            {
                kept[reminder.Id] = reminder;
                waiting.Add(reminder.Id);
            }

            Save();
        }
    }

    /// <summary>Cancels all pending reminders.</summary>
    public static void CancelAll()
    {
        lock (gate)
        {
            var kept = Load();
            if (waiting.Count == 0)
                return;
            foreach (var id in waiting)
                kept.Remove(id);
            waiting.Clear();
            Save();
        }
    }

    /// <summary>Finds a shown or pending reminder, for example the one that the game was opened from.</summary>
    public static Reminder? Find(int id)
    {
        lock (gate)
            return Load().GetValueOrDefault(id);
    }

    /// <summary>Shows the reminders that are due. Called automatically by a timer.</summary>
    public static void ShowDue()
    {
        Reminder[] due;
        lock (gate)
        {
            waiting.RemoveWhere(id => all![id].Due < WallClock.UtcNow - longestDelay);
            due = [.. waiting.Select(id => all![id]).Where(r => r.Due <= WallClock.UtcNow).OrderBy(r => r.Due)];
            waiting.ExceptWith(due.Select(r => r.Id));
            foreach (var reminder in due)
                all![reminder.Id] = reminder with { IsShown = true };
            if (due.Length > 0)
                Save();
            else
                SetTimer();
        }

        foreach (var reminder in due)
            Guarded.Run(() => Show(reminder), "reminder");
    }

    internal static void WriteToLog(Reminder reminder) => Log.Info($"Reminder: {reminder.Title}: {reminder.Text}");

    static Dictionary<int, Reminder> Load()
    {
        if (all is not null)
            return all;
        all = [];
        if (Files.Read(FilePath) is { } bytes)
        {
            try
            {
                all = JsonSerializer.Deserialize<Reminder[]>(bytes)!.ToDictionary(r => r.Id);
            }
            catch (Exception e) when (e is JsonException or ArgumentException)
            {
                Files.SetAside(FilePath);
            }
        }

        waiting.UnionWith(all.Values.Where(r => r.Due > WallClock.UtcNow).Select(r => r.Id));
        SetTimer();
        return all;
    }

    static void Save()
    {
        Files.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(all!.Values));
        SetTimer();
    }

    static void SetTimer()
    {
        var wait = waiting.Count == 0 ? Timeout.InfiniteTimeSpan : waiting.Min(id => all![id].Due) - WallClock.UtcNow;
        timer.Change(waiting.Count == 0 ? wait : TimeSpan.FromTicks(Math.Clamp(wait.Ticks, 0, longestWait.Ticks)), Timeout.InfiniteTimeSpan);
    }

    static void ShowBySystem(Reminder reminder)
    {
        // Most servers read the text as markup, but not the title.
        var text = reminder.Text.Replace("&", "&amp;").Replace("<", "&lt;");
        // Not every desktop installs notify-send, and a system without systemd has no busctl.
        if (!TryRun("busctl", "--user", "--quiet", "call", "--", Service, "/org/freedesktop/Notifications", Service, "Notify",
                "susssasa{sv}i", Device.AppName, "0", "", reminder.Title, text, "0", "0", "-1")
            && !TryRun("notify-send", "--app-name", Device.AppName, "--", reminder.Title, text))
            WriteToLog(reminder);
    }

    static bool TryRun(string program, params string[] arguments)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
            process.WaitForExit();
            return process.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            // It is not installed.
            return false;
        }
    }
}
