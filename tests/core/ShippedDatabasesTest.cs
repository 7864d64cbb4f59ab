using Gridora.Core;
using Gridora.Engine;
using Gridora.Start;
using SkiaSharp;
using static Gridora.Core.DatabaseRequester;

namespace Gridora.Tests.Core;

public class ShippedDatabasesTest : CoreTest
{
    static readonly string[] products = ["xp", "xp_3", "energy", "gold", "hard_currency", "gift", "attack", "defence", "progression"];

    public ShippedDatabasesTest() => Make<Databases>(d => d.databaseHolder.AddRange(ShippedDatabases.Make()));

    [Fact]
    public void Every_picture_that_the_game_asks_for_is_there()
    {
        Assert.All(products, id => Assert.True(SlotSpriteRequest.TryRequestSpriteByProductId(id, false, out _)));
        Assert.All(products, id => Assert.True(SlotSpriteRequest.TryRequestSpriteByProductId(id, true, out _)));
        Assert.All(products.Except(["xp_3"]), id => Assert.True(SlotBonusSpriteRequest.TryRequestSpriteByProductId(id, out _)));
        Assert.All(products, id => Assert.True(DivisionRewardSpriteRequest.TryRequestSpriteByProductId(id, out _)));
        Assert.All(["us", "DE", "en", "ja"], code => Assert.True(FlagRequest.TryGetFlag(code, out _)));
        Assert.Equal(24, TeamLogoRequest.RequestAllLogos().Select(l => l.Picture).Distinct().Count());
        Assert.NotNull(TeamLogoRequest.RequestNoTeamLogo());
    }

    [Fact]
    public void Texts_can_show_goods_and_signs_and_leave_out_what_is_unknown()
    {
        InlinePictures.Use();
        Assert.All(["energy", "hard_currency", "pass_points"], name => Assert.NotNull(SpriteSource.ByName(name)));
        Assert.All([0, 1, 5, 12], number => Draw(SpriteSource.ByNumber(number)!.Picture));
        Assert.Null(SpriteSource.ByName("nothing"));
        Assert.Null(SpriteSource.ByNumber(99));
    }

    /// <summary>An icon that doesn't exist shows when it is drawn.</summary>
    static void Draw(Picture picture)
    {
        using var surface = SKSurface.Create(new SKImageInfo(40, 40));
        picture.Draw(surface.Canvas, new SKSize(40, 40));
    }
}
