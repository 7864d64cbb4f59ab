namespace Gridora.Server;

/// <summary>Sends one inbox entry of a chosen kind from a bot, for the switchboard. Each can be claimed or answered like a real one.</summary>
static class SampleEntries
{
    static readonly TimeSpan Protection = TimeSpan.FromHours(2);

    static readonly Dictionary<string, Action<World, Player>> kinds = new()
    {
        ["gift"] = (world, player) => Gift(world, player, Products.Energy, 10),
        ["yards"] = (world, player) => Gift(world, player, Spins.Yards, 120),
        ["helmet"] = (world, player) => Loss(world, player, Products.Helmets, 1),
        ["experience"] = (world, player) => Loss(world, player, Products.Experience, 20),
        ["protection"] = (world, player) => Inbox.Put(world, player, player, new()
        {
            SkillProtection = new() { ExpiresOn = (world.Now + Protection).ToWire(), DurationSecs = (uint)Protection.TotalSeconds },
        }),
        ["invite"] = Invite,
        ["request"] = Request,
        ["accepted"] = (world, player) => Outcome(world, player, accepted: true),
        ["refused"] = (world, player) => Outcome(world, player, accepted: false),
        ["referral"] = (world, player) => InboxBonuses.GiveReferralBonus(world, player, AnyBot(world)),
        ["sign-in"] = InboxBonuses.OfferSignInBonus,
        ["friends"] = (world, player) => FriendsTrack.AddFriend(world, player, AnyBot(world)),
    };

    public static IEnumerable<string> Kinds => kinds.Keys;

    public static void Send(World world, Player player, string kind) => kinds[kind](world, player);

    static Player AnyBot(World world) => world.Random.Pick(world.Records.Where<Player>(player => player.IsBot));

    static List<Club> OtherClubs(World world, Player player) => world.Records.Where<Club>(club => club.Id != player.ClubId && Clubs.WhyNot(player, club) == null);

    static void Gift(World world, Player player, string product, uint quantity)
    {
        var (id, sender) = (world.Random.NextId(), AnyBot(world));
        Inbox.Put(world, player, sender, new()
        {
            NotificationId = id,
            GiftNotification = new() { GiftId = id, SenderId = sender.Id, ProductId = product, Quantity = quantity, ExpiresOn = world.Now.AddDays(3).ToWire() },
        });
    }

    static void Loss(World world, Player player, string product, int amount)
    {
        if (player.Holds(product, amount)) world.Send(player.Id, new() { WalletUpdates = Wallet.Change(world, player, (product, -amount)) });
        Inbox.Put(world, player, AnyBot(world), new() { StandardNotification = new() { Style = "lose", ProductId = product, Delta = -amount } });
    }

    /// <summary>Each call is from another member of the same club.</summary>
    static void Invite(World world, Player player)
    {
        var members = OtherClubs(world, player).SelectMany(club => club.Members).Select(world.Records.Get<Player>);
        Invites.Deliver(world, members.First(host => Invites.StatusOf(world, host, player) == Varnu.Teams.Player.Types.InviteStatus.Invitable), player);
    }

    /// <summary>Reaches the player only as a captain.</summary>
    static void Request(World world, Player player)
    {
        var club = world.Records.Get<Club>(player.ClubId ?? "");
        Applications.Open(world, Bots.CreateFreeAgent(world, club), club);
    }

    static void Outcome(World world, Player player, bool accepted)
    {
        var club = world.Random.Pick(OtherClubs(world, player));
        Applications.Decide(world, Applications.Open(world, player, club), world.Records.Get<Player>(club.Captains.First()), accepted);
    }
}
