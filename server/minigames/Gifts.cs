/*
 * Handles a gift from the spin that wins it to the moment its receiver collects it. Offer stores
 * three options for the winner in GiftOffer, Send turns one of them into an inbox entry through
 * Deliver, and Consume pays that entry out through Credit. Clients reach the last two through
 * Answer, while a bot's choice is submitted right after the offer. The stored offer and the inbox
 * entry are each removed when used, so neither can be used twice.
 */
using Google.Protobuf;
using Varnu.Lobby;
using Varnu.Slot;
using Notification = Varnu.NotificationHub.Notification;
using Reason = Varnu.Slot.Failure.Types.Reason;

namespace Gridora.Server;

/// <summary>Gifts: won on a spin, sent to one of three players, and consumed from that player's inbox.</summary>
static class Gifts
{
    /// <summary>The product of the slot outcomes that win a gift.</summary>
    public const string Product = "gift";

    /// <summary>The client's screen has exactly this many cards.</summary>
    const int OptionsCount = 3;

    static readonly TimeSpan lifetime = TimeSpan.FromDays(3);

    public static void Offer(World world, Spin spin)
    {
        var (sender, rows) = (spin.Player, world.Content.Rows("giftOptions").ToArray());
        var receivers = ChooseReceivers(world, sender);
        // With fewer receivers than the screen has cards, or no configured gifts, the spin gets no
        // gift outcome and an offer from an earlier spin stays open.
        if (receivers.Count < OptionsCount || rows.Length == 0)
            return;

        world.Random.Shuffle(rows);
        // Rows repeat if there are too few: two rows give the three receivers rows 0, 1 and 0.
        List<GiftData> options = [.. receivers.Select((receiver, i) => Option(world, receiver, rows[i % rows.Length], spin.Multiplier))];
        world.StateOf<GiftOffer>(sender).Options = options;
        spin.Cards.MinigameOutcome = new() { GiftingOutcome = new() { Options = { options } } };
        if (!sender.IsBot)
            return;

        // Options and receivers share their order, so an index into one fits the other. The first
        // human is preferred; with only bots FindIndex gives -1, which becomes option 0.
        var choice = options[Math.Max(0, receivers.FindIndex(receiver => !receiver.IsBot))];
        Bots.TrySend(world, sender, new() { MinigameRequest = new() { GiftingRequest = new() { GiftId = choice.GiftId } } });
    }

    public static void Answer(Caller caller, GiftingRequest? request)
    {
        var response = request?.Type switch
        {
            GiftingRequest.Types.Type.Send => Send(caller.World, caller.Player, request.GiftId),
            GiftingRequest.Types.Type.Consume => Consume(caller.World, caller.Player, request),
            _ => Refusal(Reason.InvalidMinigame),
        };
        caller.Reply(new() { MinigameResponse = response });
        // The client has already marked the gift as collected. The whole inbox corrects that.
        if (request?.Type == GiftingRequest.Types.Type.Consume && response.Failure != null)
            Inbox.Answer(caller);
    }

    /// <summary>
    /// The gift id doubles as the notification id, and Consume uses it to find and remove the
    /// entry. For a bot the result of Credit is ignored, so a bot without an open play gets no
    /// yards.
    /// </summary>
    public static Gift Deliver(World world, Player sender, Player receiver, GiftData option)
    {
        var expiry = (world.Now + lifetime).ToWire();
        // A bot has no use for an inbox, and takes its gift at once.
        if (receiver.IsBot)
            Credit(world, receiver, option.ProductId, option.Quantity, match: Matches.TodaysOf(world, receiver.ClubId));
        else
            Inbox.Put(world, receiver, sender, new Notification
            {
                NotificationId = option.GiftId,
                GiftNotification = new() { GiftId = option.GiftId, SenderId = sender.Id, ProductId = option.ProductId, Quantity = option.Quantity, ExpiresOn = expiry },
            });
        return new() { GiftId = option.GiftId, SenderId = sender.Id, ProductId = option.ProductId, Quantity = option.Quantity, ExpiresOn = expiry };
    }

    /// <summary>Teammates; a small club is filled up with players of another one.</summary>
    static List<Player> ChooseReceivers(World world, Player sender)
    {
        string[] ids = sender.ClubId == null ? [] : [.. world.Records.Get<Club>(sender.ClubId).Members.Where(id => id != sender.Id)];
        world.Random.Shuffle(ids);
        if (ids.Length < OptionsCount)
        {
            // A copy, because Rivals can return a club's own member list, which the shuffle would
            // otherwise reorder.
            string[] others = [.. Rivals.Of(world, sender)];
            world.Random.Shuffle(others);
            ids = [.. ids, .. others];
        }
        return [.. ids.Take(OptionsCount).Select(world.Records.Get<Player>)];
    }

    static GiftData Option(World world, Player receiver, SheetRow row, int multiplier)
    {
        var club = world.Records.Get<Club>(receiver.ClubId!);
        var isJackpot = world.Random.Next(100) < row.Int("jackpotPercentage");
        // Worked out as long so that the multiplication cannot overflow before the cap applies. A
        // quantity of 50 at multiplier 3 with a maximum of 100 gives 100, and a 0 is raised to 1.
        var quantity = (long)row.Int(isJackpot ? "jackpotQuantity" : "quantity") * multiplier;
        return new()
        {
            GiftId = world.Random.NextId(),
            ProductId = row.Text("product"),
            Quantity = (uint)Math.Max(1, Math.Min(quantity, row.Int("maxQuantity", int.MaxValue))),
            IsJackpot = isJackpot,
            ReceiverId = receiver.Id,
            ReceiverDisplayName = receiver.Name,
            ReceiverTeamId = club.Id,
            ReceiverTeamName = club.Name,
            ReceiverTeamLogo = new() { Bg = club.Crest, Fg = club.Crest },
        };
    }

    static MinigameResponse Send(World world, Player sender, string giftId)
    {
        if (world.Records.Find<GiftOffer>(sender.Id)?.Options.Find(option => option.GiftId == giftId) is not { } chosen
            || world.Records.Find<Player>(chosen.ReceiverId) is not { } receiver)
            return Refusal(Reason.InvalidMinigame);

        // Removed before delivery, so a repeated request finds no offer and is refused.
        world.Records.Remove<GiftOffer>(sender.Id);
        return new() { Outcome = new() { GiftingOutcome = new() { Gift = Deliver(world, sender, receiver, chosen) } } };
    }

    static MinigameResponse Consume(World world, Player player, GiftingRequest request)
    {
        if (Inbox.Find(player, request.GiftId)?.GiftNotification is not { } gift || Times.FromWire(gift.ExpiresOn) <= world.Now)
            return Refusal(Reason.InvalidMinigame);

        // Only yards need a match: the requested one, or today's if the request names none.
        var match = gift.ProductId != Spins.Yards ? null : request.MatchId.Length > 0 ? Matches.Read(world, request.MatchId) : Matches.TodaysOf(world, player.ClubId);
        if (Credit(world, player, gift.ProductId, gift.Quantity, match) is not { } updates)
            return Refusal(Reason.InvalidMatch);

        // Comes after the credit has succeeded, so a refused gift stays in the inbox.
        Inbox.Remove(player, request.GiftId);
        return new() { Outcome = new() { GiftingOutcome = new() { GiftConsumed = gift.GiftId } }, Extension = updates.ToByteString() };
    }

    /// <summary>Yards go to the match's first open play. Returns null, with nothing changed, if the player has none there.</summary>
    static WalletUpdates? Credit(World world, Player player, string product, uint quantity, Match? match)
    {
        if (product != Spins.Yards)
            return Wallet.Change(world, player, (product, (int)quantity));
        // An empty update means success without a wallet change, which callers must tell apart
        // from null.
        return Matches.ContributeToNextPlay(world, player, match, quantity) ? new() : null;
    }

    static MinigameResponse Refusal(Reason reason) => new() { Failure = new() { Reason = reason } };
}
