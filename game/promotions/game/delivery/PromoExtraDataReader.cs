using Gridora.Config;

namespace Gridora.Promotions;

/// <summary>An empty sheet, or a repeated id, which is an error, keeps the previous flags.</summary>
public sealed class PromoExtraDataReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.Normal;

    public void OnConfigFileParsed(IFileParser parser)
    {
        var infos = parser.GetEntries("promoExtraData").Where(row => row.GetString("promoId").Length > 0).ToDictionary(
            row => row.GetString("promoId"),
            row => new PromoExtraData.Info(row.GetBool("hasBubble"), row.GetBool("belongsToPomPromoSystem"), row.GetBool("popupCanBeDismissedOnTap")));
        if (infos.Count > 0)
            GR_PromoManager.Instance?.promoExtraData.Setup(infos);
    }
}
