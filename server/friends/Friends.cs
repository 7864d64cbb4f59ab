/*
 * Keeps the friend lists stored in FriendsState and pushes changes to players who are online and
 * have the social network. Describe builds the full list and, on first use, has Seed choose the
 * bot friends; Connect adds a friendship on both sides. Presence has two sources: Announce reacts
 * to logins and logouts, while Tick compares the waking hours of bots.
 */
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Friend lists and their presence pushes. The social network is simulated: a player's first friends are bots.</summary>
static class Friends
{
    /// <summary>
    /// An upper limit: a pick that is no bot or is already listed is not replaced, so a player may
    /// start with fewer.
    /// </summary>
    const int FirstFriends = 6;

    /// <summary>
    /// A player without the social network gets an empty list, so the request is still answered.
    /// </summary>
    public static void Answer(Caller caller) => caller.Reply(Describe(caller.World, caller.Player));

    public static void Connect(World world, Player first, Player second)
    {
        // Each side is stored even if that player is offline or lacks the social network; only the
        // push depends on it.
        foreach (var (player, friend) in new[] { (first, second), (second, first) })
        {
            var friends = world.StateOf<FriendsState>(player).Friends;
            if (!friends.Contains(friend.Id))
                friends.Add(friend.Id);
            if (IsListening(world, player))
                world.Send(player.Id, Describe(world, player));
        }
    }

    /// <summary>
    /// Goes by the player's own list, which works for friendships that Connect stored on both
    /// sides. Seed stores them only on the human's side.
    /// </summary>
    public static void Announce(World world, Player player, bool online)
    {
        foreach (var friend in FriendsOf(world, player).Where(friend => IsListening(world, friend)))
            world.Send(friend.Id, Push(player, online));
    }

    /// <summary>Notifies online players when their bot friends go online or offline.</summary>
    public static void Tick(World world)
    {
        // Looks back one second, the interval of the timer, so that consecutive runs cover
        // adjoining spans. Without a shift change in it, no friend list is read.
        var before = world.Now.AddSeconds(-1);
        if (!BotHours.ShiftChanged(before, world.Now))
            return;

        foreach (var player in world.Online.Keys.Select(world.Records.Get<Player>).Where(player => IsListening(world, player)))
            foreach (var friend in FriendsOf(world, player).Where(friend => BotHours.IsAwake(friend, world.Now) != BotHours.IsAwake(friend, before)))
                world.Send(player.Id, Push(friend, BotHours.IsAwake(friend, world.Now)));
    }

    /// <summary>Those whom the deleted player brought in keep a referrer, so that they cannot be counted again.</summary>
    public static void RemoveDeleted(World world, AccountDeleted deleted)
    {
        var id = deleted.Player.Id;
        foreach (var state in world.Records.Where<FriendsState>(state => state.ReferrerId == id || state.Friends.Contains(id)))
        {
            state.Friends.Remove(id);
            if (state.ReferrerId == id)
                state.ReferrerId = deleted.MaskedId;
            // The state has the same id as its player. The full list is sent anew, and the deleted
            // id is already gone from it.
            if (world.Records.Get<Player>(state.Id) is var friend && IsListening(world, friend))
                world.Send(friend.Id, Describe(world, friend));
        }
    }

    static bool HasNetwork(Player player) => player.Services.Contains(AccountLoginRealm.Facebook);

    static bool IsListening(World world, Player player) => HasNetwork(player) && world.Online.ContainsKey(player.Id);

    /// <summary>Leaves out deleted accounts.</summary>
    static IEnumerable<Player> FriendsOf(World world, Player player) =>
        (world.Records.Find<FriendsState>(player.Id)?.Friends ?? []).Select(world.Records.Find<Player>).OfType<Player>();

    static FromServer Describe(World world, Player player)
    {
        var response = new FriendsResponse();
        if (HasNetwork(player))
        {
            // Comes before the list is read, so the first reply already contains the bots.
            Seed(world, player);
            response.FriendsList.AddRange(FriendsOf(world, player).Select(friend => new Friend { UserId = friend.Id, Friendship = Friendship.Facebook }));
        }

        return new() { FriendsResponse = response };
    }

    /// <summary>Half of the first friends play in the lowest division, where a new player can join them.</summary>
    static void Seed(World world, Player player)
    {
        var state = world.StateOf<FriendsState>(player);
        if (state.IsSeeded)
            return;

        // Set before anything is picked, so there is one attempt, even if no club has members yet.
        state.IsSeeded = true;
        var clubs = world.Records.Where<Club>(club => club.Members.Count > 0);
        // The lowest division has the highest number: of 1, 2 and 5 it is 5. Without clubs the
        // predicate does not run, so Max cannot fail on an empty list.
        var lowest = clubs.FindAll(club => club.Division == clubs.Max(other => other.Division));
        for (var i = 0; i < FirstFriends && clubs.Count > 0; i++)
        {
            // Rounds 0, 2 and 4 pick from the lowest division, the others from all clubs that have
            // members.
            var member = world.Records.Get<Player>(world.Random.Pick(world.Random.Pick(i % 2 == 0 ? lowest : clubs).Members));
            if (member.IsBot && !state.Friends.Contains(member.Id))
                state.Friends.Add(member.Id);
        }
    }

    static FromServer Push(Player friend, bool online) => new()
    {
        FriendEvent = online ? new() { FriendOnlineUpdate = new() { UserId = friend.Id } } : new() { FriendOfflineUpdate = new() { UserId = friend.Id } },
    };
}
