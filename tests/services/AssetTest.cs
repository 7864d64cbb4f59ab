/*
 * Checks that settings survive the way to JSON and back, and that bundles written by BundleBuilder
 * can be opened and loaded again. StadiumSettings is the sample asset for both. The bundle test
 * writes a set of bundles with a manifest, opens art before stadiums, and then follows references
 * within and across them. Unusable input is expected to give null rather than an exception.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using SkiaSharp;

namespace Gridora.Tests.Services;

public enum Weather { Sun, Rain }

/// <summary>
/// Mixes fields, a property, an enum, a list of records, a vector, a colour, a sprite and a
/// reference to its own type, so that one object covers these kinds of value. Seats starts at 5 to
/// show that a value absent from the JSON keeps its default.
/// </summary>
public class StadiumSettings : SettingsAsset
{
    public sealed record Stand(string Name, int Seats);

    public int Seats = 5;
    public Weather Weather { get; set; }
    public List<Stand> Stands = [];
    public Vector2 Middle;
    public SKColor Grass;
    public Sprite? Crest;
    public StadiumSettings? Rival;
}

public sealed class AssetTest : EngineTest
{
    [Fact]
    public void Settings_round_trip_through_JSON()
    {
        var text = new StadiumSettings
        {
            Name = "home", Seats = 7, Weather = Weather.Rain, Stands = [new("north", 3)],
            Middle = new(1, 2.5f), Grass = SKColors.Green,
        }.ToJson();

        var copy = SettingsAsset.FromJson<StadiumSettings>(text)!;
        Assert.Equal(("home", 7, Weather.Rain, new Vector2(1, 2.5f), SKColors.Green), (copy.Name, copy.Seats, copy.Weather, copy.Middle, copy.Grass));
        Assert.Equal([new("north", 3)], copy.Stands);
        Assert.Equal(5, SettingsAsset.FromJson<StadiumSettings>("{}")!.Seats);
    }

    /// <summary>
    /// Covers empty text, a bare null, a wrong type, null for a number, a number too large for int,
    /// a repeated key, an object where a sprite is expected and a colour given by name.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"Seats\":\"many\"}")]
    [InlineData("{\"Seats\":null}")]
    [InlineData("{\"Seats\":1e99}")]
    [InlineData("{\"Seats\":1,\"Seats\":2}")]
    [InlineData("{\"Crest\":{}}")]
    [InlineData("{\"Grass\":\"green\"}")]
    public void Invalid_JSON_gives_null(string text) => Assert.Null(SettingsAsset.FromJson<StadiumSettings>(text));

    [Fact]
    public void A_bundle_loads_assets_that_may_refer_to_each_other()
    {
        var builder = new BundleBuilder();
        var crest = builder["art"].AddPicture("crest", new Plain(SKColors.Red), 3, 2);
        builder["art"].AddFile("broken.png", [1, 2, 3]);
        builder["art"].Dependencies.Add("base");
        // The rival carries just a name. After loading, it must be the asset from second.json,
        // which in turn names First, so the two form a circle.
        builder["stadiums"].AddSettings("Home/First", new StadiumSettings { Rival = new() { Name = "second" }, Crest = crest });
        builder["stadiums"].AddFile("second.json", """{"$type":"StadiumSettings","Rival":"First"}"""u8.ToArray());
        builder["stadiums"].AddFile("wrong.json", """{"$type":"HttpCall"}"""u8.ToArray());
        builder["stadiums"].Dependencies.Add("art");
        var target = Path.Combine(Files.Data, "out", "Android_stadiums");
        builder.Write(target);

        var manifest = Bundle.Open(Path.Combine(target, "Android_stadiums"))!.Load<BundleManifest>("manifest")!;
        // The list includes indirect dependencies: stadiums names art, and art names base.
        Assert.Equal(["art", "base"], manifest.AllDependencies("stadiums"));
        Assert.Contains($"\n    Hash: {manifest.Bundles["art"].Hash}\n", File.ReadAllText(Path.Combine(target, "art.manifest")));
        Assert.Equal(32, manifest.Bundles["art"].Hash.Length);

        var art = Bundle.Open(Path.Combine(target, "art"))!;
        var opening = Bundle.OpenLater(Path.Combine(target, "stadiums"));
        Host.RunReal(() => opening.IsDone);
        var bundle = opening.Result!;
        var loading = bundle.LoadAllLater();
        Host.RunReal(() => loading.IsDone);
        // First and second count. The type named in wrong.json is no settings asset, so that entry
        // is left out.
        Assert.Equal(2, loading.Result!.Count);

        var first = bundle.Load<StadiumSettings>("home/first.asset")!;
        // Names match without regard to case, folder or extension, and repeated loads return the
        // same object.
        Assert.Same(first, bundle.Load<StadiumSettings>("FIRST"));
        Assert.Same(first, first.Rival!.Rival);
        Assert.Same(art.Load<Sprite>("crest"), first.Crest);
        Assert.Null(art.Load<Sprite>("broken"));

        // Unloading stops further loads from the bundle, but a sprite that is already referenced
        // keeps its picture.
        art.Unload();
        Assert.Equal((false, null), (art.IsLoaded, art.Load<Sprite>("crest")));
        Assert.Equal(3, first.Crest!.Picture.OwnSize.Width);
        Assert.Null(Bundle.Open(Path.Combine(target, "art.manifest")));
        Assert.Null(Bundle.Open("missing"));
    }

    [Fact]
    public void A_small_bundle_with_huge_contents_is_refused()
    {
        var builder = new BundleBuilder();
        // 64 << 20 is 67,108,864, so this entry is one byte larger than 64 MiB. It is all zeros,
        // which compress to very little.
        builder["huge"].AddFile("a", new byte[(64 << 20) + 1]);
        builder.Write(Files.Data);
        Assert.Null(Bundle.Open(Path.Combine(Files.Data, "huge")));
    }
}
