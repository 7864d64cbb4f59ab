/*
 * Tests the TCP messages in both directions, with a NetworkTcpManager made anew for each test. For
 * incoming messages, ReceiversOf adds a listener to each message type, hands a FromServer to the
 * manager and returns the names of the types that were called, in order. For outgoing messages,
 * the manager connects to a RecordingServer, whose Next returns the requests one by one for
 * comparison.
 */
using Google.Protobuf;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Core;
using Varnu.Lobby;
using Varnu.Slot;
using Varnu.Teams;
using static Varnu.Teams.Success.Types;
using Failure = Varnu.Teams.Failure;

namespace Gridora.Tests.Connection;

public class MessagesTest : CoreTest
{
    readonly NetworkTcpManager manager = Make<NetworkTcpManager>();

    /// <summary>
    /// Tells the player's own match from others, which decides whether a subscription leads to
    /// playing or to spectating.
    /// </summary>
    sealed class OwnMatches : BaseManager, IMatches
    {
        public bool IsOwnMatch(string id) => id == "own";
    }

    sealed class Tutorial : BaseManager, ITutorial
    {
        public bool IsInProgress => true;

        public bool IsMinimalFtueEnabled => false;

        public void HidePanel() { }

        public void RestorePanelWithCurrentStep() { }

        public void SyncWithServer() { }
    }

    static FromServer Team(Success success) => new() { TeamResponse = new() { Success = success } };

    static FromServer Refusal(Failure.Types.Reason reason) => new() { TeamResponse = new() { Failure = new() { Reason = reason } } };

    static FromServer Wallet(WalletUpdates.Types.Context context) => new() { WalletUpdates = new() { Context = context } };

    static FromServer Subscribed(string match) => new() { SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = match } } };

    /// <summary>
    /// Each row pairs a server message with the names of the types that must receive it, in call
    /// order. The content counts as well as the outer type: GetHistories reaches a handler only if
    /// Histories is set, and a slot response reaches the wallet handler only if it has Cards. An
    /// empty match id counts as a failed subscription, yet UnsubscribeMatchMessage is called for it
    /// too.
    /// </summary>
    public static readonly TheoryData<FromServer, string> Dispatches = new()
    {
        { Wallet(WalletUpdates.Types.Context.LevelUp), "WalletUpdateMessage" },
        { Wallet(WalletUpdates.Types.Context.EnergyRefill), "WalletUpdateMessage EnergyRefillWalletUpdateMessage" },
        { Team(new() { Req = Req.JoinTeam }), "UserJoinTeamMessage" },
        { Team(new() { Req = Req.GetHistories }), "" },
        { Team(new() { Req = Req.GetHistories, Histories = new() }), "GetClubHistoryMessage" },
        { Refusal(Failure.Types.Reason.TeamFull), "UserJoinTeamFailureMessage" },
        { Refusal(Failure.Types.Reason.TeamNameNotPermitted), "CreateTeamFailureMessage" },
        { Refusal(Failure.Types.Reason.TeamApprovalRejected), "" },
        { new() { TeamResponse = new() { Return = new() } }, "JoinTeamApplicationMessage" },
        { new() { TeamEvent = new() { TeamUpdate = new() { Context = TeamUpdate.Types.Context.ChangeRole } } }, "ChangePlayerRoleMessage" },
        { new() { TeamEvent = new() { DayPassedUpdate = new() } }, "DayPassedUpdateMessage" },
        { new() { SlotResponse = new() }, "SlotMessage" },
        {
            new() { SlotResponse = new() { Cards = new() { Extension = new WalletUpdates().ToByteString() } } },
            "SlotMessage SlotWalletUpdateMessage"
        },
        { new() { UserReward = new() { WalletUpdates = new() } }, "RewardLinkMessage WalletRewardLinkUpdateMessage" },
        { new() { DailyRewardResponse = new() { State = new() } }, "DailyRewardsMessage" },
        { new() { PlayerInfoResponse = new() { Failure = new() } }, "" },
        { new() { SubscribeEventResponse = new() { Failure = new() } }, "UnsubscribeEventMessage SubscribeEventFailureMessage" },
        { new() { LeagueEvent = new() { RanksUpdated = new() } }, "LeagueRanksUpdatedEventMessage" },
        { Subscribed("own"), "SubscribeMatchMessage UnsubscribeMatchMessage" },
        { Subscribed("other"), "UnsubscribeMatchMessage SpectateMatchMessage" },
        { Subscribed(""), "UnsubscribeMatchMessage SubscribeMatchFailureMessage" },
        { new() { ServerGoingOffline = new() }, "" },
        { new(), "" },
    };

    [Theory]
    [MemberData(nameof(Dispatches))]
    public void Each_message_is_dispatched_to_its_handlers_in_order(FromServer message, string expected)
    {
        Make<OwnMatches>();
        Assert.Equal(expected, string.Join(' ', ReceiversOf(message)));
    }

    [Fact]
    public void During_the_tutorial_even_own_matches_are_only_spectated()
    {
        Make<OwnMatches>();
        // Without this manager the same message goes to SubscribeMatchMessage, as the table above
        // shows.
        Make<Tutorial>();
        Assert.Contains("SpectateMatchMessage", ReceiversOf(Subscribed("own")));
    }

    [Fact]
    public void A_throwing_listener_does_not_keep_the_message_from_the_next()
    {
        Network.SubscribeToResponse<SlotMessage>(_ => throw new InvalidOperationException("broken listener"));
        // SlotMessage has the throwing listener, so it is left out of the comparison; what counts
        // is that the next message type is still called.
        Assert.Equal(["SlotWalletUpdateMessage"], ReceiversOf(new() { SlotResponse = new() { Cards = new() } }).Where(name => name != "SlotMessage"));
        // The exception must be reported as an error instead of escaping from the dispatch.
        ExpectError("broken listener");
    }

    [Fact]
    public void A_message_that_is_added_later_is_registered_once()
    {
        var added = new LevelUpMessage();
        var received = 0;
        added.OnMessageReceived += _ => received++;
        bool Add() => Network.Tcp!.TryToAddBaseMessage(FromServer.MsgOneofCase.LevelUp, added);
        // The calls run from left to right: the first adds the message and the second is refused
        // because it is already there.
        Assert.Equal((true, false), (Add(), Add()));
        ((ICommListener)Network.Tcp!).OnMessageRcv(new() { LevelUp = new() });
        Assert.Equal(1, received);
    }

    [Fact]
    public void A_failing_subscriber_does_not_keep_the_login_reply_from_later_subscribers()
    {
        Network.SubscribeToResponse<CreateSessionMessage>(_ => throw new InvalidOperationException("broken subscriber"));
        // The throwing subscriber was added first, and the listener from ReceiversOf is on the
        // same message. Unlike in the slot test nothing is filtered out, so this later listener
        // itself has to be called.
        Assert.Equal(["CreateSessionMessage"], ReceiversOf(new() { CreateSessionResponse = new() }));
        ExpectError("broken subscriber");
    }

    [Fact]
    public void A_subscription_ends_when_its_component_is_disabled_or_destroyed()
    {
        var owner = Node.Make("screen").Add<Group>();
        var received = 0;
        // Destroying comes last, because the owner has to be usable again after the first pass.
        foreach (var end in new Action[] { () => owner.Node.SetActive(false), owner.Destroy })
        {
            // Undoes the deactivation of the previous pass.
            owner.Node.SetActive(true);
            Network.SubscribeUntilDisabled<PongMessage>(owner, _ => received++);
            ReceiversOf(new() { Pong = new() });
            end();
            ReceiversOf(new() { Pong = new() });
        }

        // Each of the two passes counts the Pong before the end and not the one after it. A
        // subscription that survived would raise the total above 2.
        Assert.Equal(2, received);
    }

    /// <summary>
    /// Finds the concrete message types by reflection, so a new type that is missing from the table
    /// of messages fails each test that calls this. The listeners stay attached after the call, but
    /// each call collects into a list of its own, so calling it repeatedly in one test does not mix
    /// the results.
    /// </summary>
    List<string> ReceiversOf(FromServer message)
    {
        var received = new List<string>();
        foreach (var type in typeof(BaseTcpMessage).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(BaseTcpMessage)) && !t.IsAbstract))
        {
            // The type is known only at run time, so the generic GetMessage has to be built for
            // it; it is static and takes no arguments, hence the two nulls.
            var found = (BaseTcpMessage?)typeof(Network).GetMethod(nameof(Network.GetMessage))!.MakeGenericMethod(type).Invoke(null, null);
            Assert.True(found is not null, $"{type.Name} is not in the table of messages");
            found.OnMessageReceived += _ => received.Add(type.Name);
        }

        ((ICommListener)manager).OnMessageRcv(message);
        return received;
    }

    [Fact]
    public void Requests_carry_the_required_fields_and_omit_empty_values()
    {
        using var server = new RecordingServer();
        BuildConfigurationHandling.Setup(GameAddresses.BuildConfiguration, BuildConfigurationPredefinedSet.LIVE);
        // Must neither throw nor be kept for later: the first request the server sees below is the
        // "play" one.
        Network.GetMessage<SlotMessage>()!.Send(1, "lost", "without a connection", null);
        manager.Connect(new NetworkSettings("127.0.0.1", server.Port, false));
        server.Accept();
        // The manager is updated within the condition, so the connection makes progress each time
        // it is checked.
        Host.RunReal(() =>
        {
            ((IUpdatable)manager).OnUpdate();
            return manager.IsConnected;
        });

        // With no user left after dropping empty values, nothing is sent; otherwise the next
        // request read would be this one.
        Network.GetMessage<UserOnlineMessage>()!.Send("", null);
        Network.GetMessage<SlotMessage>()!.Send(3, null, "play", null);
        // Protobuf equality compares the fields, so this also shows that the null arguments left
        // nothing set.
        Assert.Equal(new SlotRequest { Multiplier = 3, ActionId = "play" }, server.Next().SlotRequest);
        Network.GetMessage<UserOnlineMessage>()!.Send("a", "", "b");
        Assert.Equal(["a", "b"], server.Next().UsersOnlineRequest.Users);
        Network.GetMessage<GetPlayerInfoMessage>()!.Send("");
        Assert.NotNull(server.Next().PlayerInfoRequest);
        Network.GetMessage<CreateSessionMessage>()!.Send(new CreateSessionRequest());
        Assert.Equal(999u, server.Next().ContextId);
        var first = Network.GetMessage<ValidateTransactionMessage>()!.Send("receipt", "signature", "EUR", 1.99, "AQI=");
        var purchase = server.Next().ValidateTransactionRequest;
        // The price travels as text with six decimals, so 1.99 becomes "1.990000". The extension
        // is passed as base64 and sent as bytes: four characters with one padding sign make 2
        // bytes.
        Assert.Equal((first, "EUR", "1.990000", 2), (purchase.TransactionId, purchase.LocalCurrency, purchase.LocalPrice, purchase.Extension.Length));
        // The receipt is the same, but each call makes a new transaction id.
        Assert.NotEqual(first, Network.GetMessage<ValidateTransactionMessage>()!.Send("receipt", "signature", "EUR"));
        // An omitted currency is read as an empty string, since protobuf strings are never null.
        Assert.Equal("", server.Next().ValidateTransactionRequest.LocalCurrency);
        Network.GetMessage<TimeoutStateMessage>()!.Send(false);
        Assert.Equal(GameTimeoutEvent.Types.GameState.Interstitial, server.Next().GameTimeoutEvent.GameState);
        Assert.False(TimeoutStateMessage.PingTimeoutIsEnabled);
    }
}
