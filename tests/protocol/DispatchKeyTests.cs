/*
 * Pins the number of each listed server message to the name of its oneof case. EmptyMember writes
 * the smallest message that selects a given number, the generated parser reads it, and the
 * resulting case is compared by name. The same helper supplies a number outside the schema, to
 * show what an older build does with a newer message.
 */
using Google.Protobuf;

namespace Gridora.Tests.Protocol;

/// <summary>Game and server can be different builds, so a message must keep its number.</summary>
public class DispatchKeyTests
{
    /// <summary>
    /// A present but empty member is enough to set the case, so no row needs real content.
    /// Renumbering a member makes its row report another case or None.
    /// </summary>
    [Theory]
    [InlineData(1, "Ping")]
    [InlineData(2, "Pong")]
    [InlineData(3, "ConfigurationInfo")]
    [InlineData(4, "CreateSessionResponse")]
    [InlineData(5, "Disconnect")]
    [InlineData(6, "WalletUpdates")]
    [InlineData(7, "SoftPurchaseResponse")]
    [InlineData(8, "LinkAccountResponse")]
    [InlineData(9, "ValidateTransactionResponse")]
    [InlineData(10, "UpdateUserSettingsResponse")]
    [InlineData(11, "GetUserInfoResponse")]
    [InlineData(12, "ServerGoingOffline")]
    [InlineData(13, "LevelUp")]
    [InlineData(14, "FreeRewardResponse")]
    [InlineData(15, "FtueResponse")]
    [InlineData(16, "UsersOnlineResponse")]
    [InlineData(17, "UserReward")]
    [InlineData(101, "SlotResponse")]
    [InlineData(102, "MinigameResponse")]
    [InlineData(111, "NotificationResponse")]
    [InlineData(112, "Notification")]
    [InlineData(121, "TeamResponse")]
    [InlineData(122, "TeamEvent")]
    [InlineData(123, "ChatMessage")]
    [InlineData(131, "VisibleMatchesResponse")]
    [InlineData(132, "SubscribeMatchResponse")]
    [InlineData(133, "ActionEvent")]
    [InlineData(134, "LeagueEvent")]
    [InlineData(141, "FriendsResponse")]
    [InlineData(142, "NewRewardUpdate")]
    [InlineData(143, "CollectRewardResponse")]
    [InlineData(144, "GetUncollectedRewardsResponse")]
    [InlineData(145, "UpdateNickNameResponse")]
    [InlineData(146, "DailyRewardResponse")]
    [InlineData(150, "VisibleEventsResponse")]
    [InlineData(151, "SubscribeEventResponse")]
    [InlineData(152, "EventUpdate")]
    [InlineData(153, "GetUncollectedLiveRewardResponse")]
    [InlineData(154, "JoinRequestStatusResponse")]
    [InlineData(155, "EventScoreboardResponse")]
    [InlineData(156, "GetRateLimiterChatMessageResponse")]
    [InlineData(157, "FriendEvent")]
    [InlineData(158, "CollectNotificationResponse")]
    [InlineData(159, "SeasonTrackResponse")]
    [InlineData(160, "SeasonTrackClaimResponse")]
    [InlineData(161, "PlayerInfoResponse")]
    [InlineData(162, "FriendsTrackResponse")]
    [InlineData(163, "FriendsTrackClaimResponse")]
    public void Each_oneof_member_has_its_expected_case_name(int member, string key) =>
        Assert.Equal(key, FromServer.Parser.ParseFrom(EmptyMember(member)).MsgCase.ToString());

    /// <summary>
    /// The parser keeps fields that it does not know and writes them out again, so the message
    /// survives a round trip although no case is set.
    /// </summary>
    [Fact]
    public void An_unknown_member_has_the_case_None_and_keeps_its_bytes()
    {
        var unknown = EmptyMember(200);

        var message = FromServer.Parser.ParseFrom(unknown);

        Assert.Equal("None", message.MsgCase.ToString());
        Assert.Equal(unknown, message.ToByteArray());
    }

    /// <summary>
    /// Writes a tag and a zero length. Number 1 gives 0A 00; number 200 gives the tag 200 * 8 + 2 =
    /// 1602, which as a varint makes C2 0C 00.
    /// </summary>
    static byte[] EmptyMember(int number)
    {
        using var bytes = new MemoryStream();
        // The inner block must end before ToArray, as disposing the output flushes its buffer into
        // the stream.
        using (var output = new CodedOutputStream(bytes, leaveOpen: true))
        {
            output.WriteTag(number, WireFormat.WireType.LengthDelimited);
            output.WriteLength(0);
        }
        return bytes.ToArray();
    }
}
