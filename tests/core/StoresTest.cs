/*
 * Tests the two stores that keep player data: PlayerPrefWrapper, which writes one JSON file, and
 * PersistenceService, which writes encrypted files per domain, scope and user. Most tests save
 * values, call Restart to shut down and start over on the same data folder, and read the values
 * back. Others damage files, block folders or kill a child process in between. Loading and saving
 * preferences happen in the background, so tests go through Load, Commit or WaitFor before they
 * rely on the result.
 */
using System.Security.Cryptography;
using System.Text;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Services;
using MessagePack;

namespace Gridora.Tests.Core;

public class StoresTest : CoreTest
{
    string Prefs => Path.Combine(Data, "com.corvane.player-data", "shared_prefs", "pp_shared_prefs.json");

    /// <summary>
    /// Path without its last letter: the tests append "s" or "b" to reach the two copies of this
    /// domain's file. The "u" before the name marks the user scope.
    /// </summary>
    string Domain => Path.Combine(Data, "zt1", "offers", "uann");

    static void Load()
    {
        Make<VXAsynchPersistenceInitializer>();
        WaitFor(() => PlayerPrefWrapper.IsInitialized);
    }

    /// <summary>Waits for background work, calling the update that each frame would call.</summary>
    static void WaitFor(Func<bool> test) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            PlayerPrefWrapper.OnUpdate();
            return test();
        },
        TimeSpan.FromSeconds(30)));

    /// <summary>
    /// Saves the preferences and waits for the attempt to end. The callback is set before the save
    /// so that it cannot be missed. It also fires after a failed write, so returning from here does
    /// not prove that the file exists.
    /// </summary>
    static void Commit()
    {
        var saved = false;
        PlayerPrefWrapper.OnSharedDataSaved = () => saved = true;
        PlayerPrefWrapper.SaveSharedData();
        WaitFor(() => saved);
    }

    [Fact]
    public void Settings_of_each_type_survive_a_restart()
    {
        Load();
        PlayerPrefWrapper.SaveSharedInt("int", 7);
        PlayerPrefWrapper.SaveSharedLong("long", long.MaxValue);
        PlayerPrefWrapper.SaveSharedFloat("float", 1.5f);
        PlayerPrefWrapper.SaveSharedFloat("whole", 2);
        PlayerPrefWrapper.SaveSharedString("text", "\"\\\n\u00e9");
        PlayerPrefWrapper.SaveSharedString("gone", "x");
        // Saving null removes the key, so "gone" is absent from the file and a read gives the
        // default.
        PlayerPrefWrapper.SaveSharedString("gone", null);
        Restart();
        Load();

        Assert.Equal((7, 7L, "7"), (PlayerPrefWrapper.GetSharedInt("int"), PlayerPrefWrapper.GetSharedLong("int"), PlayerPrefWrapper.GetSharedString("int")));
        Assert.Equal((1.5f, 2f), (PlayerPrefWrapper.GetSharedFloat("float"), PlayerPrefWrapper.GetSharedFloat("whole")));
        Assert.Equal("\"\\\n\u00e9", PlayerPrefWrapper.GetSharedString("text"));
        Assert.Equal("none", PlayerPrefWrapper.GetSharedString("gone", "none"));
        // long.MaxValue does not fit an int, so the read gives the default of -1 and logs an error
        // instead of cutting the value down.
        Assert.Equal(-1, PlayerPrefWrapper.GetSharedInt("long"));
        ExpectError("Error, return default value");
        // The exact text fixes the key order, the plain 2 for a whole float and the escaping of
        // non-ASCII characters.
        Assert.Equal("{\"int\":7,\"long\":9223372036854775807,\"float\":1.5,\"whole\":2,\"text\":\"\\\"\\\\\\n\\u00e9\"}", File.ReadAllText(Prefs));
    }

    [Fact]
    public void Values_set_before_the_file_is_loaded_override_it()
    {
        Load();
        PlayerPrefWrapper.SaveSharedInt("changed", 1);
        PlayerPrefWrapper.SaveSharedInt("deleted", 1);
        PlayerPrefWrapper.SaveSharedInt("kept", 1);
        Restart();

        // Starts loading without waiting, unlike Load, so that the next calls happen before the
        // stored values are in.
        PlayerPrefWrapper.Initialize();
        PlayerPrefWrapper.SaveSharedInt("changed", 2);
        // Returns false because the stored key is not known yet, but the deletion must still apply
        // once the file is loaded.
        Assert.False(PlayerPrefWrapper.DeleteSharedKeyIfPresent("deleted"));
        PlayerPrefWrapper.SaveSharedData();
        Assert.Equal(-1, PlayerPrefWrapper.GetSharedInt("kept"));
        WaitFor(() => PlayerPrefWrapper.IsInitialized);
        // Shutdown completes the pending save, so the file can be read right after it.
        PlayerPrefWrapper.Shutdown();
        Assert.Equal("{\"changed\":2,\"kept\":1}", File.ReadAllText(Prefs));
    }

    [Fact]
    public void A_failed_write_is_retried_by_the_next_save()
    {
        Load();
        PlayerPrefWrapper.SaveSharedInt("a", 1);
        // A file with the folder's name makes it impossible to create the folder, so the write
        // fails.
        File.WriteAllText(Path.Combine(Data, "com.corvane.player-data"), "a file where the folder belongs");
        Commit();
        Assert.False(File.Exists(Prefs));

        File.Delete(Path.Combine(Data, "com.corvane.player-data"));
        // No value has changed since the failed save, so the store must remember that "a" is still
        // unwritten.
        Commit();
        Assert.Equal("{\"a\":1}", File.ReadAllText(Prefs));
    }

    /// <summary>
    /// Cutting nine bytes breaks the end of the JSON text, and leaves encrypted data that is no
    /// longer a whole number of 16-byte blocks.
    /// </summary>
    static void Truncate(string file) => File.WriteAllBytes(file, File.ReadAllBytes(file)[..^9]);

    [Fact]
    public void A_truncated_file_loses_nothing_and_a_corrupt_one_does_not_block_saving()
    {
        Load();
        PlayerPrefWrapper.SaveSharedString("text", "a long text");
        PersistenceService.Set("key", "a long text", "offers", userId: "ann");
        Restart();

        // Only one copy in each store is cut, so the values have to come from the other. The
        // read-only flag must not prevent that either.
        Truncate(Prefs);
        Truncate(Domain + "b");
        File.SetAttributes(Prefs, FileAttributes.ReadOnly);
        Load();
        Assert.Equal("a long text", PlayerPrefWrapper.GetSharedString("text"));
        Assert.Equal("a long text", PersistenceService.Get<string>("key", "offers", userId: "ann"));
        Restart();

        // Ruins every file in both folders so that no intact copy is left to fall back on.
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(Prefs)!).Concat(Directory.GetFiles(Path.GetDirectoryName(Domain)!)))
        {
            // Clears the read-only flag set above, which could make the write throw.
            File.SetAttributes(file, FileAttributes.Normal);
            File.WriteAllText(file, "ruined");
        }

        Load();
        ExpectError("is lost");
        // The domain's loss is reported separately from that of the preferences, after this read.
        Assert.Null(PersistenceService.Get<string>("key", "offers", userId: "ann"));
        ExpectError("is lost");
        PlayerPrefWrapper.SaveSharedInt("new", 1);
        PersistenceService.Set("new", 1, "offers", userId: "ann");
        Restart();
        Load();
        Assert.Equal((1, 1), (PlayerPrefWrapper.GetSharedInt("new"), PersistenceService.Get<int>("new", "offers", userId: "ann")));
    }

    [Fact]
    public void An_empty_first_copy_does_not_hide_the_second()
    {
        PersistenceService.Set("n", 1, "offers", userId: "ann");
        Restart();
        // A file of zero bytes must count as a damaged copy, not as a domain without values, or
        // the stored 1 would be hidden.
        File.WriteAllBytes(Domain + "b", []);
        Assert.Equal(1, PersistenceService.Get<int>("n", "offers", userId: "ann"));
    }

    /// <summary>
    /// Writes at two moments of shutdown, on quit and on destruction, so the final save has to come
    /// after both.
    /// </summary>
    sealed class LateSaver : Component
    {
        protected override void OnQuit() => PersistenceService.Set("quit", 1);

        protected override void OnDestroyed()
        {
            PersistenceService.Set("destroyed", 2);
            PlayerPrefWrapper.SaveSharedInt("destroyed", 3);
            PlayerPrefWrapper.SaveSharedData();
        }
    }

    [Fact]
    public void Changes_made_while_quitting_are_saved()
    {
        Load();
        // With a period of one day the regular save cannot be what writes the values; only
        // shutdown can.
        PersistenceService.Implementation = new LocalPersistenceService { SyncPeriod = TimeSpan.FromDays(1) };
        Make<LateSaver>();
        Restart();
        Load();
        Assert.Equal((1, 2, 3), (PersistenceService.Get<int>("quit"), PersistenceService.Get<int>("destroyed"), PlayerPrefWrapper.GetSharedInt("destroyed")));
    }

    [Fact]
    public void Commits_reach_the_disk_while_no_frame_runs()
    {
        Load();
        var provider = new AsyncPersistenceProvider();
        // The provider shares its data with PlayerPrefWrapper, and a bool is stored as a number,
        // so true appears as 1 in the file.
        provider.Write("a", true);
        PlayerPrefWrapper.SaveSharedData();
        provider.Write("b", "x");
        PlayerPrefWrapper.SaveSharedData();
        // Waits without calling OnUpdate, unlike WaitFor, so the second save must not depend on a
        // frame to get started.
        Assert.True(SpinWait.SpinUntil(() => BackgroundWork.IsIdle, TimeSpan.FromSeconds(30)));
        Assert.Equal("{\"a\":1,\"b\":\"x\"}", File.ReadAllText(Prefs));

        Assert.True(provider.Read("a", false));
        PlayerPrefWrapper.DeleteAllData();
        Assert.False(provider.Read("a", false));
    }

    [Theory]
    [InlineData(typeof(LocalPersistenceService))]
    [InlineData(typeof(VolatilePersistenceService))]
    public void A_registered_store_keeps_and_lists_its_values(Type type)
    {
        var store = (AbstractPersistenceService)Activator.CreateInstance(type)!;
        // The string "other" is no store; registration has to pick the store out of a mixed list.
        Make<ServicesRegistererBehaviour>(registerer => (registerer.registerOnStart, registerer.services.services) = (true, ["other", store]));
        Host.Step();
        PersistenceService.Set("n", 7L, "offers", userId: "ann");
        PersistenceService.Set("gone", "x", "offers", userId: "ann");
        // Text that cannot be read as an int gives the caller's default.
        Assert.Equal(-1, PersistenceService.Get("gone", "offers", userId: "ann", defaultValue: -1));
        PersistenceService.Set<string>("gone", null, "offers", userId: "ann");
        // Saved for the device, so it must not show up among the domains or user ids checked
        // below.
        PersistenceService.Set("asset", new ActionsGroupSO { Groups = ["a"] }, scope: PersistenceScope.Device);

        Assert.Equal(7, PersistenceService.Get<int>("n", "offers", userId: "ann"));
        Assert.Equal(["a"], PersistenceService.Get<ActionsGroupSO>("asset", scope: PersistenceScope.Device)!.Groups);
        Assert.Equal(["n"], store.GetDomainKeys("offers", PersistenceScope.User, "ann"));
        Assert.Equal(["offers"], PersistenceService.GetDomains(userId: "ann"));
        Assert.Equal(["ann"], store.GetPersistedUserIds());
        // The version is -1 until it is set. The increment returns that old value and stores 0.
        Assert.Equal(-1, store.DataVersion++);
        Assert.Equal(0, store.DataVersion);
    }

    /// <summary>
    /// Runs in the child process until it is killed. It prints a number only after both stores have
    /// written it, so each line the parent reads is a promise that this count is on disk.
    /// </summary>
    static void SaveForever(string folder)
    {
        using var host = new HeadlessHost(before: CoreHooks.Register, data: folder);
        Load();
        for (var i = 1; ; i++)
        {
            PlayerPrefWrapper.SaveSharedInt("count", i);
            // The long text makes each write take longer, so a kill is more likely to hit one. It
            // ends in the count so that the two values can be matched.
            PlayerPrefWrapper.SaveSharedString("text", new string('x', 100_000) + i);
            PersistenceService.Set("count", i, "offers");
            PersistenceService.Set("text", new byte[100_000], "offers");
            Commit();
            ((LocalPersistenceService)PersistenceService.Implementation).SyncPendingChanges();
            Console.WriteLine(i);
        }
    }

    [Fact]
    public void Killing_the_process_at_any_time_loses_no_saved_data()
    {
        // This process opens the child's folder with hosts of its own below, so the one from the
        // base class goes first.
        Host.Dispose();
        for (var round = 0; round < 6; round++)
        {
            using var child = new ChildProcess(SaveForever, Path.Combine(Data, "killed"));
            var saved = 0;
            // Kills later in each round, after at least 1, 5, 9 and so on up to 21 saves, to vary
            // the moment.
            while (saved < 1 + 4 * round)
                saved = int.Parse(child.ReadLine()!);
            child.Kill();

            using var host = new HeadlessHost(before: CoreHooks.Register, data: Path.Combine(Data, "killed"));
            Load();
            var count = PlayerPrefWrapper.GetSharedInt("count");
            // The child may finish another save after the last line that was read, so the count
            // can be higher than `saved` but not lower.
            Assert.InRange(count, saved, int.MaxValue);
            // Both values were saved together, so a text with another number would mean a
            // half-applied save.
            Assert.EndsWith($"x{count}", PlayerPrefWrapper.GetSharedString("text"));
            // This store may write on its own before the preferences do: with 5 in the preferences
            // it can already hold 6, but no more.
            Assert.InRange(PersistenceService.Get<int>("count", "offers"), saved, count + 1);
            Assert.Equal(100_000, PersistenceService.Get<byte[]>("text", "offers")!.Length);
        }

        Assert.Empty(Directory.GetFiles(Data, "*.broken", SearchOption.AllDirectories));
    }

    [Fact]
    public void Values_are_stored_in_encrypted_files_by_domain_and_scope()
    {
        PersistenceService.Set("n", 300, "offers", userId: "ann");
        // Without a domain and user, "_" takes both places, which gives the file "_/u_s" checked
        // below.
        PersistenceService.Set("n", new byte[] { 1, 2 });
        PersistenceService.Set("n", "x", "a/b", PersistenceScope.Device);
        // Pausing has to write pending changes, since the files are read next without a restart.
        Host.Pause();
        Host.Resume();

        var file = File.ReadAllBytes(Domain + "s");
        // Layout of a file: six fixed bytes, 16 bytes of salt, then the encrypted values from byte
        // 22 on.
        Assert.Equal([0x22, 0x02, 0x20, 0x19, 1, 0], file[..6]);
        // The password is the file's relative path without the final letter. Of the 32 derived
        // bytes, the first 16 are the key and the rest the initialization vector, so a renamed or
        // moved file cannot be decrypted.
        var derived = Rfc2898DeriveBytes.Pbkdf2("offers/uann", file[6..22], 1000, HashAlgorithmName.SHA1, 32);
        using var cipher = Aes.Create();
        cipher.Key = derived[..16];
        // A map with one entry: the key "n" and the serialized number 300.
        Assert.Equal([0x81, 0xa1, (byte)'n', 0xc4, 3, 0xcd, 1, 44], cipher.DecryptCbc(file[22..], derived[16..]));
        Assert.True(File.Exists(Path.Combine(Data, "zt1", "_", "u_s")));
        // A slash in the domain becomes a subfolder, and the device scope has "d" with no user
        // name.
        Assert.True(File.Exists(Path.Combine(Data, "zt1", "a", "b", "ds")));

        Assert.Equal(["a/b"], PersistenceService.GetDomains(PersistenceScope.Device));
        Assert.Equal(["offers"], PersistenceService.GetDomains(userId: "ann"));
        Assert.Equal(["_", "ann"], ((LocalPersistenceService)PersistenceService.Implementation).GetPersistedUserIds().Order());
        Assert.Equal(300, PersistenceService.Get<int>("n", "offers", userId: "ann"));
        Assert.Equal("other", PersistenceService.Get("n", "offers", userId: "ann", defaultValue: "other"));
    }

    [Fact]
    public void An_emptied_domain_leaves_no_file()
    {
        PersistenceService.Set("n", 1, "offers", userId: "ann");
        PersistenceService.Set("n", 1, "more", userId: "ann");
        Restart();
        Assert.Equal(["more", "offers"], PersistenceService.GetDomains(userId: "ann").Order());
        // Two ways to empty a domain: removing its last key and deleting it whole. Both must drop
        // it from the list at once and leave neither copy on disk after the restart.
        PersistenceService.Set<string>("n", null, "offers", userId: "ann");
        PersistenceService.DeleteDomain("more", userId: "ann");
        Assert.Empty(PersistenceService.GetDomains(userId: "ann"));
        Restart();
        Assert.Empty(Directory.GetFiles(Path.Combine(Data, "zt1"), "*", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData("../out", "ann")]
    [InlineData("/out", "ann")]
    [InlineData("in\\out", "ann")]
    [InlineData("in", "a/../../../out")]
    public void Domain_and_user_names_cannot_escape_the_folder(string domain, string user)
    {
        // Set and DeleteDomain must not throw for such names, but the value is not kept, so the
        // read below gives the default 7 and not 1.
        PersistenceService.Set("n", 1, domain, userId: user);
        PersistenceService.DeleteDomain(domain, userId: user);
        Assert.Equal(7, PersistenceService.Get("n", domain, userId: user, defaultValue: 7));
        Restart();
        Assert.DoesNotContain(Directory.GetFileSystemEntries(Data, "*", SearchOption.AllDirectories), f => f.Contains("out"));
    }

    [Fact]
    public void Changes_are_saved_automatically_and_a_write_failure_blocks_only_its_own_domain()
    {
        // Saves are due at once and a failed one is retried after a millisecond, which keeps the
        // waits short.
        var store = new LocalPersistenceService { SyncPeriod = TimeSpan.Zero, RetryPeriod = TimeSpan.FromMilliseconds(1) };
        PersistenceService.Implementation = store;
        Directory.CreateDirectory(Path.Combine(Data, "zt1"));
        var obstacle = Path.Combine(Data, "zt1", "a");
        // A file named like domain "a" prevents its folder from being created. Since "a" is set
        // before "z", its failure must not stop the writes that follow.
        File.WriteAllText(obstacle, "");
        store.Set("n", 1, "a", PersistenceScope.Device, null);
        store.Set("n", 1, "z", PersistenceScope.Device, null);
        WaitFor(() => File.Exists(Path.Combine(Data, "zt1", "z", "ds")));
        File.Delete(obstacle);
        // Nothing is set again after the obstacle is gone, so only a retry can create this file.
        WaitFor(() => File.Exists(Path.Combine(obstacle, "ds")));
    }

    [Fact]
    public void A_malicious_domain_file_yields_no_values()
    {
        // Maps that claim four billion entries or are nested extremely deeply.
        byte[][] contents = [[0xdf, 255, 255, 255, 255], [0x81, .. Enumerable.Repeat((byte)0x81, 100_000)], [0x81, 0xa1, (byte)'n', 0x05], []];
        foreach (var (i, content) in contents.Index())
        {
            var path = $"hostile{i}/d";
            var salt = new byte[16];
            // Encrypting with the key that the store itself derives from the path lets decryption
            // succeed, so the parser really meets the bad content.
            var derived = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(path), salt, 1000, HashAlgorithmName.SHA1, 32);
            using var cipher = Aes.Create();
            cipher.Key = derived[..16];
            Files.Write(Path.Combine(Data, "zt1", path + "s"), [0x22, 0x02, 0x20, 0x19, 1, 0, .. salt, .. cipher.EncryptCbc(content, derived[16..])]);
            // Each content gets a domain of its own, so one failure cannot affect the next. The
            // read must give the default and report the loss, not throw or exhaust memory.
            Assert.Equal(7, PersistenceService.Get("n", $"hostile{i}", PersistenceScope.Device, defaultValue: 7));
            ExpectError("is lost");
        }

        PersistenceService.Set("deep", (byte[])[.. MessagePackSerializer.Serialize(1)], "x");
        // The stored bytes do not form a dictionary, so the read gives null instead of throwing.
        Assert.Null(PersistenceService.Get<Dictionary<string, string>>("deep", "x"));
    }
}
