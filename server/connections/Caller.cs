using Varnu.Teams;

namespace Gridora.Server;

/// <summary>The sender of a request: a connected client or a bot. Rules treat both alike.</summary>
readonly struct Caller
{
    readonly Connection? connection;
    readonly string? botId;

    public Caller(World world, Connection connection) => (World, this.connection) = (world, connection);

    Caller(World world, string botId) => (World, this.botId) = (world, botId);

    public World World { get; }

    /// <summary>Null before login.</summary>
    public string? PlayerId => botId ?? Connection.PlayerId;

    /// <summary>The authenticated sender. Never trust a player id inside a request instead.</summary>
    public Player Player => World.Records.Get<Player>(PlayerId!);

    /// <summary>Only for requests about the session itself, such as login and subscriptions. Bots cannot send those.</summary>
    public Connection Connection => connection ?? throw new InvalidOperationException("A bot has no connection.");

    public static Caller ForBot(World world, Player bot) =>
        bot.IsBot ? new(world, bot.Id) : throw new ArgumentException($"{bot.Id} is not a bot.", nameof(bot));

    public void Reply(FromServer message)
    {
        if (connection != null)
            World.Send(connection, message);
    }

    /// <summary>Sends the success reply that nearly all club requests share.</summary>
    public void Succeed(Success success) => Reply(new() { TeamResponse = new() { Success = success } });
}
