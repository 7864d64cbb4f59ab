namespace Gridora.Server;

/// <summary>The server's features. Timed rules and event handlers run in this order.</summary>
static class Features
{
    public static Feature[] Create() =>
    [
        new ConnectionsFeature(),
        new ContentFeature(),
        new PlayersFeature(),
        new WalletFeature(),
        new ClubsFeature(),
        new MatchesFeature(),
        new SeasonFeature(),

        // These build on the ones above.
        new AccountsFeature(),
        new AnalyticsFeature(),
        new BotsFeature(),
        new BundlesFeature(),
        new CareersFeature(),
        new ChatFeature(),
        new DailyRewardsFeature(),
        new FriendsFeature(),
        new InboxFeature(),
        new MinigamesFeature(),
        new PublisherFeature(),
        new RankingsFeature(),
        new RewardsFeature(),
        new FriendsTrackFeature(),
        new SeasonPassFeature(),
        new SpinsFeature(),
        new TrainingFeature(),
        new TutorialFeature(),

        // Last, because it overrides what the others put into the login reply.
        new CheatsFeature(),
    ];
}
