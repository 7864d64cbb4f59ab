/*
 * Exchanges rewards, claims, gold purchases and store receipts with the server. A request goes out
 * through Send, and its answer arrives through the selector given to the base class. Collecting a
 * reward, a live reward or the daily reward uses SendUntilAnswered with a test that recognises the
 * answer; the other requests use InternalSend. Several answers also contain WalletUpdates, which a
 * second class selects from the same server message, so TcpMessages must list both classes under
 * the same case.
 */
using System.Globalization;
using Google.Protobuf;
using Varnu.Lobby;

namespace Gridora.Connection;

// Many responses include wallet changes. Each of those has a separate wallet message, so that the wallet does not need to know
// which request caused the change.

/// <summary>Announces a new reward to collect.</summary>
public sealed class UserRewardMessage() : FromServerTcpMessage<Reward>(m => m.NewRewardUpdate);

public sealed class CollectRewardMessage() : FromServerTcpMessage<CollectRewardResponse>(m => m.CollectRewardResponse)
{
    /// <summary>
    /// The reward id ties the answer to this request: a CollectRewardResponse for another reward
    /// does not pass the test, so two collections under way at once are told apart.
    /// </summary>
    public void Send(string rewardId) =>
        SendUntilAnswered(new() { CollectRewardRequest = new() { RewardId = rewardId } }, m => m.CollectRewardResponse?.RewardId == rewardId);
}

/// <summary>
/// Covers live rewards as well, because they are also answered with a CollectRewardResponse.
/// </summary>
public sealed class WalletRewardUpdateMessage() : FromServerTcpMessage<WalletUpdates>(m => m.CollectRewardResponse?.WalletUpdates);

/// <summary>The response is that of <see cref="CollectRewardMessage"/>, with the match's id as the reward's.</summary>
public sealed class CollectLiveRewardMessage : BaseTcpMessage
{
    public void Send(string? userId, string? matchId) => SendUntilAnswered(
        new() { CollectLiveRewardRequest = new() { UserId = userId ?? "", MatchId = matchId ?? "" } }, m => m.CollectRewardResponse?.RewardId == matchId);
}

public sealed class GetUncollectedRewardMessage()
    : FromServerTcpMessage<GetUncollectedRewardsResponse>(m => m.GetUncollectedRewardsResponse)
{
    public void Send(GetUncollectedRewardsRequest.Types.Type rewardType) =>
        InternalSend(new() { GetUncollectedRewardRequest = new() { FilterBy = rewardType } });
}

public sealed class GetUncollectedLiveRewardsMessage()
    : FromServerTcpMessage<GetUncollectedLiveRewardResponse>(m => m.GetUncollectedLiveRewardResponse)
{
    /// <summary>
    /// Null ids become empty strings because protobuf string fields throw on null.
    /// </summary>
    public void Send(string? userId, string? matchId) =>
        InternalSend(new() { GetUncollectedLiveRewardRequest = new() { UserId = userId ?? "", MatchId = matchId ?? "" } });
}

/// <summary>Buys something with gold.</summary>
public sealed class SoftPurchaseMessage() : FromServerTcpMessage<SoftPurchaseResponse>(m => m.SoftPurchaseResponse)
{
    /// <summary>
    /// Currency conversion is fixed to true, so a caller cannot ask for a purchase without it.
    /// </summary>
    public void Send(string purchaseId) =>
        InternalSend(new() { SoftPurchaseRequest = new() { PurchaseId = purchaseId, AllowCurrencyConversion = true } });
}

/// <summary>Asks the server to validate a store purchase. The response contains the purchased goods.</summary>
public sealed class ValidateTransactionMessage() : FromServerTcpMessage<ValidateTransactionResponse>(m => m.ValidateTransactionResponse)
{
    /// <summary>
    /// Sends the store's receipt and signature, and the price if known (negative means unknown). The payload is Base64. Returns
    /// the transaction id that the response will carry.
    /// </summary>
    public string Send(string receipt, string signature, string currency = "", double price = -1, string payload = "")
    {
        // The transaction id is a random non-negative 64-bit number made here, not an id from the
        // store. FromBase64 throws a FormatException if the payload is not valid Base64, and then
        // nothing is sent.
        var request = new ValidateTransactionRequest
        {
            TransactionId = Random.Shared.NextInt64().ToString(CultureInfo.InvariantCulture),
            GooglePlayPurchase = new() { ReceiptData = receipt, Signature = signature },
            Extension = ByteString.FromBase64(payload),
        };
        // Currency and price are set together or not at all: "USD" with -1 sets neither. A price
        // of 0 counts as known. The invariant culture keeps the decimal point in every locale, so
        // 4.99 becomes "4.990000".
        if (currency.Length > 0 && price >= 0)
            (request.LocalCurrency, request.LocalPrice) = (currency, price.ToString("F6", CultureInfo.InvariantCulture));
        InternalSend(new() { ValidateTransactionRequest = request });
        // The selector passes on every ValidateTransactionResponse, so the caller has to compare
        // this id itself.
        return request.TransactionId;
    }
}

public sealed class FreeRewardCollectMessage() : FromServerTcpMessage<FreeRewardResponse>(m => m.FreeRewardResponse)
{
    public void Send() => InternalSend(new() { FreeRewardRequest = new() });
}

public sealed class DailyRewardsMessage() : FromServerTcpMessage<DailyRewardResponse>(m => m.DailyRewardResponse)
{
    public void Send(DailyRewardRequest.Types.Type type)
    {
        var request = new FromClient { DailyRewardRequest = new() { RequestType = type } };
        // Responses to the other request types arrive under the same case, so the test also checks
        // for the type Claim. Otherwise any daily reward response would pass as the answer to a
        // claim.
        if (type == DailyRewardRequest.Types.Type.Claim)
            SendUntilAnswered(request, m => m.DailyRewardResponse?.ResponseType == DailyRewardResponse.Types.Type.Claim);
        else
            InternalSend(request);
    }
}

/// <summary>
/// Null if the response has no Response or that has no Success, so only a successful one changes
/// the wallet.
/// </summary>
public sealed class WalletDailyRewardUpdateMessage() : FromServerTcpMessage<WalletUpdates>(m => m.DailyRewardResponse?.Response?.Success);

/// <summary>Announces a reward from a reward link.</summary>
public sealed class RewardLinkMessage() : FromServerTcpMessage<UserReward>(m => m.UserReward);

public sealed class WalletRewardLinkUpdateMessage() : FromServerTcpMessage<WalletUpdates>(m => m.UserReward?.WalletUpdates);

public sealed class GetSeasonTrackMessage() : FromServerTcpMessage<SeasonTrackResponse>(m => m.SeasonTrackResponse)
{
    public void Send() => InternalSend(new() { SeasonTrackRequest = new() });
}

public sealed class SeasonTrackClaimMessage() : FromServerTcpMessage<SeasonTrackClaimResponse>(m => m.SeasonTrackClaimResponse)
{
    public void Send(STType type, uint rank, string? matchId) =>
        InternalSend(new() { SeasonTrackClaimRequest = new() { Prize = new() { Type = type, Rank = rank }, MatchId = matchId ?? "" } });
}

/// <summary>
/// A claim without Success still reaches SeasonTrackClaimMessage but gives null here.
/// </summary>
public sealed class WalletSeasonTrackClaimUpdateMessage()
    : FromServerTcpMessage<WalletUpdates>(m => m.SeasonTrackClaimResponse?.Response?.Success);

public sealed class GetFriendsTrackMessage() : FromServerTcpMessage<FriendsTrackResponse>(m => m.FriendsTrackResponse)
{
    public void Send() => InternalSend(new() { FriendsTrackRequest = new() });
}

public sealed class FriendsTrackClaimMessage() : FromServerTcpMessage<FriendsTrackClaimResponse>(m => m.FriendsTrackClaimResponse)
{
    /// <summary>
    /// Unlike a season track prize, which needs a type and a rank, this one is named by its rank
    /// alone.
    /// </summary>
    public void Send(uint rank, string notificationId) =>
        InternalSend(new() { FriendsTrackClaimRequest = new() { Prize = new() { Rank = rank }, NotificationId = notificationId } });
}

public sealed class WalletFriendsTrackClaimUpdateMessage()
    : FromServerTcpMessage<WalletUpdates>(m => m.FriendsTrackClaimResponse?.Response?.Success);
