/*
 * Tests how ids, places and team logos are turned into sprites and prefabs. The constructor fills
 * a Databases component with small databases before each case, and the static request classes then
 * search them, so the names listed there decide every expected result. Sprites are told apart by
 * name and prefabs by reference.
 */
using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;
using static Gridora.Core.DatabaseRequester;

namespace Gridora.Tests.Core;

public class DatabasesTest : CoreTest
{
    static Sprite Named(string name) => new(name, new Plain(SKColors.Red));

    /// <summary>
    /// This sprite sits on an Image in a child of the template and in no sprite database, so the id
    /// "cup" can give "cup's icon" only by way of the prefab.
    /// </summary>
    static readonly Template cup = Template.Of("cup", n => n.Child("art").Add<Image>(i => i.Sprite = Named("cup's icon")));
    static readonly Template cup2 = Template.Of("cup_2", _ => { });
    static readonly Template cup3 = Template.Of("cup_3", _ => { });
    static readonly Template anyCup = Template.Of("any", _ => { });

    static CupsPrefabsDatabase Cups()
    {
        var cups = new CupsPrefabsDatabase { cup, cup2, cup3 };
        cups.defaultPrefab = anyCup;
        return cups;
    }

    /// <summary>
    /// Gaps are part of the setup: there is no flag "fr", no cup "bowl" and no Others asset, and
    /// the tests for missing entries rely on that.
    /// </summary>
    public DatabasesTest() => Make<Databases>(d => d.databaseHolder =
    [
        new FlagsDatabase { Named("us"), Named("de") },
        new SlotSpriteDatabase
        {
            Named("sp_slot_experience_1"), Named("sp_slot_experience_3"), Named("sp_slot_energy_1"), Named("sp_slot_gold"),
            Named("sp_slot_gold_combo"), Named("sp_slot_experience_1_combo"),
        },
        new SlotBonusDatabase { Named("sp_slot_helmet") },
        new DivisionRewardDatabase { Named("sp_slot_star") },
        new TeamLogosDatabase { Named("sp_TeamLogo_00"), Named("sp_TeamLogo_07") },
        Cups(),
        new SettingsDatabase { new GenericSettings { Name = "genericsettings", HistoryChunkSize = 9 } },
    ]);

    [Theory]
    [InlineData("xp", false, "sp_slot_experience_1")]
    [InlineData("xp_3", false, "sp_slot_experience_3")]
    [InlineData("xp_combo", false, "sp_slot_experience_1_combo")]
    [InlineData("energy", false, "sp_slot_energy_1")]
    [InlineData("GOLD", false, "sp_slot_gold")]
    [InlineData("gold", true, "sp_slot_gold_combo")]
    [InlineData("gold_combo", true, "sp_slot_gold_combo")]
    [InlineData("", true, null)]
    public void A_cards_sprite_is_derived_from_its_product_id(string id, bool jackpot, string? name)
    {
        // The returned bool is not needed, since a missing sprite shows as a null name. "gold"
        // gains the combo ending from the jackpot flag, while "gold_combo" with the flag must not
        // gain it twice.
        SlotSpriteRequest.TryRequestSpriteByProductId(id, jackpot, out var sprite);
        Assert.Equal(name, sprite?.Name);
    }

    [Theory]
    [InlineData("helmet", "sp_slot_helmet")]
    [InlineData("sp_slot_gold", "sp_slot_gold")]
    [InlineData("SP_TEAMLOGO_07", "sp_TeamLogo_07")]
    [InlineData("de", "de")]
    [InlineData("cup", "cup's icon")]
    [InlineData("star", "sp_slot_star")]
    [InlineData("fr", null)]
    [InlineData("", null)]
    public void An_id_resolves_to_the_sprite_in_the_first_database_that_has_it(string id, string? name)
    {
        // The result must be true exactly when a sprite is expected.
        Assert.Equal(name is not null, GenericSpriteRequest.TryGetSpriteByID(id, out var sprite));
        Assert.Equal(name, sprite?.Name);
    }

    [Fact]
    public void Missing_entries_fall_back_to_a_default()
    {
        // A failed lookup returns false but still hands out a flag, the default "us".
        Assert.False(FlagRequest.TryGetFlag("fr", out var flag));
        Assert.Equal("us", flag!.Name);
        // Place 2 has its own prefab, cup_2. Places 0 and 4 have none and get cup_3.
        Assert.Equal([cup3, cup2, cup3], new[] { 0, 2, 4 }.Select(place => CupsPrefabsRequest.GetCupGameObject("cup", place)));
        Assert.Same(anyCup, CupsPrefabsRequest.GetCupGameObject("bowl", 1));
        // The number is padded to two digits, so 7 selects sp_TeamLogo_07. Both kinds of team data
        // must lead to the same logo.
        Assert.Equal("sp_TeamLogo_07", TeamLogoRequest.RequestLogo(new Varnu.Teams.TeamLogo { Bg = 7 })!.Name);
        Assert.Equal("sp_TeamLogo_07", TeamLogoRequest.RequestLogo(new Gridora.Teams.TeamData(new() { Logo = new() { Bg = 7 } }))!.Name);
        // A missing team gives no logo at all; the default has to be requested separately.
        Assert.Null(TeamLogoRequest.RequestLogo((Gridora.Teams.TeamData?)null));
        Assert.Equal("sp_TeamLogo_00", TeamLogoRequest.RequestDefaultLogo()!.Name);
    }

    sealed class Others : Asset
    {
        public int Value = 3;
    }

    [Fact]
    public void Settings_that_are_not_shipped_are_created_with_defaults()
    {
        // The 9 comes from the entry in the constructor and shows that a supplied setting is used
        // as it is.
        Assert.Equal(9, Databases.GetSetting<GenericSettings>().HistoryChunkSize);
        // Raises the default 3 to 4 on the created object. Reading 4 afterwards shows that the
        // same object is kept and not created anew.
        Databases.GetSetting<Others>().Value++;
        Assert.Equal(4, Databases.GetSetting<Others>().Value);
        // This component gets no databaseHolder, and a request for a database must still return
        // one.
        Make<Databases>();
        Assert.NotNull(Databases.Get<FlagsDatabase>());
    }
}
