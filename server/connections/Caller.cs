using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Who asks, and the world that answers.</summary>
readonly record struct Caller(World World, Connection Connection)
{
    /// <summary>Always the one who logged in here. Ids inside a request are claims.</summary>
    public Player Player => World.Records.Get<Player>(Connection.PlayerId!);

    public void Reply(FromServer message) => World.Send(Connection, message);

    /// <summary>Nearly all requests about clubs share one reply.</summary>
    public void Succeed(Success success) => Reply(new() { TeamResponse = new() { Success = success } });
}
