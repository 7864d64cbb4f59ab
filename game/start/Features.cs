using Gridora.Analytics;
using Gridora.Bundles;
using Gridora.Chat;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.DevTools;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rewards;
using Gridora.Rules;
using Gridora.SeasonPass;
using Gridora.Services;
using Gridora.Shop;
using Gridora.Social;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>The list of all features, shared by the game and the test hosts.</summary>
public static class Features
{
    /// <summary>
    /// Order matters: a feature may use those above it while it is created, and receives server messages after them.
    /// </summary>
    public static IReadOnlyList<Feature> All { get; } =
    [
        new BundlesFeature(),
        new HomeFeature(),
        new AnalyticsFeature(),
        new PlayerFeature(),
        new TutorialFeature(),
        new TeamsFeature(),
        new CompetitionsFeature(),
        new MatchPlayFeature(),
        new ChatFeature(),
        new RewardsFeature(),
        new NotificationsFeature(),
        new DailyRewardsFeature(),
        new SlotsFeature(),
        new MinigamesFeature(),
        new ShopFeature(),
        new PromotionsFeature(),
        new SeasonPassFeature(),
        new FriendsFeature(),
        new RulesFeature(),
        new ServicesFeature(),
        new AccountsFeature(),
        new DevToolsFeature(),

        // Stays last, because it starts the login.
        new LoginFeature(),
    ];

    /// <summary>The sounds of the toolkit and of all features. A name that is used twice throws.</summary>
    public static IReadOnlyDictionary<string, SoundRecipe> SoundRecipes { get; } = Sounds.Shared
        .Concat(All.SelectMany(feature => feature.SoundRecipes))
        .ToDictionary(StringComparer.OrdinalIgnoreCase);

    /// <summary>Packs the bundles of all features for the local server, again whenever the game or its icons have changed.</summary>
    public static BundlePacker BundlePacker { get; } = new(
        All.SelectMany(feature => feature.BundleSources),
        $"{typeof(Features).Module.ModuleVersionId} {File.GetLastWriteTimeUtc(Path.Combine(Files.Shipped, "icons.svg")).Ticks}");

    /// <summary>Builds the base layers, then the given features.</summary>
    public static void AddTo(Scene scene, IEnumerable<Feature> features)
    {
        var databases = CreateDatabases();
        CoreObjects.AddTo(scene, databases);
        ConnectionObjects.AddTo(scene);
        ConfigurationObjects.AddTo(scene);
        var sounds = UIRoots.AddTo(scene, databases.Of<AudioDatabase>());
        foreach (var feature in features)
        {
            feature.AddTo(scene);
            feature.AddSoundCues(sounds);
        }
    }

    public static void AddToMainScene(Scene scene)
    {
        foreach (var feature in All)
            feature.AddMainSceneObjects(scene.Child(feature.GetType().Name));
    }

    public static DatabaseSet CreateDatabases()
    {
        var databases = new DatabaseSet();
        databases.Of<ServerDatabase>().Add(GameAddresses.Server);
        // The newest ages are shown in seconds, so a slower update looks as if they stood still.
        databases.Of<SettingsDatabase>().Add(new GenericSettings { Name = nameof(GenericSettings), TimestampUpdateTime = 1 });
        databases.Of<UIPresetDatabase>().AddRange(Presets.All);
        databases.Of<AudioDatabase>().AddRecipes(SoundRecipes);
        foreach (var feature in All)
            feature.FillDatabases(databases);
        return databases;
    }
}
