using System.Collections;
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

/// <summary>Advertises the goods of the gold track on a screen that opens when energy has run out.</summary>
public sealed class UIOufOfEnergySeasonPassPromo : Component
{
    public const float Height = 330;

    /// <summary>A child, so that the promotion can come back after it has hidden itself.</summary>
    public Node content = null!;

    /// <summary>In the order of <see cref="SeasonParts.GoldProducts"/>.</summary>
    public LocalizedRichText[] amounts = [];
    public UIButtonWrapper buyButton = null!;

    /// <summary>Builds the promotion, as wide as a popup.</summary>
    public static void Build(Node parent, float y)
    {
        var node = parent.At(0, y, PopupFrame.Width, Height, "Gold pass");
        var promo = node.Add<UIOufOfEnergySeasonPassPromo>();
        var plate = promo.content = node.Fill(name: "Plate");
        plate.Show(Plate.GoldBanner).TakesHits = true;
        SeasonParts.Ticket(plate, 24, 12, 112);
        plate.Label("season_gold_pass", Styles.Title, 150, 26, 540, colour: Palette.InkOnYellow);
        promo.buyButton = plate.Button(ButtonKind.Ok, "season_unlock", 718, 22, 270, 92);
        promo.amounts = SeasonParts.GoldGoods(plate, 28, 138, 960, Palette.InkOnYellow);
    }

    protected override void OnCreated() => buyButton.AddListener(UIWrapper.OpenPopup<UISeasonUpsellingPopup>);

    protected override void OnEnabled()
    {
        if (GR_SeasonManager.Get() is not { IsVisible: true, IsPremiumUser: false } season)
        {
            Hide();
            return;
        }

        content.SetActive(true);
        StartRoutine(ReportImpression());
        SubscribeUntilDisabled(() => season.OnPlayerBecomePremium += Hide, () => season.OnPlayerBecomePremium -= Hide);
        var totals = season.GetStackedSPPrizes(PrizeType.PREMIUM1);
        foreach (var (text, product) in amounts.Zip(SeasonParts.GoldProducts))
            text.Text = "+" + GrammaticalUtils.ConvertToSeparatedString((decimal)totals.GetValueOrDefault(product));
    }

    /// <summary>Waits a frame, because a new popup is active for a moment before it is first shown.</summary>
    static IEnumerator ReportImpression()
    {
        yield return null;
        GR_Analytics.Instance?.OnSeasonPassImpression("OufOfEnergySeasonPassPromo");
    }

    void Hide() => content.SetActive(false);
}
