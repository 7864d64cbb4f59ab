/*
 * Simulates a player who takes one turn every few seconds, according to a PlayStyle. The caller
 * alternates Collect, which requests whatever is on offer, with TakeTurn, which spins or spends
 * the turn on something else, and advances the clock in between. Decisions are made from the
 * server's records inside world.Do, and the resulting requests go through the client. The open
 * screen, pending minigame turns and past purchases are remembered from one turn to the next.
 */
using System.Text.Json.Nodes;
using Gridora.Server;
using Gridora.Tests.Server;
using Varnu.Slot;
using ServerMatch = Gridora.Server.Match;
using ServerPlayer = Gridora.Server.Player;
using ServerSeason = Gridora.Server.Season;
using ServerTraining = Gridora.Server.Training;

namespace Gridora.Tests.Economy;

/// <summary>
/// Spins whenever possible and collects what is offered. It reads the world in place of a screen, but acts only through requests.
/// </summary>
sealed class ScriptedPlayer(World world, TestClient client, PlayStyle style)
{
    /// <summary>The play screen's average time from one spin to the next.</summary>
    public const int TurnSeconds = 3;

    /// <summary>
    /// A minigame costs two turns after its spin, or six seconds.
    /// </summary>
    const int MinigameTurns = 2;
    const string EnergyOffer = "energy_small";
    const string StarterPack = "pack_starter";

    /// <summary>The client offers it to a player without energy, for half an hour at a time.</summary>
    const string HalfPriceOffer = "offer_energy";
    static readonly TimeSpan halfPricePause = TimeSpan.FromMinutes(30);

    /// <summary>The play or training whose screen is open, as a request without a multiplier.</summary>
    SlotRequest screen = new();
    /// <summary>
    /// Turns still to sit out; TakeTurn counts them down before it considers anything else.
    /// </summary>
    int busyTurns;
    /// <summary>
    /// The last live match whose reward was requested, so that it is requested once and not on each
    /// turn.
    /// </summary>
    string? rewardedMatch;
    bool hasStarterPack;
    /// <summary>
    /// Starts at the earliest possible date, which makes the first half-price offer available at
    /// once.
    /// </summary>
    DateTimeOffset nextHalfPrice;

    /// <summary>
    /// Looked up on each use. The private helpers read it without locking of their own, so their
    /// callers wrap them in world.Do.
    /// </summary>
    ServerPlayer Me => world.Records.Get<ServerPlayer>(client.Record.Id);

    public uint Level => world.Do(() => Me.Level);
    public bool HasEnergy => world.Do(() => Me.Holds(Products.Energy, 1));
    public bool IsMatchLive => world.Do(() => LiveMatch() != null);

    /// <summary>
    /// The list is completed inside world.Do, because a lazy sequence would read the world later,
    /// outside it.
    /// </summary>
    public Task Collect() => Send(world.Do(() => Offers().ToList()));

    /// <summary>
    /// Spins for the live play, else in the training, else for the club's next match. Changing the screen, a minigame and
    /// a visit to the shop take turns of their own.
    /// </summary>
    /// <returns>Whether a spin was accepted.</returns>
    public async Task<bool> TakeTurn()
    {
        if (busyTurns > 0)
        {
            busyTurns--;
            return false;
        }

        if (world.Do(ChoosePurchase) is { } purchase)
        {
            await Send([purchase]);
            return false;
        }

        var target = world.Do(() => OpenPlay(LiveMatch()));
        // A keen player saves energy for live plays and skips these. For others the training is
        // asked for only if no live play is open, and the next match only if there is no training
        // either.
        if (!style.IsKeen)
            target ??= await OpenTraining() ?? world.Do(() => OpenPlay(NextMatch()));
        // An empty request stands for having nothing to spin for. It compares by value, so the
        // checks below work on a new object.
        target ??= new();
        if (!target.Equals(screen))
        {
            await ChangeScreen(target);
            return false;
        }
        if (!HasEnergy || target.Equals(new SlotRequest()))
            return false;

        // Set on this turn's new request and never on the remembered screen. Otherwise the next
        // target, which has no multiplier, would differ and cost another change of screen.
        target.Multiplier = (uint)world.Do(ChooseMultiplier);
        // Expects exactly one slot response among the messages received. It has no cards if the
        // spin was refused, and the turn then counts as waiting.
        var cards = (await Send([new() { SlotRequest = target }])).Single(message => message.SlotResponse != null).SlotResponse.Cards;
        if (cards?.MinigameOutcome != null)
            busyTurns = MinigameTurns;
        if (cards?.MinigameOutcome?.GiftingOutcome?.Options is [var gift, ..])
            await Send([new() { MinigameRequest = new() { GiftingRequest = new() { GiftId = gift.GiftId } } }]);
        return cards != null;
    }

    /// <summary>
    /// Only trainings carry an event id, so going from one play to another sends nothing. The old
    /// training's reward is disabled before a new one is enabled.
    /// </summary>
    async Task ChangeScreen(SlotRequest target)
    {
        if (screen.EventId != "")
            await Send([new() { DisableTrainingRewardRequest = new() { EventId = screen.EventId } }]);
        if (target.EventId != "")
            await Send([new() { EnableTrainingRewardRequest = new() { EventId = target.EventId } }]);
        screen = target;
    }

    int ChooseMultiplier()
    {
        if (!style.RaisesMultiplier)
            return 1;
        // With 90 seconds left and 3 per turn there are 30 spins to pay for, so x2 needs at least
        // 60 energy. Without a live match, or for other styles, this is 0 and only the row's
        // minimum counts.
        var spinsToPay = style.IsKeen && LiveMatch() is { } live ? (int)(live.End - world.Now).TotalSeconds / TurnSeconds : 0;
        // Last picks the highest multiplier only while the rows are in ascending order. The x1 row
        // qualifies without energy, so there is a match even when the player has none.
        return SpinTable.Of(world.Content).Multipliers
            .Last(row => row.Multiplier == 1 || Me.Holds(Products.Energy, Math.Max(row.MinEnergy, row.Multiplier * spinsToPay))).Multiplier;
    }

    FromClient? ChoosePurchase()
    {
        if (style.IsKeen && !hasStarterPack)
        {
            // Set before the purchase is sent, so the pack is tried once whatever the answer.
            hasStarterPack = true;
            var receipt = JsonNode.Parse(Store.Sell(world, StarterPack))!;
            return new() { ValidateTransactionRequest = new() { GooglePlayPurchase = new() { ReceiptData = $"{receipt["data"]}", Signature = $"{receipt["signature"]}" } } };
        }

        // A keen player buys during a live match as soon as only x1 would last; others wait until
        // not one energy is left.
        var needsEnergy = style.IsKeen ? LiveMatch() != null && ChooseMultiplier() == 1 : !Me.Holds(Products.Energy, 1);
        var offer = style.IsKeen && world.Now >= nextHalfPrice ? HalfPriceOffer : EnergyOffer;
        if (!style.SpendsGold || !needsEnergy || !Me.Holds(Products.Gold, world.Content.Offer(offer, "soft_purchase")!.Price))
            return null;

        // The pause starts only after the gold check, so an offer that was too expensive stays
        // available.
        if (offer == HalfPriceOffer)
            nextHalfPrice = world.Now + halfPricePause;
        return new() { SoftPurchaseRequest = new() { PurchaseId = offer } };
    }

    IEnumerable<FromClient> Offers()
    {
        foreach (var reward in Me.Rewards)
            yield return new() { CollectRewardRequest = new() { RewardId = reward.Id } };
        if (FreeGold.Next(world, Me) <= world.Now)
            yield return new() { FreeRewardRequest = new() };

        var live = LiveMatch()?.Id;
        // Building the request also marks the match as rewarded, so this sequence should be
        // enumerated once per collection.
        if (live != null && live != rewardedMatch)
            yield return new() { CollectLiveRewardRequest = new() { MatchId = rewardedMatch = live } };

        // Gifts of yards stay in the inbox until a match is live; other gifts are consumed at any
        // time.
        foreach (var gift in Me.Inbox.Select(entry => entry.GiftNotification).Where(gift => gift != null && (live != null || gift.ProductId != Spins.Yards)))
            yield return new() { MinigameRequest = new() { GiftingRequest = new() { Type = GiftingRequest.Types.Type.Consume, GiftId = gift.GiftId } } };

        // A prize of yards needs an open play.
        if (live == null)
            yield break;
        var progress = PassProgress.Of(world, Me);
        // Takes the ranks whose points are reached and that have a free prize. The new prize
        // object is found among the claimed ones because messages compare by value.
        foreach (var row in world.Content.Rows("seasonTrackRanks").Where(row => row.Int("points") <= progress.Points && row.Text("freePrize") != ""))
            if (new STPrize { Type = STType.Free, Rank = (uint)row.Int("rank") } is var prize && !progress.Claimed.Contains(prize))
                yield return new() { SeasonTrackClaimRequest = new() { Prize = prize, MatchId = live } };
    }

    /// <summary>
    /// The request goes out first, so the record is read after the server has handled it. A
    /// training that is missing, over or not yet started gives null.
    /// </summary>
    async Task<SlotRequest?> OpenTraining()
    {
        await Send([new() { VisibleEventsRequest = new() }]);
        return world.Do(() => world.Records.Get<ServerTraining>(Me.Id) is { IsOver: false } training && training.Start <= world.Now
            ? new SlotRequest { EventId = training.EventId }
            : null);
    }

    ServerMatch? TodaysMatch() => world.Records.Get<Club>(client.Team).Match is { } id ? world.Records.Get<ServerMatch>(id) : null;

    /// <summary>
    /// The start counts as live and the end does not.
    /// </summary>
    ServerMatch? LiveMatch() => TodaysMatch() is { } match && match.Start <= world.Now && world.Now < match.End ? match : null;

    /// <summary>
    /// Today's match if it has not begun, else the first later fixture of the club that already has
    /// a match record. On day 4 the search skips calendar entries 0 to 4. Null if nothing is left
    /// in the season.
    /// </summary>
    ServerMatch? NextMatch()
    {
        if (TodaysMatch() is { } today && world.Now < today.Start)
            return today;
        var division = world.Records.Get<Club>(client.Team).Division;
        return ServerSeason.Calendar.Skip(Seasons.Now(world).Day + 1)
            .SelectMany(day => Seasons.Fixtures(world, day.Competition, division, day.Round))
            .Where(fixture => fixture.Home == client.Team || fixture.Away == client.Team)
            .Select(fixture => Gridora.Server.Matches.Read(world, fixture.Id)).FirstOrDefault(match => match != null);
    }

    /// <summary>
    /// Picks the first play that the player may contribute to, and leaves the multiplier unset so
    /// that the result can be compared with the open screen.
    /// </summary>
    SlotRequest? OpenPlay(ServerMatch? match) =>
        match?.Plays.Find(play => Gridora.Server.Matches.CanContribute(world, Me, match.Id, play.Id)) is { } open ? new() { MatchId = match.Id, ActionId = open.Id } : null;

    /// <summary>
    /// Sends in order and reads the replies together at the end. An empty list still takes in the
    /// messages that are waiting.
    /// </summary>
    async Task<List<FromServer>> Send(List<FromClient> requests)
    {
        foreach (var request in requests)
            await client.Send(request);
        return await client.ReceiveAll();
    }
}
