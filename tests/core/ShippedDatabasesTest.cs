using Gridora.Core;
using Gridora.Start;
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
}
