using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Shop;
using Gridora.Tutorial;

namespace Gridora.Config;

/// <summary>All readers of the configuration file. A new one is added here.</summary>
static class ConfigurationReaders
{
    static IConfigurationReader[] all = Create();

    static ConfigurationReaders() => Statics.OnReset(() => all = Create());

    /// <summary>The reader of that class. It is always there; before the first file it gives the defaults.</summary>
    public static T Get<T>() where T : class, IConfigurationReader =>
        all.OfType<T>().FirstOrDefault() ?? throw new ArgumentException($"{typeof(T).Name} is not listed as a reader of the configuration");

    internal static void ProcessData(IFileParser parser)
    {
        foreach (var reader in all.OrderBy(r => r.Priority))
            try
            {
                reader.OnConfigFileParsed(parser);
            }
            catch (Exception e)
            {
                // A bad sheet must not take the others with it.
                Log.Error(e, reader.GetType().Name);
            }
    }

    static IConfigurationReader[] Create() =>
    [
        new CreditsReader(),
        new DivisionsConfigurationReader(),
        new FacebookLoginRewardsReader(),
        new FtueGenericsReader(),
        new GenericsReader(),
        new LanguageConfigurationReader(),
        new LeagueDaysInfoReader(),
        new LeaguesInfoReader(),
        new ShopGenericsReader(),
        new TrainingFtueReader(),
        new VersionMatrixReader(),
    ];
}
