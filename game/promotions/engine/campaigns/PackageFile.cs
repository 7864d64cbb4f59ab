using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>The list of campaigns. Call <see cref="CampaignValidator.Validate(PackageFile)"/> before using a downloaded one.</summary>
public sealed class PackageFile : SettingsAsset
{
    /// <summary>For authors: how many days before an offer's start date its download should start.</summary>
    public int DownloadOffset { get; set; }

    public PromoPackageInfo[] Packages { get; set; } = [];

    public string[] PersistentDependencies { get; set; } = [];

    public string[] ImplicitDependencies { get; set; } = [];

    /// <summary>The ids of the campaigns that may be downloaded.</summary>
    public string[] DownloadList { get; set; } = [];

    public Dictionary<string, DataAccess> DataAccessDictionary { get; set; } = [];

    public void ProcessDataAccesses()
    {
        foreach (var access in DataAccessDictionary.Values)
            access.Process(this);
    }
}
