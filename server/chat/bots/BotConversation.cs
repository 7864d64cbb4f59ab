/*
 * Reacts to chat texts, joins and logins, and keeps a chain of small talk going. A human's text is
 * split into words, which are matched with the keywords and the names of awake bots to find a
 * topic and perhaps a bot to reply. Logging out stamps the player's Visit, and the next login
 * compares that time with the absence limit. Both a login and a human's joining schedule
 * SmallTalk, which schedules itself again for as long as the club has an audience.
 */
namespace Gridora.Server;

/// <summary>Bots greet members, answer what humans write, and fill long silences.</summary>
static class BotConversation
{
    static readonly TimeSpan longAbsence = TimeSpan.FromMinutes(10);

    /// <summary>The first topic with one of its words in the text is the answer's.</summary>
    static readonly (Topic Topic, string[] Words)[] keywords =
    [
        (Topic.AreYouABot, ["bot", "bots", "human", "humans", "person", "people", "real", "robot", "ai", "npc"]),
        (Topic.Thanked, ["thanks", "thank", "thx", "ty", "danke", "gracias", "merci", "ありがとう", "شكرا"]),
        (Topic.Goodbye, ["bye", "goodbye", "cya", "goodnight", "tschüss", "adiós"]),
        (Topic.Score, ["score", "winning", "losing"]),
        (Topic.Table, ["table", "standings", "rank", "place", "division", "league", "promotion"]),
        (Topic.Energy, ["energy", "refill"]),
        (Topic.NextMatch, ["when", "next", "opponent", "kickoff"]),
        (Topic.Advice, ["help", "tip", "tips", "advice", "multiplier", "spin", "strategy"]),
        (Topic.Hello, ["hi", "hello", "hey", "hiya", "yo", "morning", "evening", "hallo", "hola", "salut", "bonjour", "こんにちは", "مرحبا"]),
        (Topic.Praised, ["gg", "nice", "great", "awesome", "wow", "yay", "go", "wp"]),
    ];

    public static void Register(Registry registry)
    {
        registry.On<ChatTextWritten>(Answer);
        registry.On<ClubJoined>(Welcome);
        registry.On<LoggedIn>((world, login) => OnLoggedIn(world, login.Player));
        registry.On<LoggedOut>((world, logout) => world.StateOf<Visit>(logout.Player).Ended = world.Now);
    }

    static void Answer(World world, ChatTextWritten written)
    {
        var (author, club, text) = written;
        // Texts by bots raise this event too. Without this check bots would answer one another.
        if (author.IsBot)
            return;

        // Whatever is not a letter becomes a space, so "Hi, Max2!" gives "hi" and "max", and
        // "don't" gives "don" and "t". Keywords must therefore be single words in lower case, with
        // letters only.
        var words = string.Concat(text.Select(c => char.IsLetter(c) ? char.ToLowerInvariant(c) : ' ')).Split(' ').ToHashSet();
        // The cast to a nullable topic makes FirstOrDefault return null if nothing matches, rather
        // than the enum's zero value. The order of the table decides between matches: "thanks,
        // bot" asks whether this is a bot.
        var topic = keywords.Where(entry => entry.Words.Any(words.Contains)).Select(entry => (Topic?)entry.Topic).FirstOrDefault();
        var addressed = BotVoice.AwakeBots(world, club).Find(bot => words.Contains(Bots.FirstName(bot).ToLowerInvariant()));
        // Covers the Latin, full-width and Arabic question marks.
        var isQuestion = text.IndexOfAny(['?', '？', '؟']) >= 0;
        // A plain statement to nobody in particular sometimes gets no answer.
        if (topic == null && addressed == null && !isQuestion && world.Random.Next(6) == 0)
            return;

        // Agreeing could read as a claim to be a person.
        Topic? fallback = topic == Topic.AreYouABot ? null : Topic.Agree;
        var facts = ChatFacts.Of(world, club).With("player", author.Name);
        // A text without a keyword still gets a topic: Unsure for a question, Agree for a
        // statement. A bot called by name is passed on as the one to speak.
        BotVoice.Answer(world, club, topic ?? (isQuestion ? Topic.Unsure : Topic.Agree), facts, addressed, fallback);
    }

    static void Welcome(World world, ClubJoined joined)
    {
        var (player, club) = joined;
        if (Clubs.HumanCount(world, club) == 0)
            return;

        var facts = ChatFacts.Of(world, club).With("player", player.Name);
        // A new bot is the subject of the remark, so its id goes along as aboutId. A human gets an
        // answer, and small talk starts here because a login without a club has not started it.
        if (player.IsBot)
            BotVoice.Remark(world, club, Topic.Welcome, facts, aboutId: player.Id);
        else
        {
            BotVoice.Answer(world, club, Topic.Welcome, facts);
            ScheduleSmallTalk(world, club.Id);
        }
    }

    static void OnLoggedIn(World world, Player player)
    {
        if (player.ClubId == null)
            return;
        var club = world.Records.Get<Club>(player.ClubId);
        var visit = world.StateOf<Visit>(player);
        // On a first visit Ended is null, which makes the comparison false, so nobody is welcomed
        // back who was never here.
        if (world.Now - visit.Ended > longAbsence)
            BotVoice.Answer(world, club, Topic.WelcomeBack, ChatFacts.Of(world, club).With("player", player.Name));
        // Must follow the comparison above, which needs the old time.
        visit.Ended = null;
        ScheduleSmallTalk(world, club.Id);
    }

    /// <summary>
    /// Waits 45 to 119 seconds, as the upper bound of Next is exclusive. The job's name contains
    /// the club's id, so clubs do not share one.
    /// </summary>
    static void ScheduleSmallTalk(World world, string clubId) =>
        Jobs.Schedule(world, world.Now.AddSeconds(world.Random.Next(45, 120)), new SmallTalk(clubId), $"small-talk-{clubId}");

    [StoredAs("ChatVisit")]
    sealed class Visit : PlayerState
    {
        /// <summary>Null while the player is online, and before the first visit.</summary>
        public DateTimeOffset? Ended { get; set; }
    }

    /// <summary>Repeats while a human member is online.</summary>
    [StoredAs("BotSmallTalk")]
    sealed record SmallTalk(string ClubId) : IJob
    {
        public void Run(World world)
        {
            var club = world.Records.Get<Club>(ClubId);
            // Returning without a new schedule ends the chain. The next login or human newcomer
            // starts it again.
            if (!BotVoice.HasAudience(world, club))
                return;

            var facts = ChatFacts.Of(world, club);
            // The topic NextMatch is offered only if the facts name a next opponent. Otherwise
            // SmallTalk takes two of the three places.
            Topic[] topics = facts.Words.ContainsKey("next") ? [Topic.NextMatch, Topic.Table, Topic.SmallTalk] : [Topic.Table, Topic.SmallTalk, Topic.SmallTalk];
            BotVoice.Remark(world, club, world.Random.Pick(topics), facts);
            ScheduleSmallTalk(world, ClubId);
        }
    }
}
