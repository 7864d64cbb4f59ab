/*
 * Stands in for the server by handing messages straight to the game's own message objects, with no
 * connection in between. Session messages and wallet updates go through Send as ready objects,
 * whereas HTTP replies are turned into bytes first, so the game parses them as it would a real
 * response. The message objects are looked up by type in Network and must exist before a call;
 * subscribers run before the call returns.
 */
using Google.Protobuf;
using Gridora.Connection;
using Gridora.Core;
using Varnu.Lobby;
using Reply = Varnu.Tournaments.HttpMessage;
using Value = Varnu.Lobby.UserProfileValue;

namespace Gridora.Tests.Player;

/// <summary>Delivers messages to the game as if a server had sent them.</summary>
static class FakeServer
{
    /// <summary>A sample player at an advanced level.</summary>
    public static UserInfo Juno => new()
    {
        Id = "7c1e4b20-11d3-4f7a-9c1b-000000000001",
        Profile = new()
        {
            Fields =
            {
                ["display_name"] = Text("Juno"),
                ["country_code"] = Text("us"),
                ["team_id"] = Text("herons"),
                ["level"] = Number(27),
            },
        },
        Wallet = { Item("energy", 36), Item("defence", 3), Item("hard_currency", 214), Item("xp", 50_300) },
    };

    /// <summary>
    /// A profile value holds either a string or a number, so each kind has its own helper.
    /// </summary>
    public static Value Text(string value) => new() { StringValue = value };

    public static Value Number(int value) => new() { Int32Value = value };

    public static UserWalletItem Item(string product, ulong quantity) => new() { ProductId = product, Quantity = quantity };

    /// <summary>
    /// Logs the player in as a guest with a new token, the reply that brings the profile and the
    /// wallet together.
    /// </summary>
    public static void Session(UserInfo player) => Send<CreateSessionMessage>(new()
    {
        CreateSessionResponse = new() { LoginSuccess = new() { UserInfo = player, Guest = new() { NewAuthToken = "key" } } },
    });

    /// <summary>
    /// Raises the connection's callback directly, as no message type carries this notice here.
    /// Something must have subscribed already, or the call throws.
    /// </summary>
    public static void Maintenance(string start, uint minutes) => Managers.Get<IServerConnection>()!.OnSessionCreated!(
        new() { ScheduledMaintenance = new() { Datetime = start, DurationInMinutes = minutes } });

    /// <summary>A wallet update: each product with its new amount and the delta.</summary>
    public static void Change(params (string Product, ulong Now, int By)[] changes) => Send<WalletUpdateMessage>(new()
    {
        WalletUpdates = new()
        {
            Updates = { changes.Select(c => new WalletUpdates.Types.Update { ProductId = c.Product, FinalAmount = c.Now, DeltaAmount = c.By }) },
        },
    });

    /// <summary>
    /// The type argument picks the receiver and has to fit the field that is filled in the message;
    /// the compiler cannot check that.
    /// </summary>
    public static void Send<T>(FromServer message) where T : BaseTcpMessage => Network.GetMessage<T>()!.Receive(message);

    /// <summary>
    /// Replaces no single match but sends the whole list of visible ones; without arguments that
    /// list is empty.
    /// </summary>
    public static void Matches(params IEnumerable<Varnu.Tournaments.Match> matches) => SendHttp<VisibleMatchesHttpMessage>(
        new Reply { Success = new() { VisibleMatches = new() { Matches = { matches } } } });

    /// <summary>Delivers an HTTP response.</summary>
    public static void SendHttp<T>(IMessage reply) where T : BaseHttpMessage =>
        Network.GetMessage<T>()!.NotifySubscribers(new HttpClientResponse(reply.ToByteArray()));
}
