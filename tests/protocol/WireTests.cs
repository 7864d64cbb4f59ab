/*
 * Holds sample messages next to the exact bytes that they must have on the wire. Each example is
 * checked in both directions against the same hex text: the message must serialize to it, and the
 * bytes must parse to an equal message. A mistake made alike in writing and reading would pass a
 * plain round trip, but not this comparison. A separate test covers the order of oneof members.
 */
using Google.Protobuf;
using Varnu;
using Varnu.Lobby;
using Clubs = Varnu.Teams;
using Hub = Varnu.NotificationHub;
using Kind = Gridora.GetUncollectedRewardsRequest.Types.Type;
using Slot = Varnu.Slot;
using Tournaments = Varnu.Tournaments;

namespace Gridora.Tests.Protocol;

/// <summary>The wire format that other programs use. A wrong field number or type in a schema changes these bytes.</summary>
public class WireTests
{
    /// <summary>
    /// Each row has a label, a message and its bytes in upper-case hex with single spaces. A tag is
    /// the field number times 8 plus the wire type: field 15 gives 7A, while field 16 gives 130 and
    /// needs two bytes, 82 01. Signed amounts are zigzag encoded, so -3 becomes 5. ContextId is a
    /// fixed 64-bit field, so 999 takes eight bytes, lowest first. The 86400 seconds are a varint,
    /// 80 A3 05. IsOpen = false still writes 20 00, because the field tracks whether it was set.
    /// </summary>
    public static readonly TheoryData<string, IMessage, string> Examples = new()
    {
        { "free gold, as a whole frame", new Envelope { FromClient = new() { FreeRewardRequest = new() } }, "0A 02 5A 00" },
        { "compressed, empty", new Envelope { ZlibCompressedEnvelope = new() }, "1A 00" },
        { "one-byte tag of a client member", new FromClient { MinimizeGameRequest = new() }, "7A 00" },
        { "two-byte tag of a client member", new FromClient { UpdateLocaleInfoRequest = new() }, "82 01 00" },
        { "last client member", new FromClient { FriendsTrackClaimRequest = new() }, "DA 0B 00" },
        { "last server member", new FromServer { FriendsTrackClaimResponse = new() }, "9A 0A 00" },
        { "the context of a login", new FromClient { Ping = new(), ContextId = 999 }, "0A 00 F9 7F E7 03 00 00 00 00 00 00" },
        { "guest login", new CreateSessionRequest { Guest = new() }, "A2 06 00" },
        { "account login", new CreateSessionRequest { Account = new() }, "AA 06 00" },
        { "login extension", new CreateSessionRequest { Extension = ByteString.CopyFrom(1) }, "C2 3E 01 01" },
        { "launched by a notification", new CreateSessionRequest { NotificationContext = new() }, "2A 00" },
        { "a debt of three", new WalletUpdates.Types.Update { DeltaAmount = -3 }, "18 05" },
        { "too early for the free reward", new FreeRewardResponse { Failure = FreeRewardResponse.Types.Failure.NotEligible }, "58 00" },
        { "user not found", new HttpMessage { Failure = new() }, "12 00" },
        { "empty user record", new HttpMessage { Success = new() { UserInfo = new() } }, "0A 02 0A 00" },
        { "endpoint by address", new NetworkEndpoint { Url = "" }, "12 00" },
        { "endpoint by host", new NetworkEndpoint { HostAndPort = new() }, "0A 00" },
        { "refused subscription", new Tournaments.SubscribeMatchResponse { Failure = new() }, "12 00" },
        { "qualified for a cup", new Tournaments.LeagueInfo { Qualified = true }, "A0 06 01" },
        { "player taken out of a play", new Tournaments.ActionPlayerUpdate { Removed = new() }, "AA 06 00" },
        { "player replaced in a play", new Tournaments.ActionPlayerUpdate { Substituted = new() }, "B2 06 00" },
        { "club closed to newcomers", new Clubs.UpdateTeamData { IsOpen = false }, "20 00" },
        { "a gift sent", new Slot.MinigameRequest { GiftingRequest = new() { GiftId = "g" } }, "1A 03 0A 01 67" },
        { "spin extension", new Slot.Cards { Extension = ByteString.CopyFrom(1) }, "A2 06 01 01" },
        { "last kind of inbox entry", new Hub.Notification { FriendsTrackBonus = new() }, "8A 01 00" },
        { "match rewards wanted", new FromClient { GetUncollectedRewardRequest = new() }, "9A 0A 00" },
        { "league rewards wanted", new FromClient { GetUncollectedRewardRequest = new() { FilterBy = Kind.League } }, "9A 0A 02 08 01" },
        { "a match reward", new Reward { Id = "r", Match = new() }, "0A 01 72 52 00" },
        { "live reward taken", new GetUncollectedLiveRewardResponse { UserId = "u", Collected = true }, "0A 01 75 18 01" },
        { "gold prize of rank 3", new STPrize { Type = STType.Premium, Rank = 3 }, "08 01 10 03" },
        { "season in its last day", new STState { Status = STStatus.Extended, SecondsToEndExtended = 86400 }, "08 02 40 80 A3 05" },
        { "friends track at zero", new FriendsTrackResponse.Types.FTTrackResponse { TrackState = new() }, "0A 00" },
        { "first tutorial gift", new FTUEGiftRequest { RecipientId = "p" }, "0A 01 70" },
    };

    /// <summary>
    /// The first parameter only labels the case in the test results.
    /// </summary>
    [Theory]
    [MemberData(nameof(Examples))]
    public void A_message_serializes_to_the_expected_bytes_and_parses_back(string _, IMessage message, string hex)
    {
        // FromHexString accepts no spaces. Parsing starts from the expected text and not from the
        // serialized output, so the two directions are checked independently.
        var bytes = Convert.FromHexString(hex.Replace(" ", ""));

        // Compared as text, so that a failure shows the differing bytes in the notation of the
        // table.
        Assert.Equal(hex, BitConverter.ToString(message.ToByteArray()).Replace('-', ' '));
        Assert.Equal(message, message.Descriptor.Parser.ParseFrom(bytes));
    }

    [Fact]
    public void The_last_of_two_oneof_members_wins()
    {
        // Field 4 followed by field 5, both empty. Setting a oneof member clears the one before
        // it, so only Disconnect is left after parsing.
        byte[] loginThenDisconnect = [0x22, 0x00, 0x2A, 0x00];

        Assert.Equal(FromServer.MsgOneofCase.Disconnect, FromServer.Parser.ParseFrom(loginThenDisconnect).MsgCase);
    }
}
