/*
 * Runs help in both directions with jobs that carry ids, not objects, and look the records up
 * again when they run. When a human asks, SendHelpers picks awake bots and a Help job lets them
 * spin in turn, scheduling itself after each spin. When a play ends, an Ask job may be set for the
 * next one, in which a bot that is not ahead sends a request as a client would. That request comes
 * back as HelpRequested, and SendHelpers then schedules Thank for the end of the play.
 */
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Bots answer help requests with yards, and ask for help when their side is behind in a play.</summary>
static class BotHelp
{
    /// <summary>
    /// At most so many bots share one request.
    /// </summary>
    const int Helpers = 2;
    /// <summary>
    /// The helpers' turns taken together, not for each bot. It is exceeded while none of them has
    /// gained anything.
    /// </summary>
    const int Spins = 4;

    /// <summary>The bots of a club consider asking in one of so many plays.</summary>
    const int PlaysPerRequest = 3;

    public static void Register(Registry registry)
    {
        registry.On<HelpRequested>(SendHelpers);
        registry.On<PlayEnded>((world, ended) =>
        {
            // One more than the index of the ended play, so the index of the next one. After the
            // last play it equals PlayCount and must not reach StartOf.
            var (match, next) = (ended.Match, ended.Match.Plays.IndexOf(ended.Play) + 1);
            if (next == Match.PlayCount || !BotCommentary.IsRecent(world, match.StartOf(next)))
                return;
            // The draw is made for each club separately. The job runs after a quarter of the next
            // play, 15 seconds into one of 60, when the yards can show who is behind.
            foreach (var club in BotCommentary.WatchingClubs(world, match).Where(_ => world.Random.Next(PlaysPerRequest) == 0))
                Jobs.Schedule(world, match.StartOf(next).AddSeconds(match.PlaySeconds / 4), new Ask(club.Id, match.Id, next));
        });
    }

    public static void AskFor(World world, Club club, Player bot, Match match, Play play)
    {
        // The limiter has to be asked first, since HelpRequests.Post drops a line without a
        // permission. Its MatchId takes the club's id, unlike the one in the message below.
        Bots.TrySend(world, bot, new() { GetRateLimiterChatMessageRequest = new() { Type = RateLimiterType.MsgAssistance, MatchId = club.Id } });
        Bots.TrySend(world, bot, ChatRequests.For(club, new() { Assistance = new() { MatchId = match.Id, ActionId = play.Id } }));
    }

    static void SendHelpers(World world, HelpRequested request)
    {
        var (author, club, match, play) = request;
        var index = match.Plays.IndexOf(play);
        // A bot's request is left to the humans.
        if (author.IsBot)
        {
            // The humans' yards are copied now, so that Thank can tell at the end of the play who
            // has gained since the request.
            Jobs.Schedule(world, match.EndOf(index), new Thank(author.Id, match.Id, index, HumanYards(world, club, match, play)));
            return;
        }

        // Ordering by random numbers shuffles the bots, so the same ones do not come each time.
        var helpers = BotVoice.AwakeBots(world, club).OrderBy(_ => world.Random.Next()).Take(Helpers).Select(bot => bot.Id).ToList();
        if (helpers.Count > 0)
            Jobs.Schedule(world, world.Now.AddSeconds(1), new Help(helpers, match.Id, index, author.Name, Turn: 0, HasGained: false));
    }

    /// <summary>
    /// Reads only the club's own side and leaves out bots. ToDictionary throws on a repeated key,
    /// so a runner may appear once on a side.
    /// </summary>
    static Dictionary<string, uint> HumanYards(World world, Club club, Match match, Play play) =>
        play.Of(home: match.Fixture.Home == club.Id).Runners
            .Where(runner => world.Records.Find<Player>(runner.Id) is { IsBot: false }).ToDictionary(runner => runner.Id, runner => runner.Yards);

    /// <summary>The helpers spin in turn. A spin may gain nothing, so they go on until one has, or the play is over.</summary>
    [StoredAs("BotHelps")]
    sealed record Help(List<string> BotIds, string MatchId, int PlayIndex, string AskerName, int Turn, bool HasGained) : IJob
    {
        public void Run(World world)
        {
            // Turns go round the list: with two helpers, turns 0 and 2 are the first bot's, 1 and
            // 3 the second's. If the bot or match is gone, the chain ends.
            if (world.Records.Find<Player>(BotIds[Turn % BotIds.Count]) is not { } bot || world.Records.Find<Match>(MatchId) is not { } match)
                return;
            var play = match.Plays[PlayIndex];
            // This also ends a chain that has gained nothing so far, once contributing is no
            // longer possible.
            if (!Matches.CanContribute(world, bot, MatchId, play.Id))
                return;

            var side = play.Of(home: match.Fixture.Home == bot.ClubId);
            // Must be read before the spin, which adds to the same side.
            var before = side.Yards;
            BotSpins.Spin(world, bot, match, play);
            var gained = side.Yards > before;
            // Only the first gain of the whole chain is announced, so the helpers do not repeat
            // themselves.
            if (gained && !HasGained)
                BotVoice.SayNow(world, world.Records.Get<Club>(bot.ClubId!), bot, Topic.Coming, new ChatFacts([]).With("player", AskerName), isAnswer: true);

            var next = this with { Turn = Turn + 1, HasGained = HasGained || gained };
            // After turn 3 the next turn is 4, so the chain stops if anything was gained and goes
            // on otherwise. Dividing the pause by the number of helpers keeps each bot's own spins
            // a full pause apart: two bots alternate at half the pause.
            if (next.Turn < Spins || !next.HasGained)
                Jobs.Schedule(world, world.Now.AddSeconds(BotSpins.ShortestPause / BotIds.Count), next);
        }
    }

    [StoredAs("BotAsksForHelp")]
    sealed record Ask(string ClubId, string MatchId, int PlayIndex) : IJob
    {
        public void Run(World world)
        {
            if (world.Records.Find<Match>(MatchId) is not { } match)
                return;
            var (club, play, isHome) = (world.Records.Get<Club>(ClubId), match.Plays[PlayIndex], match.Fixture.Home == ClubId);
            var side = play.Of(isHome);
            // Only an awake bot that owns a runner on the club's side may ask.
            var bot = BotVoice.AwakeBots(world, club).Find(bot => side.Runners.Exists(runner => runner.IsOwner && runner.Id == bot.Id));
            // A tie still counts as needing help; only a lead stops the request.
            if (bot == null || side.Yards > play.Of(!isHome).Yards || !Matches.CanContribute(world, bot, MatchId, play.Id))
                return;
            // The audience is checked first, so that no turn to speak is taken when nobody is
            // there.
            if (BotVoice.HasAudience(world, club) && BotVoice.TryTakeTurn(world, club, isAnswer: true))
                AskFor(world, club, bot, match, play);
        }
    }

    /// <summary>Thanks a human who has gained yards in the play since the bot asked.</summary>
    [StoredAs("BotThanksForHelp")]
    sealed record Thank(string BotId, string MatchId, int PlayIndex, Dictionary<string, uint> YardsBefore) : IJob
    {
        public void Run(World world)
        {
            // The bot may have left its club since it asked, so its present club is used and must
            // be in the match.
            if (world.Records.Find<Match>(MatchId) is not { } match || world.Records.Find<Player>(BotId) is not { ClubId: { } clubId } bot)
                return;
            if (!match.Fixture.Involves(clubId))
                return;

            var club = world.Records.Get<Club>(clubId);
            // A human who was not running at the request counts from 0. With 12 yards for A
            // before, and 12 for A and 5 for B now, B is thanked. If nobody gained, the default
            // pair has a null key.
            var helper = HumanYards(world, club, match, match.Plays[PlayIndex]).FirstOrDefault(now => now.Value > YardsBefore.GetValueOrDefault(now.Key)).Key;
            if (helper != null)
                BotVoice.Answer(world, club, Topic.ThanksForHelp, new ChatFacts([]).With("player", world.Records.Get<Player>(helper).Name), bot);
        }
    }
}
