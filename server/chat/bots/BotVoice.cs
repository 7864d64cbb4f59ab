namespace Gridora.Server;

/// <summary>Lets a club's bots write: at a limited rate, without repeating themselves, and only while a human member is online.</summary>
static class BotVoice
{
    /// <summary>The average time between two lines is at least this.</summary>
    static readonly TimeSpan interval = TimeSpan.FromSeconds(21);

    /// <summary>How far answers to a human may run ahead of that rate. Remarks wait until it has been made up.</summary>
    static readonly TimeSpan answerAllowance = interval * 2;

    static readonly TimeSpan repeatAfter = TimeSpan.FromMinutes(30);

    public static bool HasAudience(World world, Club club) => club.Members.Exists(world.Online.ContainsKey);

    public static List<Player> AwakeBots(World world, Club club) =>
        [.. club.Members.Select(world.Records.Get<Player>).Where(member => BotHours.IsAwake(member, world.Now))];

    /// <summary>Responds to something that a human did. If the topic has no unused line, the fallback is used.</summary>
    public static void Answer(World world, Club club, Topic topic, ChatFacts facts, Player? speaker = null, Topic? fallback = null) =>
        Jobs.Schedule(world, world.Now.AddSeconds(world.Random.Next(3, 9)), new Speech(club.Id, topic, fallback, facts, true, speaker?.Id, null));

    /// <summary>Says something unprompted, unless the bots have written recently.</summary>
    /// <param name="aboutId">A member who must not be the speaker.</param>
    public static void Remark(World world, Club club, Topic topic, ChatFacts facts, string? aboutId = null) =>
        Jobs.Schedule(world, world.Now.AddSeconds(world.Random.Next(2, 6)), new Speech(club.Id, topic, null, facts, false, null, aboutId));

    /// <summary>Counts a line against the club's rate; false if it has to be dropped.</summary>
    public static bool TryTakeTurn(World world, Club club, bool isAnswer)
    {
        var memory = MemoryOf(world, club);
        // The cap matters only when the clock was set back.
        var next = memory.NextTurn = memory.NextTurn.AtMost(world.Now + answerAllowance + interval);
        if (next - world.Now > (isAnswer ? answerAllowance : TimeSpan.Zero))
            return false;
        memory.NextTurn = (next > world.Now ? next : world.Now) + interval;
        return true;
    }

    public static void SayNow(World world, Club club, Player bot, Topic topic, ChatFacts facts, bool isAnswer, Topic? fallback = null)
    {
        var memory = MemoryOf(world, club);
        memory.Said = memory.Said.Where(said => world.Now - said.Value <= repeatAfter).ToDictionary();
        List<(string Line, string Text)> Unused(Topic of) =>
            [.. from unused in BotLines.ByTopic[of].Except(memory.Said.Keys) let filled = facts.Complete(unused) where filled != null select (unused, filled)];

        var lines = Unused(topic);
        if (lines.Count == 0 && fallback is { } other)
            lines = Unused(other);
        if (lines.Count == 0 || !TryTakeTurn(world, club, isAnswer))
            return;

        var (line, text) = world.Random.Pick(lines);
        memory.Said[line] = world.Now;
        var asCaptain = topic is Topic.KickOff or Topic.CloseScore && club.Captains.Contains(bot.Id);
        Bots.TrySend(world, bot, ChatRequests.For(club, ChatRequests.Text(text, asCaptain)));
    }

    static Memory MemoryOf(World world, Club club) => world.Records.GetOrAdd<Memory>(club.Id);

    [StoredAs("BotChatMemory")]
    sealed class Memory : Record
    {
        public DateTimeOffset NextTurn { get; set; }

        /// <summary>When each recent line was used.</summary>
        public Dictionary<string, DateTimeOffset> Said { get; set; } = [];
    }

    [StoredAs("BotSpeech")]
    sealed record Speech(string ClubId, Topic Topic, Topic? Fallback, ChatFacts Facts, bool IsAnswer, string? SpeakerId, string? AboutId) : IJob
    {
        public void Run(World world)
        {
            var club = world.Records.Get<Club>(ClubId);
            var bots = AwakeBots(world, club).FindAll(bot => bot.Id != AboutId);
            if (bots.Count > 0 && HasAudience(world, club))
                SayNow(world, club, bots.Find(bot => bot.Id == SpeakerId) ?? world.Random.Pick(bots), Topic, Facts, IsAnswer, Fallback);
        }
    }
}
