/*
 * Checks how a category's address is put together from the build settings, how a download manager
 * renews its cache, and when the server's packer writes a category again. The first two set the
 * build configuration through UseBasePath before they ask for anything. The packer test works
 * directly on the folder the inherited server serves from, then loads the result through the game.
 */
using Gridora.Bundles;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Bundles;

public sealed class ContentManagerTest : BundleTest
{
    sealed class ContentManager : BundlesDownloadManager;

    /// <summary>
    /// The edition is the day of the month, so it is the same at any hour and changes overnight.
    /// The bundle is named after it too, such as "day2", and IsFilled reveals whether the packer
    /// asked for content.
    /// </summary>
    sealed class DatedSource : BundleSource
    {
        public override string Category => "test";

        public override string Edition(DateTimeOffset now) => $"{now.Day}";

        public bool IsFilled { get; set; }

        public override void Fill(BundleBuilder bundles, DateTimeOffset now)
        {
            IsFilled = true;
            bundles[$"day{now.Day}"].AddPicture("p", new Plain(SKColors.Red), 1, 1);
        }
    }

    static void UseBasePath(string path) => BuildConfigurationHandling.Setup(
        [
            new(ConfigID.AssetBundlePath, new PredefinableString("live", path, BuildConfigurationPredefinedSet.LIVE)),
            new(ConfigID.AssetBundlePostFix, new PredefinableString("live", "v1", BuildConfigurationPredefinedSet.LIVE)),
        ],
        BuildConfigurationPredefinedSet.LIVE);

    /// <summary>
    /// A stored postfix replaces the configured "v1", an empty one does not. An underscore in front
    /// of the suffix is not doubled. With $PATH the address points into the program's folder and
    /// leaves the postfix out.
    /// </summary>
    [Theory]
    [InlineData("B", "", "season", "B/v1/Android_season")]
    [InlineData("B", "stored", "_season", "B/stored/Android_season")]
    [InlineData("$PATHart", "stored", "season", "file://PROGRAMart/Android_season")]
    public void The_address_of_a_category_follows_the_build_settings(string basePath, string storedPostfix, string suffix, string expected)
    {
        UseBasePath(basePath);
        Preferences.SetText("LastRequestedPostfix", storedPostfix);
        Assert.Equal(expected.Replace("PROGRAM", AppContext.BaseDirectory), BundlesDownloadManager.GetBundlePath(suffix));
    }

    [Fact]
    public void A_renewal_waits_for_the_manifest_and_deletes_the_named_bundles_with_their_dependants()
    {
        Publish(category: "Android_art");
        UseBasePath(Address + "/bundles");
        var art = Node.Make("art").Add<ContentManager>(created => (created.identifierName, created.defaultBehaviours) = ("art", new(AutoDownload: true)));
        art.OnBundlesRenewEnded += () => Events.Add("renewed");
        art.InitializeManifest();
        art.DeclareBundles(["a", "b", "top"], managed: true);
        // Sent before the manifest has had a step to arrive, so the renewal has to wait for it.
        art.OnUpdateBundlesServerRequest(["a"]);
        RunUntil(() => !art.IsWorking());
        // Work watches the main manager, which is idle, and so only drains the events; none may
        // say "renewed" yet.
        Assert.Equal((100, ""), (art.GetDownloadsProgress(), Work()));

        art.OnUpdateBundlesServerRequest(["base"]);
        RunUntil(() => Events.Contains("renewed") && !art.IsWorking());
        // Only b is left: a was named by the first request, base by the second, and top depends on
        // base.
        Assert.Equal(["b"], art.GetCachedBundles());
    }

    [Fact]
    public void A_category_is_packed_again_only_for_a_new_edition_or_version_or_after_damage()
    {
        var day = new DateTimeOffset(2026, 3, 1, 0, 0, 0, TimeSpan.Zero);
        bool Packs(string version, DateTimeOffset now)
        {
            // Source and packer are new each time, so what was packed before can only be known
            // from the folder itself.
            var source = new DatedSource();
            new BundlePacker([source], version).Pack(Served(), now);
            return source.IsFilled;
        }

        // Version 1 is packed first, and five hours later the edition is still the same, so
        // nothing happens. Version 2 on the same day and the next day's edition each cause a new
        // packing.
        Assert.Equal([true, false, true, true], new[] { Packs("1", day), Packs("1", day.AddHours(5)), Packs("2", day), Packs("2", day.AddDays(1)) });
        // Cuts the bundle to its first 50 bytes. Version and edition still match, so only the
        // damage can cause the next packing.
        File.WriteAllBytes(Served("day2"), File.ReadAllBytes(Served("day2"))[..50]);
        Assert.True(Packs("2", day.AddDays(1)));
        Restart();
        Request("day2");
        Assert.Equal("downloaded day2, loaded day2", Work());
    }
}
