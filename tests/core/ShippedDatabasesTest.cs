/*
 * Checks that the databases the game ships with can answer its requests for sprites, flags and
 * logos. The constructor registers the output of Features.CreateDatabases before each test, so the
 * static request classes have data to search.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Start;
using SkiaSharp;
using static Gridora.Core.DatabaseRequester;

namespace Gridora.Tests.Core;

public class ShippedDatabasesTest : CoreTest
{
    static readonly string[] products = ["xp", "xp_3", "energy", "gold", "hard_currency", "gift", "attack", "defence", "progression"];

    public ShippedDatabasesTest() => Make<Databases>(d => d.databaseHolder.AddRange(Features.CreateDatabases()));

    [Fact]
    public void Every_sprite_that_the_game_requests_exists()
    {
        Assert.All(products, id => Assert.True(SlotSpriteRequest.TryRequestSpriteByProductId(id, false, out _)));
        Assert.All(products, id => Assert.True(SlotSpriteRequest.TryRequestSpriteByProductId(id, true, out _)));
        // Only the bonus request is not expected to know "xp_3"; the other requests must find it.
        Assert.All(products.Except(["xp_3"]), id => Assert.True(SlotBonusSpriteRequest.TryRequestSpriteByProductId(id, out _)));
        Assert.All(products, id => Assert.True(DivisionRewardSpriteRequest.TryRequestSpriteByProductId(id, out _)));
        // Upper and lower case codes are mixed because both must be found.
        Assert.All(["us", "DE", "en", "ja"], code => Assert.True(FlagRequest.TryGetFlag(code, out _)));
        // Counting distinct pictures makes two logos that share one picture fail the test.
        Assert.Equal(24, TeamLogoRequest.RequestAllLogos().Select(l => l.Picture).Distinct().Count());
        Assert.NotNull(TeamLogoRequest.RequestNoTeamLogo());
    }

    [Fact]
    public void Inline_sprites_resolve_by_name_or_number_and_unknown_ones_are_null()
    {
        InlinePictures.Use();
        Assert.All(["energy", "hard_currency", "pass_points"], name => Assert.NotNull(SpriteSource.ByName(name)));
        // These numbers are drawn, not just looked up, since a lookup succeeds even when the icon
        // behind it is missing.
        Assert.All([0, 1, 5, 12], number => Draw(SpriteSource.ByNumber(number)!.Picture));
        Assert.Null(SpriteSource.ByName("nothing"));
        Assert.Null(SpriteSource.ByNumber(99));
    }

    /// <summary>A missing icon is only detected when it is drawn.</summary>
    static void Draw(Picture picture)
    {
        using var surface = SKSurface.Create(new SKImageInfo(40, 40));
        picture.Draw(surface.Canvas, new SKSize(40, 40));
    }
}
