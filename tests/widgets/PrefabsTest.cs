/*
 * Checks the Prefabs pool, which hands out instances of templates by name and takes them back
 * after their lifetime. The constructor registers the entries before any frame runs; Host then
 * drives both the gradual filling and the lifetimes. Tests fetch instances through static methods,
 * which reach the pool made here.
 */
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Ui;

namespace Gridora.Tests.Widgets;

public class PrefabsTest : EngineTest
{
    /// <summary>
    /// The templates are static, so all tests of the class share them, while the pool is new for
    /// each test.
    /// </summary>
    static readonly Template spark = Template.Of("FX_spark", node => node.Child("Light"));
    static readonly Template flash = Template.Of("FX_flash", node => node.Child("Light"));

    readonly Prefabs pool;

    /// <summary>
    /// FX_spark is registered twice on purpose: its instances expire after 2 s, so the first entry
    /// counts and the one with 100 s is ignored.
    /// </summary>
    public PrefabsTest() => pool = Node.Make("Prefabs").Add<Prefabs>(p => p.Prefs.AddRange(
    [
        new Pref { go = spark, Lifetime = 2, PrePoolAmount = 9, DynamicPoolAmount = 9 },
        new Pref { go = flash, IsCached = false },
        new Pref { go = spark, Lifetime = 100 },
    ]));

    /// <summary>
    /// Counts the idle instances, which are the inactive ones among the cached; those in use stay
    /// in that list.
    /// </summary>
    int Ready => pool.CachedPrefs(pool.PrefsMap["FX_spark"])!.Count(n => !n.ActiveSelf);

    [Fact]
    public void The_pool_creates_two_instances_per_frame_and_refills_after_use()
    {
        Host.Step();
        Assert.Equal(2, Ready);
        // At two per frame, five frames could make ten, but filling stops at the pool amount of 9.
        Host.Steps(4);
        Assert.Equal(9, Ready);
        Prefabs.AddInstance("FX_spark", new(1, 2, 0));
        Assert.Equal(8, Ready);
        Host.Steps(3);
        Assert.Equal(9, Ready);
        // Nine idle plus the one in use.
        Assert.Equal(10, pool.GetTotalCachedPrefsCount());
    }

    [Fact]
    public void An_instance_returns_to_the_pool_after_its_lifetime_and_is_reused()
    {
        Host.Steps(10);
        var copy = Prefabs.AddInstance("FX_spark", new(1, 2, 0), 1.5f)!;
        Assert.Equal(1, copy.Rect.World.X, 1e-3f);
        Assert.Equal(1.5f, copy.Rect.Scale.X);
        // The lifetime of 2 s is bracketed: still active at 1.9 s, returned by 2.1 s.
        Host.Steps(19, 0.1f);
        Assert.True(copy.Active);
        Host.Steps(2, 0.1f);
        Assert.False(copy.Active);
        var parent = Node.Make("parent");
        // The returned instance is handed out again first. It is then in use, so the next call
        // gets another one, placed under the given parent.
        Assert.Equal(copy, Prefabs.AddInstance("FX_spark", default));
        Assert.Equal(parent, Prefabs.AddInstance("FX_spark", default, parent: parent)!.Parent);
    }

    [Fact]
    public void Clearing_returns_cached_instances_to_the_pool_and_destroys_the_rest()
    {
        // No frame has run, so nothing is pooled yet and instances are made on demand. Their
        // number runs on across templates, hence _1 and _2.
        var (kept, gone) = (Prefabs.AddInstance("FX_spark", default)!, Prefabs.AddInstance("FX_flash", default)!);
        Assert.Equal(("FX_spark_1", "FX_flash_2"), (kept.Name, gone.Name));
        Prefabs.ClearPrefs();
        Assert.Equal((true, false, false), (kept.Alive(), kept.Active, gone.Alive()));
        Assert.Null(Prefabs.AddInstance("no such effect", default));
    }
}
