/*
 * Handles the session with the server: login, account linking, pings, timeouts, disconnects and
 * details of the device. Classes with a response derive from FromServerTcpMessage and give it a
 * selector; those derived directly from BaseTcpMessage only send. PingMessage also acts on what it
 * receives, by looking up PongMessage through Network and answering with it. TimeoutStateMessage
 * keeps a static flag, so its last value is shared by all code that reads it.
 */
using Gridora.Core;
using Varnu.Lobby;

namespace Gridora.Connection;

public sealed class PingMessage() : FromServerTcpMessage<Ping>(m => m.Ping)
{
    public void Send(uint id) => InternalSend(new() { Ping = new() { Id = id } });

    /// <summary>The server pings too, and expects a pong.</summary>
    public override void Receive(FromServer message)
    {
        // The base class handles the ping first; then the pong returns the same id, so ping 7 is
        // answered with pong 7. Ping must be set in the message, which holds because the registry
        // lists this class under Case.Ping only.
        base.Receive(message);
        Network.GetMessage<PongMessage>()?.Send(message.Ping.Id);
    }
}

public sealed class PongMessage() : FromServerTcpMessage<Pong>(m => m.Pong)
{
    public void Send(uint id) => InternalSend(new() { Pong = new() { Id = id } });
}

/// <summary>The first message of a connection.</summary>
public sealed class CreateSessionMessage() : FromServerTcpMessage<CreateSessionResponse>(m => m.CreateSessionResponse)
{
    /// <summary>
    /// Shared with LinkAccountMessage, so that both login requests carry the same ContextId.
    /// </summary>
    internal const ulong LoginContext = 999;

    public void Send(CreateSessionRequest request) => InternalSend(new() { CreateSessionRequest = request, ContextId = LoginContext });
}

public sealed class LinkAccountMessage() : FromServerTcpMessage<LinkAccountResponse>(m => m.LinkAccountResponse)
{
    public void Send(IdSource source, string token, string firstName) => InternalSend(new()
    {
        LinkAccountRequest = new() { AccountLogin = new() { Realm = GetRealm(source), AuthToken = token, FullName = firstName } },
        ContextId = CreateSessionMessage.LoginContext,
    });

    /// <summary>
    /// A source without a case here gives UnknownRealm instead of an exception, so a new IdSource
    /// needs its own case to get its realm.
    /// </summary>
    public static AccountLoginRealm GetRealm(IdSource source) => source switch
    {
        IdSource.Facebook => AccountLoginRealm.Facebook,
        IdSource.Google => AccountLoginRealm.Google,
        IdSource.Apple => AccountLoginRealm.Apple,
        _ => AccountLoginRealm.UnknownRealm,
    };
}

/// <summary>The server ends the session and says why.</summary>
public sealed class DisconnectMessage() : FromServerTcpMessage<Disconnect>(m => m.Disconnect);

/// <summary>Announces a new version of the configuration.</summary>
public sealed class ConfigurationInfoMessage() : FromServerTcpMessage<ConfigurationInfo>(m => m.ConfigurationInfo);

/// <summary>
/// Turns the server's session timeout off or on, so that the player can leave the game for a while, for example to sign in.
/// </summary>
public sealed class TimeoutStateMessage : BaseTcpMessage
{
    /// <summary>
    /// The flag is static and creating a new instance does not set it, so without this callback a
    /// false would outlast a reset.
    /// </summary>
    static TimeoutStateMessage() => Engine.Statics.OnReset(() => PingTimeoutIsEnabled = true);

    /// <summary>Whether time in the background can end the session.</summary>
    public static bool PingTimeoutIsEnabled { get; private set; } = true;

    public void Send(bool isEnable)
    {
        // The local flag changes before the message goes out. On is always paired with Offgame,
        // and Off with Interstitial.
        PingTimeoutIsEnabled = isEnable;
        InternalSend(new()
        {
            GameTimeoutEvent = isEnable
                ? new() { TimerState = GameTimeoutEvent.Types.TimerState.On, GameState = GameTimeoutEvent.Types.GameState.Offgame }
                : new() { TimerState = GameTimeoutEvent.Types.TimerState.Off, GameState = GameTimeoutEvent.Types.GameState.Interstitial },
        });
    }
}

public sealed class MinimizeGameMessage : BaseTcpMessage
{
    public void Send(bool paused) => InternalSend(new() { MinimizeGameRequest = new() { IsMinimized = paused } });
}

public sealed class UpdateLocaleInfoMessage : BaseTcpMessage
{
    public void Send(string languageCode, string regionCode) =>
        InternalSend(new() { UpdateLocaleInfoRequest = new() { LanguageCode = languageCode, RegionCode = regionCode } });
}

public sealed class FacebookReferralMessage : BaseTcpMessage
{
    /// <summary>
    /// The initializer adds the ids to the repeated field, which has no setter to assign a sequence
    /// to.
    /// </summary>
    public void Send(IEnumerable<string> ids) => InternalSend(new() { FacebookReferralInviteList = new() { IdList = { ids } } });
}

public sealed class GenericReferrerMessage : BaseTcpMessage
{
    public void Send(string token) => InternalSend(new() { GenericReferrer = new() { Token = token } });
}

public sealed class RemoteTokenMessage : BaseTcpMessage
{
    public void Send(string token) => InternalSend(new() { RegisterPushNotificationsRecipient = new() { FirebaseDeviceToken = token } });
}
