/*
 * Supplies sample plays and the messages that bring them and their changes to the client. Player,
 * Play and Run build single parts, and Match combines them into a whole match with finished,
 * running and coming plays. Follow has to deliver the plays before Gain, Push or End refer to one
 * of them by its ID.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Wire = Varnu.Tournaments;

namespace Gridora.Tests.MatchPlay;

/// <summary>Builds plays and delivers them to the game as server messages. The player's team is on the left.</summary>
static class FakePlays
{
    public const string Own = "herons";
    public const string Other = "anvils";

    /// <summary>
    /// Juno stands for the signed-in player and gets that player's ID; for other names the ID is
    /// the name itself.
    /// </summary>
    public static Wire.Player Player(string name, uint yards, bool isOwner = true) =>
        new() { Id = name == "Juno" ? FakeServer.Juno.Id : name, Name = name, Points = yards, IsOwner = isOwner, Level = 5 };

    /// <summary>A play of a minute.</summary>
    public static Wire.Action Play(string id, double startsIn, Wire.Player[] left, Wire.Player[] right) => new()
    {
        Id = id,
        Team2 = new() { TeamId = Own, Players = { left } },
        Team1 = new() { TeamId = Other, Players = { right } },
        Schedule = new() { Time = FakeSeason.At(startsIn), DurationInSeconds = 60 },
    };

    /// <summary>A run that the left side has won, or that the right side has stopped.</summary>
    public static Wire.ActionResult Run(string key, uint points) => new()
    {
        ScoringKey = key,
        Team2Score = points,
        TeamId = points > 0 ? Own : Other,
        PlayerId = points > 0 ? "Okoro" : "Tilda",
        Running = new()
        {
            PlayerScorer = "Okoro",
            PlayerAssist = FakeServer.Juno.Id,
            PlayerBlocker = "Tilda",
            SetupId = "narration_run_setup_4",
            NegativeId = "narration_run_stopped_2",
            ConversionId = "narration_extra_point_1",
        },
    };

    /// <summary>Eleven plays, of which the eighth is running.</summary>
    public static List<Wire.Action> Match() => [.. Enumerable.Range(1, 11).Select(number =>
    {
        // Plays 9 to 11 haven't begun: a factor of 0 wipes out their yards and leaves out the
        // supporters.
        var scale = number > 8 ? 0u : 1;
        // Starts are 60 seconds apart, the length of a play. Play 8 began 18 seconds ago and has
        // 42 left, when play 9 begins. Juno takes part in plays 1 to 8 and 10, Pell in 9 and 11.
        // Up to play 8, Tilda has 390 yards in odd plays, ahead of Brask's 342, and 90 in even
        // ones.
        var play = Play(
            $"p{number}",
            (number - 8) * 60 - 18,
            [Player("Okoro", 318 * scale), Player(number % 2 == 0 || number < 8 ? "Juno" : "Pell", 264 * scale), .. Supporters(scale, "Ines", "Noah", "Mara")],
            [Player("Brask", 342 * scale), Player("Tilda", (uint)(90 + number % 2 * 300) * scale), .. Supporters(scale, "Yuri", "Vera")]);
        // Plays 2, 4 and 6 are won with 7 points and credited to Okoro; 1, 3, 5 and 7 are stopped,
        // which Run derives from the 0 points and credits to Tilda. Play 8 and later have no
        // result yet.
        if (number < 8)
            play.ActionResult = number % 2 == 0 ? Run("td_n_field_goal", 7) : Run("blocked", 0);
        return play;
    })];

    public static void Follow(string matchId, IEnumerable<Wire.Action> plays)
    {
        Managers.Get<MatchSubscriptionManager>()!.SubscribeToMatch(matchId);
        // The score is fixed and not summed from the results of the plays that are passed.
        var status = new Wire.MatchStatus { Score = new() { Team2Score = 17, Team1Score = 10 }, Actions = { plays } };
        FakeServer.Send<SubscribeMatchMessage>(new() { SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = matchId, MatchStatus = status } } });
    }

    /// <summary>
    /// Reports a gain on one play; Push takes a whole update where a test needs other fields.
    /// </summary>
    public static void Gain(string playId, string teamId, string playerId, uint yards) =>
        Push(new() { ActionId = playId, TeamId = teamId, PlayerId = playerId, PlayerDeltaPoints = yards });

    public static void Push(Wire.PointsUpdate update) => FakeServer.Send<ActionEventPointsMessage>(new() { ActionEvent = new() { PointsUpdate = update } });

    public static void End(string playId, Wire.ActionResult result) =>
        FakeServer.Send<ActionEventResultMessage>(new() { ActionEvent = new() { ResultUpdate = new() { ActionId = playId, ActionDeltaScore = result } } });

    /// <summary>
    /// Yards fall by 53 from one name to the next: 201, 148, 95, 42. A fifth name would go below
    /// zero and wrap round in the cast, so four is the limit. The scale only decides whether there
    /// are supporters at all.
    /// </summary>
    static IEnumerable<Wire.Player> Supporters(uint scale, params string[] names) =>
        scale == 0 ? [] : names.Select((name, index) => Player(name, (uint)(201 - 53 * index), isOwner: false));
}
