/*
 * Fills a club's chat log with invented bot talk dated over the last three days. Write drops the
 * conversations that ChatFacts cannot complete for the club's division, shuffles the rest and
 * gives each its own slot of time. For each slot it picks two members who were awake and appends
 * their lines in turn, so the log receives them oldest first.
 */
namespace Gridora.Server;

/// <summary>Writes the last few days of a chat that no human has read yet, so that a newcomer does not find it empty.</summary>
static class PastChat
{
    static readonly TimeSpan span = TimeSpan.FromDays(3);

    /// <summary>Two bots take turns. They name no opponent or score, because those days were never played.</summary>
    static readonly string[][] conversations =
    [
        ["Who takes the first play next time?", "I will. Just back me up.", "Deal."],
        ["Out of energy by play six. Again.", "Pace yourself! There are eleven."],
        ["Triple yards on the very last spin!", "Save some luck for the rest of us."],
        ["Is the multiplier worth it?", "When the play is close, yes. Otherwise keep the energy."],
        ["We need more members for the cup.", "There's room on the bench. Somebody will come."],
        ["Two alike, and then the third card lets me down.", "Every single time."],
        ["What's the plan for this season?", "{promotion}Top three and up we go.", "Simple. I like it."],
        ["Thanks to everyone who answered my help request.", "That's what the button is for."],
        ["Why did we score nothing? We were ahead in that play.", "The lead was too small. It takes a wide gap to score."],
        ["Anyone doing the training?", "A few spins between matches. The prizes add up."],
        ["I keep forgetting to collect my rewards.", "They wait for you, don't worry."],
        ["Level up!", "Congratulations! More yards for us, then."],
        ["Field goal or touchdown, what decides it?", "The size of our lead in yards when the play ends."],
        ["Should we change the crest?", "Never.", "Just asking."],
        ["League or cup, if you had to choose?", "{promotion}League. Promotion lasts longer than confetti."],
        ["My helmets are all gone.", "Spin three of them and you get one back."],
        ["That last play was too close for comfort.", "Those are the best ones."],
        ["Do we get a bonus at home?", "A few extra yards per spin, yes."],
        ["Roll call! Who's in for the next match?", "In, with a full tank.", "That's what I like to hear."],
        ["Should I help in a play we lead by a mile?", "No, save it for one that's close."],
        ["How many clubs go down?", "{relegation}The bottom three. Let's not find out what that's like."],
        ["Gold on the cards for once!", "Don't spend it all at once."],
        ["Good effort today, everyone.", "Same again next match."],
        ["Any advice for a slow start?", "Ask for help early. It costs nothing."],
    ];

    public static void Write(World world, Club club, ChatLog log)
    {
        var members = club.Members.Select(world.Records.Get<Player>).ToList();
        // Measured by the full list, before any conversation is dropped: three days over 24
        // conversations make slots of three hours.
        var slot = span / conversations.Length;
        var facts = ChatFacts.Of(world, club);
        // Complete gives null for a line with an unknown placeholder, and one such line drops its
        // whole conversation. A club in division 1 has no "promotion" fact, so two conversations
        // go and the last two slots, six hours, stay empty.
        var complete = conversations.Select(lines => Array.ConvertAll(lines, facts.Complete)).Where(lines => !lines.Contains(null));
        foreach (var (i, lines) in complete.OrderBy(_ => world.Random.Next()).Index())
        {
            // The start lies at most 80% into the slot, 2 h 24 min of three hours, so a
            // conversation ends before the next slot begins.
            var start = world.Now - span + slot * (i + world.Random.NextDouble() * 0.8);
            // Neighbouring lines are at least 21 seconds apart (40 less a random 19), which keeps
            // their order. ToList fixes the random times, because they are read again below.
            var times = lines.Select((_, turn) => start.AddSeconds(turn * 40 + world.Random.Next(20))).ToList();
            var speakers = members.Where(bot => times.TrueForAll(time => BotHours.IsAwake(bot, time))).OrderBy(_ => world.Random.Next()).ToList();
            // With fewer than two members awake for all the lines, the conversation is skipped and
            // its slot stays empty.
            for (var turn = 0; speakers.Count >= 2 && turn < lines.Length; turn++)
                ChatLogs.Append(world, log, speakers[turn % 2].Id, ChatRequests.Text(lines[turn]!, asCaptain: false), times[turn]);
        }
    }
}
