using System.Security.Cryptography;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The consent service: deletes an account after a waiting period, during which its owner can play on and cancel.</summary>
static class Deletions
{
    const int DefaultDays = 7;

    /// <summary>Issues the token for the consent routes. It is valid until the player's next login.</summary>
    public static string IssueToken(World world, Player player)
    {
        var token = RandomNumberGenerator.GetHexString(64);
        world.StateOf<Consent>(player).TokenHash = Login.Hash(token);
        return token;
    }

    public static Player? Authenticate(World world, string playerId, string token) =>
        world.Records.Find<Consent>(playerId)?.TokenHash == Login.Hash(token) ? world.Records.Get<Player>(playerId) : null;

    public static DateTimeOffset? DeadlineOf(World world, Player player) => world.StateOf<Consent>(player).Deadline;

    /// <summary>A repeated request keeps the first deadline.</summary>
    public static void Schedule(World world, Player player)
    {
        var consent = world.StateOf<Consent>(player);
        if (consent.Deadline != null)
            return;
        var days = world.Content.Rows("consentsGeneral") is [var row, ..] && row.Int("defaultDeadlineForDeletion") is > 0 and var set ? set : DefaultDays;
        consent.Deadline = world.Now.AddDays(days);
        Jobs.Schedule(world, consent.Deadline.Value, new DeleteJob(player.Id), JobKey(player.Id));
    }

    /// <summary>
    /// Puts off a deadline that passed while the server was stopped or its time was skipped, because the clock may be wrong now. It
    /// counts at a later start.
    /// </summary>
    public static void ScheduleAgain(World world)
    {
        foreach (var consent in world.Records.Where<Consent>(consent => consent.Deadline != null))
            Jobs.Schedule(world, consent.Deadline!.Value + world.MaxClockError, new DeleteJob(consent.Id), JobKey(consent.Id));
    }

    public static void Cancel(World world, Player player)
    {
        world.StateOf<Consent>(player).Deadline = null;
        Jobs.Cancel(world, JobKey(player.Id));
    }

    static string JobKey(string playerId) => $"delete-{playerId}";

    static void Delete(World world, Player player)
    {
        if (world.Online.TryGetValue(player.Id, out var connection))
        {
            world.Send(connection, new() { Disconnect = new() { Reason = Disconnect.Types.Reason.InvalidLoginCredentials } });
            Presence.Leave(world, connection);
        }

        Clubs.Quit(world, player);
        PlayerStates.DeleteAll(world, player);
        foreach (var key in world.Records.Where<GuestKey>(key => key.PlayerId == player.Id))
            world.Records.Remove<GuestKey>(key.Id);
        foreach (var link in world.Records.Where<Identity>(link => link.PlayerId == player.Id))
            world.Records.Remove<Identity>(link.Id);
        world.Records.Remove<Player>(player.Id);
    }

    [StoredAs("Consent")]
    sealed class Consent : PlayerState
    {
        public string TokenHash { get; set; } = "";
        public DateTimeOffset? Deadline { get; set; }
    }

    [StoredAs("AccountDeletion")]
    sealed record DeleteJob(string PlayerId) : IJob
    {
        public void Run(World world) => Delete(world, world.Records.Get<Player>(PlayerId));
    }
}
