using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>
/// The invitations of the simulated social network. Every user has the same acquaintances who do not play yet; one who is
/// invited joins the game as a bot and reports the invitation, as a human's client does.
/// </summary>
static class SocialNetwork
{
    /// <summary>Bounds what one account can store.</summary>
    const int MaxInvited = 100;
    const int MaxNameLength = 40;

    static readonly string[] acquaintances =
    [
        "Nora Lind", "Theo Marsh", "Priya Nair", "Owen Clarke", "Lena Vogt", "Mateo Ruiz", "Aiko Mori", "Samir Haddad",
        "Chloe Petit", "Jonah Weiss", "Marta Silva", "Emre Kaya", "Freya Holm", "Dario Conti", "Amara Obi", "Liam Doyle",
        "Sofia Reyes", "Anton Novak", "Leila Amari", "Hugo Blanc",
    ];

    public static List<string> Invitable(World world, Player player) => [.. acquaintances.Except(world.StateOf<SentInvites>(player).Names)];

    /// <summary>Invites each name at most once per account. A recipient's invitation id is "REQUEST_NAME".</summary>
    /// <returns>The request id.</returns>
    public static string Invite(World world, Player player, IEnumerable<string?> names)
    {
        var (requestId, invited) = (world.Random.NextId(), world.StateOf<SentInvites>(player).Names);
        foreach (var name in names.OfType<string>().Where(name => name.Length <= MaxNameLength).Except(invited).Take(MaxInvited - invited.Count).ToList())
        {
            invited.Add(name);
            var invite = world.Records.Add(new SocialInvite { Id = $"{requestId}_{name}", SenderId = player.Id });
            if (acquaintances.Contains(name))
                Jobs.Schedule(world, world.Now.AddSeconds(world.Random.Next(20, 60)), new Arrival(invite.Id, name));
        }
        return requestId;
    }

    /// <summary>Consumes an invitation and returns its sender; null if it is unknown or used.</summary>
    public static Player? TakeInvite(World world, string id)
    {
        if (world.Records.Find<SocialInvite>(id) is not { } invite)
            return null;
        world.Records.Remove<SocialInvite>(id);
        return world.Records.Get<Player>(invite.SenderId);
    }

    public static void RemoveInvitesOf(World world, Player player)
    {
        foreach (var invite in world.Records.Where<SocialInvite>(invite => invite.SenderId == player.Id))
            world.Records.Remove<SocialInvite>(invite.Id);
    }

    [StoredAs("SocialInvite")]
    sealed class SocialInvite : Record
    {
        public required string SenderId { get; init; }
    }

    [StoredAs("SentSocialInvites")]
    sealed class SentInvites : PlayerState
    {
        public List<string> Names { get; set; } = [];
    }

    [StoredAs("InvitedFriendArrival")]
    sealed record Arrival(string InviteId, string Name) : IJob
    {
        public void Run(World world)
        {
            if (world.Records.Find<SocialInvite>(InviteId) is not { } invite)
                return;
            var bot = world.Records.Add(new Player
            {
                Id = world.Random.NextId(),
                Name = Name,
                Country = world.Records.Get<Player>(invite.SenderId).Country,
                IsBot = true,
                Services = [AccountLoginRealm.Facebook],
            });
            world.Registry.Dispatch(Caller.ForBot(world, bot), new() { FacebookReferralInviteList = new() { IdList = { InviteId } } });
        }
    }
}
