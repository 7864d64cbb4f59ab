/*
 * Holds the wording for bots as a table from topic to possible lines. BotConversation,
 * BotCommentary and BotHelp decide on a topic and collect the facts, and the text itself stays
 * here. A line can therefore only use facts that the callers of its topic supply: Coming and
 * ThanksForHelp get just the player, and Promoted, Relegated and Stayed just division and place. A
 * new word in braces needs a caller or ChatFacts to provide it, or its line stays unused.
 */
namespace Gridora.Server;

/// <summary>
/// Everything that bots say. A word in braces is one of the <see cref="ChatFacts"/>; a line is used only if all its facts are known.
/// No line may suggest that a bot is a person.
/// </summary>
static class BotLines
{
    /// <summary>
    /// Topics should keep some lines that need few facts. If a touchdown's scorer is unknown,
    /// "Touchdown, {scorer}!" drops out, but "Yes! Touchdown, and it's {score}." remains. The words
    /// promotion and blank stand directly before a sentence and so act as conditions for it. Some
    /// lines state rules as plain text, such as eleven plays, three teams going up or three points
    /// for a field goal, and do not follow a change of those rules. A topic entered twice raises no
    /// error here: the later entry replaces the earlier one.
    /// </summary>
    public static readonly Dictionary<Topic, string[]> ByTopic = new()
    {
        [Topic.Welcome] =
        [
            "Welcome to the {club}, {player}!",
            "Hi {player}, good to have you with us.",
            "{player} is in! Grab a helmet.",
            "Fresh legs! Welcome aboard, {player}.",
            "Welcome, {player}. Shout if a play needs yards.",
            "Hey {player}! Every yard counts here, so dive right in.",
            "Good pick, {player}. This club is going places.",
            "Welcome {player}! Next up: {next}.",
        ],
        [Topic.WelcomeBack] =
        [
            "{player} is back!",
            "Hey {player}, we kept your spot warm.",
            "There you are, {player}. Ready for some yards?",
            "Hi again, {player}. We're {place} in the table.",
            "Good timing, {player}, we're playing {opponent} right now.",
            "Welcome back, {player}. We face {next} in {wait}.",
        ],
        [Topic.Hello] =
        [
            "Hi {player}!", "Hey {player}, good to see you.", "Hello hello!", "Hey! Ready for the next play?",
            "Hi there. Got some energy saved up?", "{player}! Just the player we needed.", "Hey {player}, how are the cards treating you?",
        ],
        [Topic.Goodbye] =
        [
            "See you, {player}!", "Later! We'll hold the line.", "Bye {player}, come back with full energy.", "Take care. We'll keep the chains moving.",
        ],
        [Topic.Thanked] = ["Any time.", "That's what teammates are for.", "You'd do the same, {player}.", "No problem!", "Glad to help."],
        [Topic.Praised] =
        [
            "Team effort!", "Right? Let's keep it rolling.", "That's how the {club} play.", "And there's more where that came from.",
            "Love the spirit, {player}.", "Go {club}!",
        ],
        [Topic.AreYouABot] =
        [
            "I'm a bot, {player}. The yards are real, though.",
            "Bot here. The server runs me so that the club is never empty.",
            "I'm a computer player, with a short list of things to say.",
            "A bot, and proud to wear this helmet.",
        ],
        [Topic.Advice] =
        [
            "Three matching cards pay the most. The rest is patience.",
            "Save the multiplier for a close play.",
            "Hit the help button in a live play and one of us will come.",
            "A narrow lead scores nothing. Keep going until the gap is wide.",
            "Click Play during a live match and spin. Your yards add to ours.",
            "If a play is out of reach, keep your energy for the next one.",
            "{promotion}The top three go up at the end of the season.",
        ],
        [Topic.Energy] =
        [
            "Energy comes back with time, so don't sit on a full tank.",
            "The plus beside your energy shows the next free refill. Gold buys more.",
            "The daily rewards bring extra energy, and so do energy cards.",
        ],
        [Topic.Unsure] =
        [
            "Good question. No idea, honestly.", "That one's not in my playbook.", "Hard to say, {player}.", "I only know football, sorry.",
            "Ask me about the score or the table, those I can do.", "Maybe! Let's see how the next match goes.", "You've got me there.",
        ],
        [Topic.Agree] =
        [
            "Noted, {player}.", "I hear you.", "Fair enough.", "Sounds like a plan.", "Could be!", "Got it.", "Ha, okay.", "Roger that.",
            "Let's settle it on the field.", "Keep that energy for the next play.", "Good to have some life in this chat.",
            "Say it with yards, {player}!", "Copy that, {player}.", "We'll see soon enough.", "I'll put that in the playbook.",
            "Whatever happens, we've got your back.", "One play at a time.", "Understood. Helmets on.", "Alright then!", "Interesting take.",
            "You do the talking, I'll do the blocking.", "Chalk it on the board.", "Duly noted by the whole huddle.", "Okay, {player}. Eyes on the ball.",
        ],
        [Topic.SmallTalk] =
        [
            "Who's got energy left?",
            "I have a good feeling about this season.",
            "Defense wins titles. Yards help too.",
            "Reminder: ask for help early, not in the last five seconds.",
            "Our crest looks better with every win.",
            "Short gains add up. Keep spinning.",
            "Nobody wins a play alone.",
            "A cup run would suit this club.",
            "Check your helmets, everyone.",
            "Two matching cards and a slow third one. Best moment in the game.",
            "Spread the energy over the plays, there are eleven of them.",
            "The first play sets the tone.",
            "Never give up on the last play.",
            "A field goal is still three points.",
            "Don't forget to collect your match rewards.",
            "Training counts too, you know.",
            "One club, one huddle.",
            "Quiet in here. Everyone saving energy?",
            "Big plays are built from small ones.",
            "Let's make the other side work for every yard.",
            "{promotion}Division I is the goal. No rush.",
            "Win the middle plays and the end takes care of itself.",
            "If you see a help request, jump in. Even a few yards matter.",
            "No such thing as a safe lead.",
            "Best crest in the league, and I won't be told otherwise.",
            "The cards owe us a triple.",
            "Blocking is underrated.",
            "More yards, fewer excuses.",
            "Stay loud, {club}!",
            "Proud to play for the {club}.",
        ],
        [Topic.Table] =
        [
            "We're {place} in division {division}.",
            "Table check: {place}, with a record of {record}.",
            "{leader} are top for now. We're {place}.",
            "Somebody has to stop {leader}. Why not us?",
            "Top of the table, with {second} right behind us.",
            "{record} so far this season. That puts us {place}.",
            "{blank}The table is still blank. Division {division} is anyone's.",
        ],
        [Topic.NextMatch] =
        [
            "{next} in {wait}. Fill up that energy.",
            "Next up: {next}. Kick-off in {wait}.",
            "We meet {next} in {wait}.",
            "We play in {wait}. The plan against {next}: more yards.",
            "Kick-off is in {wait}, and {next} won't make it easy.",
            "We're on the field against {opponent} right now, play {play}!",
        ],
        [Topic.Score] =
        [
            "It's {score} against {opponent}.",
            "{score} in play {play}.",
            "Play {play} of 11, and it's {score}.",
            "Scoreboard says {score}. Keep pushing.",
            "No match right now. {next} in {wait}.",
        ],
        [Topic.KickOff] =
        [
            "Kick-off! Everyone in against {opponent}.",
            "We're live. Let's take the first play!",
            "Here come {opponent}. Helmets on!",
            "Game on. Pace your energy, it's a long match.",
            "That's the whistle. Go {club}!",
            "{opponent} today. Let's show them how it's done.",
            "Huddle up, the match has started.",
        ],
        [Topic.Touchdown] =
        [
            "Touchdown, {scorer}!",
            "{scorer} takes it all the way! {score}.",
            "What a play, {scorer}!",
            "Into the end zone! Well done, {scorer}.",
            "{points} points from {scorer}. That makes it {score}.",
            "{opponent} had no answer to {scorer} there.",
            "Yes! Touchdown, and it's {score}.",
            "{scorer}, you legend.",
            "That's how you finish a play. {score}!",
        ],
        [Topic.FieldGoal] =
        [
            "Through the uprights, {scorer}!", "Three points are three points. {score}.", "Nice kick, {scorer}.", "Field goal! It's {score} now.",
        ],
        [Topic.Conceded] =
        [
            "Ouch. {score}. Next play is ours.",
            "{opponent} got through. Heads up, everyone.",
            "That one hurt. Shake it off.",
            "We needed more yards on that one. {score}.",
            "They score {points}. Let's answer right away.",
            "Tighten up, everyone!",
        ],
        [Topic.CloseScore] =
        [
            "{score}! This one is going to the wire.",
            "So close. Spend whatever energy you have left!",
            "It's {score} in play {play}. All in!",
            "One good play decides this.",
            "Nothing between us and {opponent}. {score}.",
            "Now or never, {club}!",
        ],
        [Topic.Won] =
        [
            "Good win! {score}.", "{score} against {opponent}. Well played, everyone.", "That's a W!",
            "Great team effort. Rewards are waiting.", "Sorry, {opponent}. Not today.",
        ],
        [Topic.Lost] =
        [
            "{score}. We'll get the next one.", "Well played, {opponent}. We'll be back.", "Tough loss. Recharge and go again.",
            "Not our match. More yards next time.", "Chins up. There's always another kick-off.",
        ],
        [Topic.Tied] = ["{score}. Honors even.", "A tie with {opponent}. Could have been worse.", "All that running for a tie!"],
        [Topic.Promoted] = ["Promoted! Hello, division {division}!", "We're going up! What a season."],
        [Topic.Relegated] = ["Down to division {division}. We'll bounce straight back.", "Relegated. Time to rebuild."],
        [Topic.Stayed] = ["Season over: we finished {place}.", "Another season in division {division}. Let's go higher this time."],
        [Topic.Coming] =
        [
            "On my way, {player}!", "Got you. First yards are in.", "Right behind you, {player}.", "Spinning for you now.",
            "Coming through!", "You called? I'm in.", "Pushing with you, {player}.", "Reinforcements are here.",
        ],
        [Topic.ThanksForHelp] =
        [
            "Thanks for the yards, {player}!", "{player} to the rescue. Thank you!", "I owe you one, {player}.", "Great help, {player}.",
        ],
    };
}
