using Gridora.Engine;

namespace Gridora.SeasonPass;

/// <summary>The settings asset in a bundle of season badges.</summary>
public sealed class SeasonBadgesBundleData : SettingsAsset
{
    public List<SeasonBadgeData> Badges = [];
}
