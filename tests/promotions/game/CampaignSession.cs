/*
 * Plays one campaign from its first popup to its purchase limit in a running game. Options writes
 * the campaign file into a temporary folder and points the host at it; Play then buys once from
 * the popup and once from the banner. Both displays share one action with a limit of two, so the
 * counter has to carry over from one to the other. The checkpoints mark the popup, the banner and
 * the state after the limit.
 */
using Gridora.Promotions;
using Gridora.Tests.Session;
using Gridora.Tests.Shop;

namespace Gridora.Tests.Promotions;

/// <summary>A campaign that uses everything that its file can ask for.</summary>
public sealed class CampaignSession : SessionScript
{
    /// <summary>
    /// SetsData must win over the visuals: the popup's own title and the banner's "offer_show" and
    /// "unknown" values are there to be replaced. IsEnabled nests two conditions, a text equal to
    /// "en" and then a time within one UTC day, and falls back to false if either fails. Discount
    /// starts as true and turns false for a number from 0 to 1. Changing a value here usually means
    /// changing an assertion in Play.
    /// </summary>
    const string Campaign = """
        {
          "Offers": {
            "Refill": {
              "IsAuto": true,
              "DisplayConfigs": [
                {"Type": {"LayoutType": 0}, "AssetPath": "Offers/RefillPopup.layout", "SetsData": {"title": "offer_gold_wordmark"}},
                {"Type": {"LayoutType": 80}, "AssetPath": "Offers/RefillBanner.layout",
                 "SetsData": {"title": "offer_welcome_title", "text": "offer_gold_sale_text", "product": "offer_energy", "action": "buy"}}
              ],
              "ActionConfigs": [{"ActionId": "buy", "MethodName": "Purchase", "Parameter": "offer_energy", "ActionLimit": 2}],
              "DataAccessDictionary": {"IsEnabled": {"PropertyName": "IsEnabled", "RootNode": {
                "MethodId": 110, "Value": false, "Entries": [{
                  "UserPropertyInfo": {"$type": "String", "Expected": "en"}, "MethodId": 40, "Value": false,
                  "Entries": [{"UserPropertyInfo": {"$type": "DateTime", "StartDate": 1773446400, "EndDate": 1773532799}, "Value": true}]
                }]
              }}}
            }
          },
          "Visuals": {
            "Offers/RefillPopup.layout": {
              "Layout": "Popup", "Title": "offer_energy_wordmark", "Sky": ["#0B1240", "#2A3FA8", "#7FD4FF"], "EndsWithFinal": true,
              "TextByLanguage": {"en": "Two refills for each player", "es": "Dos recargas por jugador"},
              "Items": [{
                "ActionId": "buy", "PurchaseId": "offer_energy", "CostsGold": true, "Goods": ["energy"],
                "ShowsPurchase": true, "Tint": "#FFE08A", "ShowsUses": true, "AtLimit": "Disable"
              }],
              "DataAccessDictionary": {"Discount": {"PropertyName": "Active", "RootNode": {
                "MethodId": 10, "Value": true, "Entries": [{"UserPropertyInfo": {"$type": "Int", "Min": 0, "Max": 1}, "Value": false}]
              }}}
            },
            "Offers/RefillBanner.layout": {
              "Layout": "Banner", "Title": "offer_show", "Text": "offer_show", "Sky": ["#0B1240", "#2A3FA8", "#7FD4FF"],
              "Items": [{"ActionId": "unknown", "PurchaseId": "unknown", "CostsGold": true, "Goods": ["energy"], "ShowsPurchase": true, "ShowsUses": true, "AtLimit": "Remove"}]
            }
          }
        }
        """;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("campaigns-");

    protected override GameHostOptions Options
    {
        // Writing in the getter puts the file in place before the host receives the folder's path.
        // Reading the property again just overwrites it with the same text.
        get
        {
            File.WriteAllText(Path.Combine(folder.FullName, "refill.json"), Campaign);
            return new() { Offers = true, CampaignFolder = folder.FullName };
        }
    }

    protected override void Play(GameHost game)
    {
        var popup = game.WaitFor<UIPromoPopup>(10);
        game.Checkpoint("popup");
        // The title comes from the offer's SetsData; the visual itself names
        // "offer_energy_wordmark".
        Assert.Equal("offer_gold_wordmark", popup.Node.Below<OfferTitle>()!.textId);
        Assert.Equal(("0/2", "Two refills for each player"), (game.Text("Uses"), game.Text("UIPromoPopup/en")));
        // The Spanish text must stay hidden beside the English one, and Discount is hidden because
        // its Active value resolves to false.
        Assert.False(game.Shows("UIPromoPopup/es") || game.Shows("UIPromoPopup/Discount"));
        Assert.True(popup.Node.Below<ProductSpriteComponent>()!.IsReady);
        game.Click("UIPromoPopup/Buy");
        ShopSession.Collect(game, "+100");

        // The banner's button can be clicked only some time after the goods are collected, so the
        // script waits for it.
        game.PassUntil(() => game.CanClick("RefillBanner/Buy"));
        game.Checkpoint("banner");
        // The popup's purchase already counts here, hence 1/2, and the title is the text of
        // "offer_welcome_title" rather than of "offer_show".
        Assert.Equal(("Welcome!", "1/2"), (game.Text("RefillBanner/Title"), game.Text("RefillBanner/Uses")));
        game.Click("RefillBanner/Buy");
        ShopSession.Collect(game, "+100");
        game.Checkpoint("limit");
        // The second purchase reaches the limit of 2, and the banner's item says "Remove" at the
        // limit, so its button goes. The popup's item would have been disabled instead.
        Assert.False(game.Shows("RefillBanner/Buy"));
        folder.Delete(true);
    }
}
