/*
 * Tests how preferences, secrets and plain files survive restarts, killed processes and damaged
 * files. Each case works in its own temporary folder, and starting a HeadlessHost on that folder a
 * second time stands for restarting the game. SaveForever runs in a child process, so that it can
 * be killed in the middle of a write. The storage classes are static, so a host has to be disposed
 * before the next one starts.
 */
using System.Text;
using Gridora.Engine;

namespace Gridora.Tests.Services;

/// <summary>
/// Classes in the same xUnit collection do not run in parallel, which matters because the storage
/// and the log are static.
/// </summary>
[Collection("host")]
public sealed class StorageTest : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("storage-").FullName;

    /// <summary>
    /// The folder goes first, so a failed log check leaves nothing on disk. The check also means
    /// that the damage done on purpose in these tests must not be logged as an error.
    /// </summary>
    public void Dispose()
    {
        Directory.Delete(folder, true);
        Assert.Empty(Log.Errors);
    }

    HeadlessHost Start() => new(data: folder);

    /// <summary>
    /// Prints a number only after saving it, so a reader knows that at least this number is on
    /// disk. The text of 300,000 characters makes each save long enough for a kill to land inside
    /// it.
    /// </summary>
    static void SaveForever(string folder)
    {
        Files.Open(folder, out _);
        for (var i = 1; ; i++)
        {
            Preferences.SetInt("count", i);
            Preferences.SetText("text", new string('x', 300_000) + i);
            Secrets.Set("token", $"{i}");
            Preferences.Save();
            Console.WriteLine(i);
        }
    }

    [Fact]
    public void Killing_the_process_at_any_time_loses_no_saved_data()
    {
        // The child counts from 1 in each round and is killed after at least 3, 7, 11 and so on up
        // to 31 saves, so the kills hit different moments.
        for (var round = 0; round < 8; round++)
        {
            using var child = new ChildProcess(SaveForever, folder);
            var saved = 0;
            while (saved < 3 + 4 * round)
                saved = int.Parse(child.ReadLine()!);
            // While the child lives it holds the folder, so opening it here must fail. This has to
            // be checked before the kill.
            Assert.False(Files.Open(folder, out var problem));
            Assert.Contains("in use", problem);
            child.Kill();

            using var host = Start();
            var count = Preferences.GetInt("count");
            // The child keeps saving after the line was read, so the count may be higher than the
            // printed number but not lower.
            Assert.InRange(count, saved, int.MaxValue);
            // Count and text belong to the same save and must match. The x in front keeps a count
            // of 2 from matching a text that ends in 12.
            Assert.EndsWith($"x{count}", Preferences.GetText("text"));
            // The token is set before the preferences are saved, so a kill between the two leaves
            // it one ahead.
            Assert.InRange(int.Parse(Secrets.Get("token")!), count, count + 1);
        }

        Assert.Empty(Directory.GetFiles(folder, "*.broken"));
    }

    [Fact]
    public async Task A_start_waits_for_the_data_folder_of_a_game_that_is_closing()
    {
        using var closing = new ChildProcess(SaveForever, folder);
        // The first line proves that the child has opened the folder; without it, the test could
        // open the folder first.
        closing.ReadLine();
        // The kill runs on another thread, because Files.Open blocks this one until the folder is
        // free.
        var end = Task.Delay(200).ContinueWith(_ => closing.Kill(), TaskScheduler.Default);
        Assert.True(Files.Open(folder, out _, wait: TimeSpan.FromMinutes(1)));
        await end;
        // This test opened the folder without a host, so there is no host to dispose and the
        // static state is reset by hand.
        Statics.Reset();
    }

    [Fact]
    public void Preferences_of_each_type_are_saved_on_pause_and_on_quit()
    {
        using (var host = Start())
        {
            Preferences.SetInt("int", int.MinValue);
            Preferences.SetFloat("float", 0.1f);
            // The text holds a quote, a letter outside ASCII and half of a surrogate pair. The
            // half has no valid encoding, so only the part before it is compared later.
            Preferences.SetText("text", "a\"ü\ud800\n");
            Preferences.SetInt("gone", 1);
            host.Pause();
            // The file is read while the host still runs, which shows that the pause saved it. The
            // deletion that follows can only be saved by the quit.
            Assert.Contains("gone", File.ReadAllText(Path.Combine(folder, "preferences.json")));
            host.Resume();
            Preferences.Delete("gone");
        }

        using (Start())
        {
            Assert.Equal((int.MinValue, 0.1f), (Preferences.GetInt("int"), Preferences.GetFloat("float")));
            Assert.StartsWith("a\"ü", Preferences.GetText("text"));
            Assert.False(Preferences.Has("gone"));
            // The default is returned for a missing key and also for a key that holds another
            // type.
            Assert.Equal((7, 7), (Preferences.GetInt("gone", 7), Preferences.GetInt("text", 7)));
        }
    }

    /// <summary>
    /// One intact pair of data and key is enough, even if one is the main file and the other a
    /// copy. If both data files or both key files are damaged, the secrets are lost and four files
    /// are set aside, although only two were damaged.
    /// </summary>
    [Theory]
    [InlineData("preferences.json")]
    [InlineData("secrets")]
    [InlineData("secrets.key")]
    [InlineData("secrets.copy secrets.key")]
    [InlineData("secrets secrets.copy", 4)]
    [InlineData("secrets.key secrets.key.copy", 4)]
    public void A_corrupt_file_is_renamed_and_later_writes_succeed(string name, int? setAsideIfLost = null)
    {
        using (Start())
        {
            Preferences.SetInt("old", 1);
            Secrets.Set("old", "1");
        }

        var files = name.Split(' ').Select(each => Path.Combine(folder, each)).ToList();
        // Cutting off the last three bytes imitates a file that was not written to its end.
        files.ForEach(file => File.WriteAllBytes(file, File.ReadAllBytes(file)[..^3]));
        using (Start())
        {
            Assert.Equal(name == "preferences.json", Preferences.GetInt("old") == 0);
            Assert.Equal(setAsideIfLost is null ? ("1", false) : (null, true), (Secrets.Get("old"), Secrets.IsUnreadable));
            Preferences.SetInt("new", 2);
            Assert.True(Secrets.Set("new", "2"));
        }

        using (Start())
            Assert.Equal((2, "2"), (Preferences.GetInt("new"), Secrets.Get("new")));
        Assert.Equal(setAsideIfLost ?? files.Count, Directory.GetFiles(folder, "*.broken").Length);
    }

    [Fact]
    public void A_new_data_folder_is_private_and_missing_copies_of_the_secrets_are_restored()
    {
        var data = Path.Combine(folder, "new");
        using (new HeadlessHost(data: data))
            Secrets.Set("token", "1");
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(data));

        // The first round deletes the copies and the second the main files. The second can only
        // succeed if the start in the first round wrote the copies anew.
        foreach (var suffix in (string[])[".copy", ""])
        {
            File.Delete(Path.Combine(data, "secrets" + suffix));
            File.Delete(Path.Combine(data, "secrets.key" + suffix));
            using (new HeadlessHost(data: data))
                Assert.Equal("1", Secrets.Get("token"));
        }
    }

    [Fact]
    public void Secrets_are_encrypted_and_readable_only_by_their_owner()
    {
        using (Start())
        {
            Assert.True(Secrets.Set("token", "open sesame"));
            Assert.True(Secrets.Set("gone", "x") && Secrets.Delete("gone"));
        }

        // The pattern also matches the key and the copies. Latin1 turns each byte into one
        // character, so the search covers the whole file.
        foreach (var file in Directory.GetFiles(folder, "secrets*"))
        {
            Assert.DoesNotContain("sesame", Encoding.Latin1.GetString(File.ReadAllBytes(file)));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }

        using (Start())
            Assert.Equal(("open sesame", null), (Secrets.Get("token"), Secrets.Get("gone")));
    }

    [Fact]
    public void File_errors_are_returned_instead_of_thrown()
    {
        using var host = Start();
        var file = Path.Combine(folder, "file");
        Assert.True(Files.WriteText(file, "old"));
        // A path below a regular file cannot exist, so each operation on it fails on every
        // platform.
        var below = Path.Combine(file, "below");
        Assert.Equal((false, null, false), (Files.WriteText(below, "x"), Files.ReadText(below), Files.Move(below, file)));
        Directory.CreateDirectory(Path.Combine(folder, "taken"));
        Assert.False(Files.WriteText(Path.Combine(folder, "taken"), "x"));
        // Deleting something that does not exist counts as success. The failed move must have left
        // the target's old text in place.
        Assert.True(Files.Delete(below));
        Assert.Equal("old", Files.ReadText(file));
        Assert.InRange(Files.FreeSpace, 1, long.MaxValue);
        Assert.Empty(Directory.GetFiles(folder, "*.part*"));
    }

    /// <summary>
    /// Dots are refused only when they make up a whole part, so "b..c" and ".d" pass. A colon is
    /// refused after a single letter, as in a drive name, but allowed in "summer:2026". A trailing
    /// slash is refused too.
    /// </summary>
    [Theory]
    [InlineData("a", true)]
    [InlineData("a/b..c/.d", true)]
    [InlineData("summer:2026", true)]
    [InlineData("", false)]
    [InlineData(null, false)]
    [InlineData("..", false)]
    [InlineData("a/../../b", false)]
    [InlineData("a/./b", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("//server/share", false)]
    [InlineData("a/", false)]
    [InlineData("..\\a", false)]
    [InlineData("C:a", false)]
    [InlineData("c:/a", false)]
    [InlineData("a\0b", false)]
    public void A_name_cannot_escape_its_folder(string? name, bool safe) =>
        Assert.Equal(safe ? $"{folder}/{name}" : null, SafePath.Join(folder, name));
}
