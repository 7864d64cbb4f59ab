using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Online status. Bots follow a schedule of shifts, so that they come and go.</summary>
static class Presence
{
    public static bool IsOnline(World world, Player player) =>
        player.IsBot ? BotHours.IsAwake(player, world.Now) : world.Online.ContainsKey(player.Id);

    public static DateTimeOffset LastSeen(World world, Player player) =>
        player.IsBot ? BotHours.LastSeen(player, world.Now) : player.LastSeen;

    public static void Enter(Caller caller, Player player)
    {
        var (world, connection) = (caller.World, caller.Connection);
        if (world.Online.TryGetValue(player.Id, out var other))
            world.Send(other, new() { Disconnect = new() { Reason = Disconnect.Types.Reason.LoggedInElsewhere } });
        else
            Announce(world, player, true);

        player.LastSeen = world.Now;
        connection.PlayerId = player.Id;
        world.Online[player.Id] = connection;
    }

    public static void Leave(World world, Connection connection)
    {
        // A second login may have replaced this connection.
        if (connection.PlayerId is not { } id || world.Online.GetValueOrDefault(id) != connection)
            return;

        world.Online.Remove(id);
        var player = world.Records.Get<Player>(id);
        player.LastSeen = world.Now;
        Announce(world, player, false);
        world.Raise(new LoggedOut(player));
    }

    /// <summary>Counts the online players as seen in a season that begins now, also if the server is killed before they log out.</summary>
    public static void Save(World world)
    {
        foreach (var id in world.Online.Keys)
            world.Records.Get<Player>(id).LastSeen = world.Now;
    }

    /// <summary>Notifies online players when their bot teammates go online or offline.</summary>
    public static void Tick(World world)
    {
        var before = world.Now.AddSeconds(-1);
        if (!BotHours.ShiftChanged(before, world.Now) || world.Online.Count == 0)
            return;

        foreach (var id in world.Online.Keys.Select(id => world.Records.Get<Player>(id).ClubId).Distinct())
        {
            if (id == null)
                continue;
            foreach (var member in world.Records.Get<Club>(id).Members.Select(world.Records.Get<Player>))
                if (BotHours.IsAwake(member, world.Now) != BotHours.IsAwake(member, before))
                    Announce(world, member, BotHours.IsAwake(member, world.Now));
        }
    }

    /// <summary>Includes every requested id: the client never asks again for one that is missing.</summary>
    public static void Answer(Caller caller, UsersOnlineRequest request)
    {
        var response = new UsersOnlineResponse();
        foreach (var id in request.Users)
        {
            var player = caller.World.Records.Find<Player>(id);
            response.OnlineStatus[id] = player == null ? ""
                : IsOnline(caller.World, player) ? "online"
                : LastSeen(caller.World, player).ToWire();
        }
        caller.Reply(new() { UsersOnlineResponse = response });
    }

    static void Announce(World world, Player player, bool online)
    {
        if (player.ClubId == null)
            return;
        world.SendTeamEvent(world.Records.Get<Club>(player.ClubId), online
            ? new() { PlayerOnlineUpdate = new() { UserId = player.Id, TeamId = player.ClubId } }
            : new() { PlayerOfflineUpdate = new() { UserId = player.Id, TeamId = player.ClubId } });
    }
}
