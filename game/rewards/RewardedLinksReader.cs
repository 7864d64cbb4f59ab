using Gridora.Config;

namespace Gridora.Rewards;

/// <summary>Reads the base addresses of the reward-link service. They are null until a sheet with a row has been read.</summary>
public sealed class RewardedLinksReader : IConfigurationReader
{
    const string DefaultDevelopmentUrl = "https://links-dev.gridora.example/v1/";
    const string DefaultProductionUrl = "https://links.gridora.example/v1/";

    public PrioritySortingOrder Priority => PrioritySortingOrder.TheHighest;

    public string? EndpointUrl_Development { get; private set; }

    public string? EndpointUrl_Production { get; private set; }

    public void OnConfigFileParsed(IFileParser parser)
    {
        if (parser.GetEntries("rewardedLinks") is not [var row, ..])
            return;
        EndpointUrl_Development = row.GetString("developmentUrl", DefaultDevelopmentUrl);
        EndpointUrl_Production = row.GetString("productionUrl", DefaultProductionUrl);
    }
}
