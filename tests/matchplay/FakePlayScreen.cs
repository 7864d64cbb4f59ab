/*
 * Opens the play screen on a match that exists only as messages sent to the client, and then lets
 * a test act as its server. Open subscribes, delivers a status with eleven plays, joins the
 * running one and shows the page, in that order. Reply, Gain and EndPlay afterwards send spin
 * answers, yards and the result, the latter two for that same play. They rely on Open having run
 * first.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Slot;
using Wire = Varnu.Tournaments;

namespace Gridora.Tests.MatchPlay;

/// <summary>Puts the play screen into the middle of a live match, and plays the server's part for it.</summary>
static class FakePlayScreen
{
    /// <summary>
    /// This team is sent as Team2 and the other one as Team1, so the score of 10 to 17 has the
    /// player's team ahead.
    /// </summary>
    public const string Own = "herons";
    public const string Other = "anvils";

    const string MatchId = "day 7";
    /// <summary>
    /// Number of the play that Open joins. The start times are counted from it, and the later
    /// messages name it by its ID.
    /// </summary>
    const int Current = 8;

    /// <summary>
    /// Plays follow each other without a gap, each lasting secondsLeft. With 222, play 7 began 222
    /// seconds ago and ends now, play 8 begins now, and play 9 begins in 222 seconds.
    /// </summary>
    public static UISlotsPage Open(uint secondsLeft = 222)
    {
        HomeRowSamples.Fill();
        // The subscription precedes the status, which answers it under the same match ID.
        Managers.Get<MatchSubscriptionManager>()!.SubscribeToMatch(MatchId);
        var status = new Wire.MatchStatus { Score = new() { Team1Score = 10, Team2Score = 17 } };
        status.Actions.AddRange(Enumerable.Range(1, 11).Select(number => new Wire.Action
        {
            Id = $"p{number}",
            Team2 = Side(Own, ("Okoro", 318), (FakeServer.Juno.Id, 264), ("Ines", 201), ("Noah", 148), ("Sami", 120), ("Zoe", 115), ("Wim", 118)),
            Team1 = Side(Other, ("Brask", 342), ("Tilda", 251), ("Yuri", 176), ("Vera", 121), ("Ben", 110), ("Ada", 107)),
            Schedule = new()
            {
                Time = DateTimeUtils.ConvertToIso(DateTimeUtils.GetCurrentTime().AddSeconds((number - Current) * secondsLeft)),
                DurationInSeconds = secondsLeft,
            },
        }));
        FakeServer.Send<SubscribeMatchMessage>(new() { SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = MatchId, MatchStatus = status } } });
        // The play can be joined only after the status has brought it, and the page opens on the
        // joined play.
        Managers.Get<ActionsManager>()!.JoinAction($"p{Current}");
        UIWrapper.OpenPage<UISlotsPage>();
        return (UISlotsPage)UIWrapper.CurrentPage!;
    }

    /// <summary>Answers a spin. The cards' ids are separated by spaces.</summary>
    public static void Reply(string cards, params (string Product, uint Quantity)[] rewards)
    {
        // Empty entries are dropped, so an empty string answers with no cards and double spaces do
        // no harm.
        var response = new SlotResponse { Cards = new() { CardsIds = { cards.Split(' ', StringSplitOptions.RemoveEmptyEntries) } } };
        response.Cards.SlotRewards.AddRange(rewards.Select(reward => new SlotReward { ProductId = reward.Product, Quantity = reward.Quantity }));
        FakeServer.Send<SlotMessage>(new() { SlotResponse = response });
        // Yards are credited only if progression is the first reward: ("progression", 40) also
        // sends a gain of 40 for Juno, while the same reward in second place sends none.
        if (rewards is [("progression", var yards), ..])
            Gain(Own, FakeServer.Juno.Id, yards);
    }

    /// <summary>
    /// The yards are a delta, added to what the player has, not a new total.
    /// </summary>
    public static void Gain(string team, string player, uint yards) => FakeServer.Send<ActionEventPointsMessage>(new()
    {
        ActionEvent = new() { PointsUpdate = new() { ActionId = $"p{Current}", TeamId = team, PlayerId = player, PlayerDeltaPoints = yards } },
    });

    /// <summary>
    /// Ends the current play with 7 points for Team2, the player's own side, and with Juno as the
    /// scorer.
    /// </summary>
    public static void EndPlay() => FakeServer.Send<ActionEventResultMessage>(new()
    {
        ActionEvent = new()
        {
            ResultUpdate = new()
            {
                ActionId = $"p{Current}",
                ActionDeltaScore = new()
                {
                    ScoringKey = "td_n_field_goal", Team2Score = 7, PlayerId = FakeServer.Juno.Id, TeamId = Own,
                    Running = new() { PlayerScorer = FakeServer.Juno.Id, SetupId = "narration_run_setup_1", ConversionId = "narration_touchdown_1" },
                },
            },
        },
    });

    /// <summary>
    /// The ID doubles as the name, and the first two players passed are the owners. The order is
    /// sent as given and needn't follow the yards.
    /// </summary>
    static Wire.ActionTeam Side(string team, params (string Id, uint Yards)[] players) => new()
    {
        TeamId = team,
        Players = { players.Select((player, i) => new Wire.Player { Id = player.Id, Name = player.Id, Points = player.Yards, IsOwner = i < 2, Level = 9 }) },
    };
}
