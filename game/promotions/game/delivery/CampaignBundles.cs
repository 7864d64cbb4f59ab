using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>
/// Packs a folder of campaign files for the server. A file holds "Offers" by name and "Visuals" by asset path. With "RepeatDays" it is a
/// new campaign, with new state, every so many days; its offers' dates are those of the period that contains today.
/// </summary>
public sealed class CampaignBundles(string folder) : BundleSource
{
    public const string Name = "promotions";

    const long Day = 24 * 60 * 60;

    /// <summary>A player's stored offer keeps its first end date, so that of a permanent campaign must be far away.</summary>
    const long PermanentDays = 3650;

    public override string Category => Name;

    string[] CampaignFiles => Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)] : [];

    public override string Edition(DateTimeOffset now) =>
        $"{now.ToUnixTimeSeconds() / Day} {string.Join(' ', CampaignFiles.Select(file => File.GetLastWriteTimeUtc(file).Ticks))}";

    public override void Fill(BundleBuilder bundles, DateTimeOffset now)
    {
        var packages = Array.ConvertAll(CampaignFiles, file => AddCampaign(bundles, file, now.ToUnixTimeSeconds() / Day));
        bundles["campaigns_info"].AddSettings(
            "CampaignsInfo", new PackageFile { Packages = packages, DownloadList = Array.ConvertAll(packages, package => package.CampaignId) });
    }

    static PromoPackageInfo AddCampaign(BundleBuilder bundles, string file, long today)
    {
        var campaign = JsonNode.Parse(File.ReadAllText(file))!;
        var id = Path.GetFileNameWithoutExtension(file);
        var (firstDay, days) = (today, PermanentDays);
        if ((long?)campaign["RepeatDays"] is > 0 and { } period)
        {
            (firstDay, days) = (today - today % period, period);
            id += "_" + firstDay.ToString(CultureInfo.InvariantCulture);
        }

        // Clients compare these dates with their local time, so a day's margin covers every time zone.
        var package = new PromoPackageInfo(id, (firstDay - 1) * Day, (firstDay + days + 1) * Day);
        foreach (var (name, offer) in campaign["Offers"]!.AsObject())
        {
            offer![nameof(OfferConfig.CampaignId)] = id;
            offer[nameof(OfferConfig.StartDate)] = package.DownloadDate;
            offer[nameof(OfferConfig.EndDate)] = package.ExpireDate;
            Add<OfferConfig>(bundles[id], name, offer);
        }

        foreach (var (path, visual) in campaign["Visuals"]?.AsObject() ?? [])
            Add<OfferVisual>(bundles[GR_DeliveryDelegate.ExtractVisualBundleName(path)], Path.ChangeExtension(path, null), visual!);
        return package;
    }

    static void Add<T>(BundleContent bundle, string path, JsonNode settings) where T : SettingsAsset
    {
        settings["$type"] = typeof(T).Name;
        bundle.AddFile(path + ".json", Encoding.UTF8.GetBytes(settings.ToJsonString()));
    }
}
