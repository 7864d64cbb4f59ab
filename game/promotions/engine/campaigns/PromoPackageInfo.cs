using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>A campaign's entry in the list. Its id names both its bundle and its storage domain; the dates are clock seconds.</summary>
[method: JsonConstructor]
public readonly record struct PromoPackageInfo(
    string CampaignId, long DownloadDate, long ExpireDate, string ManifestName = "", bool UserDefinedDownloadDate = false, bool UserDefinedExpireDate = false);
