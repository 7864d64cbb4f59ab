/*
 * Tests how the bundle manager copes with faults of the server, the cache and the disk. A test
 * usually sets a fault with Fail, requests bundles and compares the events that Work returns, in
 * their order, and often the files left in the cache. A fault stays on until the next Fail, and
 * Restart begins anew with the cache as it was left.
 */
using Gridora.Bundles;
using Gridora.Engine;

namespace Gridora.Tests.Bundles;

public sealed class BundleFaultsTest : BundleTest
{
    [Theory]
    [InlineData("NotFound")]
    [InlineData("Truncate")]
    public void A_missing_or_damaged_download_is_given_up_until_it_is_requested_again(string fault)
    {
        // The fault hits only names that begin with base, yet top is given up too because it
        // depends on base.
        Fail(fault + "&prefix=base");
        Request("top");
        Assert.Equal("gave up base, gave up top, failed top", Work());
        Assert.Equal([Cached(Category)], Directory.GetFiles(Cached()));
        Fail("None");
        Request("top");
        Assert.Equal("downloaded base, downloaded top, loaded top", Work());
    }

    [Fact]
    public void A_download_with_the_wrong_hash_is_not_cached()
    {
        // The server now sends the bytes of b under the name a, while the manifest still has the
        // old hash of a.
        File.Copy(Served("b"), Served("a"), true);
        Request("a");
        Assert.Equal(("gave up a, failed a", false), (Work(), File.Exists(Cached("a"))));
    }

    [Fact]
    public void Server_errors_are_retried_every_two_seconds_and_let_other_bundles_pass()
    {
        Fail("Error&prefix=a");
        Request("a", "b");
        // The failing bundle goes first, so b can only arrive if a does not block the queue while
        // it waits.
        Manager.SetBundlePriority("a", PriorityLayer.High);
        var errors = Manager.GetElementsData()[0].StoringErrors;
        RunUntil(() => errors.ErrorPoints == 4);
        // Two more error points at one every two seconds make about 4 s, and the range leaves some
        // room for the length of a step.
        var since = Time.Now;
        RunUntil(() => errors.ErrorPoints == 6);
        Assert.InRange(Time.Now - since, 3.9f, 4.5f);
        Fail("None");
        Assert.Equal("downloaded b, loaded b, downloaded a, loaded a", Work());
    }

    [Fact]
    public void When_the_server_hangs_the_cached_bundles_load_and_the_others_wait_for_a_refresh()
    {
        Request("a");
        Work();
        Fail("Hang");
        Restart(wait: false);
        Request("a", "b");
        // As at every start, when the configuration has been read.
        VXAssetBundlesControl.SynchRemoteAssetBundles();
        // This is 12.5 s of game time, enough for b to be given up.
        Host.Steps(50, 0.25f);
        Assert.Equal("loaded a, gave up b, failed b", Work());
        Fail("None");
        // The refresh alone brings b back, with no second request.
        VXAssetBundlesControl.SynchRemoteAssetBundles(onlyIfLocalBundlesAreLoadedForOfflineMode: true);
        Assert.Equal("downloaded b, loaded b", Work());
    }

    [Fact]
    public void Without_offline_mode_the_stored_manifest_is_not_used()
    {
        // With the server failing, only a stored manifest could make the manager ready.
        Fail("Error");
        VXAssetBundlesControl.DisableOfflineMode();
        VXAssetBundlesControl.SynchRemoteAssetBundles();
        RunUntil(() => Manager.GetCurrentPriorityLayer() == PriorityLayer.Low);
        Assert.False(Manager.IsReady());
    }

    /// <summary>
    /// A damaged bundle is cleared and downloaded again, while a damaged record (a.cache) only
    /// leads to a new download. The last two rows leave the bundle usable. The count of three files
    /// also shows that the stray a.manifest_tmp has been removed.
    /// </summary>
    [Theory]
    [InlineData("a", "PK", "cleared a, downloaded a, loaded a")]
    [InlineData("a.cache", "0123456789abcdef", "downloaded a, loaded a")]
    [InlineData("a.cache", "00000000000000000000000000000000\n5", "downloaded a, loaded a")]
    [InlineData("a.cache", "0123456789abcdef0123456789abcdef\n5\n", "downloaded a, loaded a")]
    [InlineData("a.manifest_tmp", "", "loaded a")]
    [InlineData(Category, "", "loaded a")]
    public void A_damaged_cache_repairs_itself(string file, string content, string expected)
    {
        Request("a");
        Work();
        File.WriteAllText(Cached(file), content);
        Restart();
        Request("a");
        Assert.Equal((expected, 3), (Work(), Directory.GetFiles(Cached()).Length));
    }

    [Theory]
    [InlineData(true, "loaded a")]
    [InlineData(false, "downloaded a, loaded a")]
    public void A_current_file_without_a_record_is_used_without_the_server(bool restart, string expected)
    {
        File.Copy(Served("a"), Cached("a"));
        File.Copy(Served("a.manifest"), Cached("a.manifest"));
        // The server refuses a, so the file has to come from the cache, even where the events say
        // "downloaded".
        Fail("NotFound&prefix=a");
        if (restart)
            Restart();
        Request("a");
        Assert.Equal(expected, Work());
    }

    [Fact]
    public void A_bundle_that_never_loads_is_fetched_three_more_times_and_then_given_up()
    {
        // The bundle holds nothing but an empty text file, so it downloads well but does not load.
        Publish(bundles => bundles["empty"].AddFile("notes.txt", []));
        Restart();
        Request("empty");
        // The first download and three repeats make four in all.
        Assert.Equal("downloaded empty, " + string.Concat(Enumerable.Repeat("cleared empty, downloaded empty, ", 3)) + "failed empty", Work());
    }

    [Fact]
    public void A_name_cannot_lead_out_of_the_cache_or_out_of_the_served_folder()
    {
        var outside = Path.Combine(Files.Data, "precious");
        File.WriteAllText(outside, "mine");
        // The dependency's name climbs out of the cache folder towards the file written above,
        // which must be neither replaced nor cleared.
        Publish(bundles => bundles["a"].Dependencies.Add("../../precious"));
        Restart();
        Request("a");
        Assert.Equal("gave up ../../precious, gave up a, failed a", Work());
        Manager.RequestClearAllBundles();
        Assert.Equal(("", "mine"), (Work(), File.ReadAllText(outside)));

        // The slashes are escaped so that the client does not resolve the dots itself and the
        // server has to refuse the path.
        var call = HttpCall.Get($"{Address}/bundles/v1/{Category}/..%2F..%2Fworld.db").Send();
        RunUntil(() => call.IsDone);
        Assert.Equal(404, call.Status);
    }

    [Fact]
    public void A_full_disk_evicts_the_least_recently_used_bundle_and_else_gives_the_download_up()
    {
        Request("a", "b");
        Work();
        Restart();
        // Makes the last use of a an hour later than that of b, so b is the one to evict.
        Host.Platform.Advance(3600);
        Request("a");
        Work();
        Restart();
        // Space is short only while both files exist, so one eviction is enough and a must
        // survive.
        VXAssetBundlesDiskUtils.FreeSpaceOverride = () => File.Exists(Cached("a")) && File.Exists(Cached("b")) ? 10 : 2_000_000;
        Request("base");
        Assert.Equal(("downloaded base, loaded base", true, false), (Work(), File.Exists(Cached("a")), File.Exists(Cached("b"))));

        // Now no eviction can free any space, so the download has to be given up.
        VXAssetBundlesDiskUtils.FreeSpaceOverride = () => 10;
        Request("b");
        Assert.Equal("gave up b, failed b", Work());
    }

    [Fact]
    public void The_whole_cache_can_be_cleared_only_before_it_is_used()
    {
        Request("a");
        Work();
        // Once a has been loaded, clearing is refused and its file stays. After a restart it
        // succeeds and removes the folder itself.
        Assert.Equal((false, true), (VXAssetBundlesControl.ClearCache(), File.Exists(Cached("a"))));
        Restart();
        Assert.Equal((true, false), (VXAssetBundlesControl.ClearCache(), Directory.Exists(Cached())));
    }
}
