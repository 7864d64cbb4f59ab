/*
 * Drives a bundle manager against a running server and compares the callbacks it raises, joined
 * into one string in the order they came. The inherited constructor has already published the
 * bundles and waited for the manifest, so a test starts with an idle manager and an empty event
 * list. Work empties that list, so an expected string covers only what happened since the last
 * Work or Restart. Tests that alter the served bundles publish first and then restart or
 * synchronise, because a running manager does not notice new files by itself.
 */
using Gridora.Bundles;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Bundles;

public sealed class BundleManagerTest : BundleTest
{
    [Fact]
    public void A_dependency_comes_before_its_dependant_and_leaves_with_it()
    {
        // Only top is asked for. Base comes along as its dependency, so it is downloaded first but
        // raises no "loaded" event and stays undeclared, which is why the filter for unmanaged
        // dependencies finds it.
        Request("top");
        Assert.Equal("downloaded base, downloaded top, loaded top", Work());
        Assert.Equal(["top", "base"], Manager.GetInRamBundles());
        Assert.Equal(["base"], Manager.GetFilteredBundles(BundleStateFilter.All, BundleDeclarationFilter.Unmanaged | BundleDeclarationFilter.Dependency));

        Manager.RequestUnloadBundle("top", Manager);
        // No step has run since the request, so the data is already withheld while the unloading
        // itself still stands at 0.
        Assert.Equal((null, 0), (Manager.GetBundleLoadedData("top"), Manager.GetUnloadProgress("top")));
        Assert.Equal("released top, released base", Work());
        Assert.Equal(1, Manager.GetUnloadProgress("top", "base"));

        Manager.RequestClearBundle("top", clearAllDependentBundle: false);
        // Base goes with top although the flag is false. The one file left in the cache is the one
        // named after the category.
        Assert.Equal("cleared top, cleared base", Work());
        Assert.Equal([Cached(Category)], Directory.GetFiles(Cached()));
    }

    [Fact]
    public void A_dependency_cycle_loads_and_clears()
    {
        // Base now needs top and top needs base. The expected order is the same as without the
        // cycle.
        Publish(bundles => bundles["base"].Dependencies.Add("top"));
        Restart();
        Request("top");
        Assert.Equal("downloaded base, downloaded top, loaded top", Work());
        Manager.RequestClearBundle("top", clearAllDependentBundle: true);
        // Finishing is the check here: RunUntil fails the test if the manager is still busy after
        // 30 seconds of engine time.
        Work();
    }

    [Fact]
    public void Downloads_go_by_priority_and_then_by_the_time_of_the_request()
    {
        // The pause lets all three requests pile up, so the order is decided among them and not by
        // which one came first to an idle queue.
        Manager.SetPause(true);
        Manager.DeclareBundles(["a", "b", "base"], managed: true);
        foreach (var name in new[] { "b", "a", "base" })
        {
            Manager.SetBundleAsDownloadable(name, true);
            // A step between the requests keeps them from falling into the same frame.
            Host.Step();
        }

        // Base was requested last but comes first through its High layer. The other two follow in
        // the order of their requests, b before a, although a is also named in this list, behind
        // an unknown name.
        Manager.SetBundlesPriority(["base", "unknown", "a"], PriorityLayer.High);
        Assert.Equal(PriorityLayer.High, Manager.GetMaxPriorityLayer());
        Manager.SetPause(false);
        Assert.Equal("downloaded base, downloaded b, downloaded a", Work());
    }

    /// <summary>
    /// Each row promotes a priority of Standard with grade 5. High with -1 raises the layer and
    /// keeps the 5, and High with 7 raises both. High with 3 would lower the grade and Low with 9
    /// the layer, so both are refused as a whole and Standard with 5 remains.
    /// </summary>
    [Theory]
    [InlineData(PriorityLayer.High, -1, PriorityLayer.High, 5)]
    [InlineData(PriorityLayer.High, 7, PriorityLayer.High, 7)]
    [InlineData(PriorityLayer.High, 3, PriorityLayer.Standard, 5)]
    [InlineData(PriorityLayer.Low, 9, PriorityLayer.Standard, 5)]
    public void A_promotion_lowers_neither_layer_nor_grade(PriorityLayer layer, int grade, PriorityLayer expectedLayer, int expectedGrade) =>
        Assert.Equal(new(expectedLayer, expectedGrade), new BundlePriority(PriorityLayer.Standard, 5).Set(new(layer, grade), promoteOnly: true));

    [Fact]
    public void An_unmanaged_bundle_is_handed_out_and_loaded_again_once_it_is_declared_managed()
    {
        // The name is declared with white space around it and found as "a" from here on, so it is
        // trimmed on the way in.
        Manager.DeclareBundle(" a\t", managed: false);
        // A name given twice and a name missing from the manifest must not keep the routine
        // waiting for ever.
        var waiting = Manager.StartRoutine(Manager.RequestAndWaitForLoadBundles(["a", "a", "unknown"], Manager, canTriggerDownloadIfNeeded: true));
        RunUntil(() => !waiting.IsRunning());
        Assert.NotNull(Manager.GetUnmanagedBundleReference("a")!.Load<Sprite>("a"));
        Manager.DeclareBundle("a", managed: true);
        // RunUntil does not clear the events, so this string spans both phases: the download and
        // load for the routine, then the second load caused by the managed declaration.
        Assert.Equal("downloaded a, loaded a, loaded a", Work());
        Assert.Single(Manager.GetManagedBundleContentLoadedData("a")!);
    }

    [Fact]
    public void A_scene_bundle_reports_its_scenes()
    {
        // Bundle a keeps the picture that Publish gives it, yet only the scene file is expected in
        // the list below.
        Publish(bundles => bundles["a"].AddFile("stadium.scene", []));
        // With both automatic behaviours on, declaring the bundle is enough to have it downloaded
        // and loaded.
        Restart(new(AutoDownload: true, AutoLoad: true));
        Manager.DeclareBundle("a", managed: true);
        Work();
        Assert.Equal(["stadium.scene"], Manager.GetSceneBundleLoadedData("a"));
    }

    [Fact]
    public void A_withdrawn_request_aborts_the_load_and_a_new_one_aborts_the_unload()
    {
        Request("a", "b");
        // Stops in the middle of the load of a. Withdrawing the request at this point must leave
        // neither a "loaded a" nor a "released a" behind, while b carries on.
        RunUntil(() => Manager.GetElementsData()[0].LoadingState == LoadingState.Loading);
        Manager.RequestUnloadBundle("a", Manager);
        Assert.Equal("downloaded a, downloaded b, loaded b", Work());

        Request("a");
        // Drops the events of the new load, so that the last string starts with the unloading.
        Work();
        Manager.RequestUnloadAllBundles(Manager);
        // The second unload waits for the pause between two unloads.
        RunUntil(() => Manager.GetElementsData()[1].LoadingState == LoadingState.Unloading);
        // The request arrives while b is being unloaded, so b is still reported as released and
        // then loaded again.
        Request("b");
        Assert.Equal("released a, released b, loaded b", Work());
    }

    /// <summary>
    /// The two flags tell whether top and base are gone after the release alone, and after unloads
    /// on demand are enabled once. A budget of 1 is exceeded at once, so the bundles go
    /// immediately; int.MaxValue is not exceeded, so even the demand leaves them in memory.
    /// </summary>
    [Theory]
    [InlineData(UnloadingCriteria.Never, 0, false, false)]
    [InlineData(UnloadingCriteria.OnDemand, 0, false, true)]
    [InlineData(UnloadingCriteria.IfExceedMemoryBudget, int.MaxValue, false, false)]
    [InlineData(UnloadingCriteria.IfExceedMemoryBudget, 1, true, true)]
    public void Released_bundles_are_freed_by_the_criteria_or_when_memory_is_low(UnloadingCriteria criteria, int budget, bool atOnce, bool onDemand)
    {
        Manager.ConfigureDefaultBehaviours(new(RamHandlingCriteria: new(criteria, budget)));
        Request("top");
        Work();
        Manager.RequestForcedUnloadAllBundles();
        Work();
        Assert.Equal(atOnce, Manager.GetUnloadProgress("top", "base") == 1);
        Manager.EnableUnloadsOnDemandOnce();
        Work();
        Assert.Equal(onDemand, Manager.GetUnloadProgress("top", "base") == 1);
        // No step follows, so low memory has to free the bundles before the call returns, whatever
        // the criteria say.
        Host.LowMemory();
        Assert.Equal(1, Manager.GetUnloadProgress("top", "base"));
    }

    [Fact]
    public void A_refresh_fetches_a_changed_bundle_and_can_reload_it()
    {
        Request("a", "b");
        Work();
        Publish(bundles => bundles["a"].AddPicture("new", new Plain(SKColors.Blue), 1, 1));
        // The manager keeps running, so it must find the change through these calls. Two in a row
        // still give one download and one load of a, and the unchanged b raises no event.
        VXAssetBundlesControl.SynchRemoteAssetBundles();
        VXAssetBundlesControl.SynchRemoteAssetBundlesForCategory(Category, cleanInUseBundles: true);
        Assert.Equal("downloaded a, loaded a", Work());
        Assert.Equal(2, Manager.GetManagedBundleContentLoadedData("a")!.Count);
    }

    [Fact]
    public void A_shipped_copy_is_used_only_while_it_is_current()
    {
        var shipped = Directory.CreateDirectory(Path.Combine(Files.Shipped, "AssetBundles", Category));
        try
        {
            // The copies are taken before b is published anew, so the shipped a matches the
            // manifest and the shipped b is out of date.
            foreach (var file in Directory.GetFiles(Served()))
                File.Copy(file, Path.Combine(shipped.FullName, Path.GetFileName(file)), true);
            Publish(bundles => bundles["b"].AddPicture("new", new Plain(SKColors.Blue), 1, 1));
            // With the server refusing a, its load can only succeed from the shipped copy, which
            // is still reported as "downloaded". The two pictures in b show that it came from the
            // server.
            Fail("NotFound&prefix=a");
            Restart();
            Request("a", "b");
            Assert.Equal("downloaded a, loaded a, downloaded b, loaded b", Work());
            Assert.Equal(2, Manager.GetManagedBundleContentLoadedData("b")!.Count);
        }
        finally
        {
            // Runs after a failed assertion too, so that later tests do not find shipped copies of
            // this category.
            shipped.Delete(true);
        }
    }

    [Fact]
    public void Waiting_downloads_start_by_importance_and_then_newest_first()
    {
        var managers = Enumerable.Range(0, 4).Select(i =>
        {
            Publish(category: $"c{i}");
            return AddManager($"c{i}", new(AutoDownload: true));
        }).ToList();
        // Work watches only the main manager, so the four extra ones are waited for here, before
        // the limit changes.
        RunUntil(() => managers.TrueForAll(manager => !manager.IsWorking()));
        // Even with a limit of 0 the first manager to ask gets its download, and the others queue
        // behind it. Manager 1 is next by importance, then 3 before 2 because it asked later,
        // hence 0, 1, 3, 2.
        VXAssetBundlesConfigurationData.SimultaneousDownloads = 0;
        managers[1].ImportanceLevel = 1;
        managers.ForEach(manager => manager.DeclareBundle("a", managed: true));
        List<int> order = [];
        RunUntil(() =>
        {
            // The condition is polled many times, and each poll appends the managers whose bundle
            // has newly reached the cache. Except drops those already noted, so every index keeps
            // the place of its first sighting.
            order.AddRange([.. Enumerable.Range(0, 4).Where(i => managers[i].IsBundleInCache("a")).Except(order)]);
            return order.Count == 4;
        });
        Assert.Equal([0, 1, 3, 2], order);
    }

    [Fact]
    public void A_pause_holds_back_the_report_of_a_running_download()
    {
        Request("a");
        // Steps without moving the clock, so that the download is under way before the pause.
        Host.Step(0);
        VXAssetBundlesControl.PauseAllAssetBundleManagers(true);
        var until = Time.Now + 1;
        // RunUntil lets background work finish between steps, so the transfer may complete during
        // this second; only its report has to wait.
        RunUntil(() => Time.Now > until);
        Assert.Empty(Events);
        VXAssetBundlesControl.PauseAllAssetBundleManagers(false);
        Assert.Equal("downloaded a, loaded a", Work());
    }
}
