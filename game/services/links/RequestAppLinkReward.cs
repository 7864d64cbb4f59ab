using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Rewards;
using Varnu.Lobby;

namespace Gridora.Services;

/// <summary>Claims a link's reward over HTTP. A refusal comes with the reply; the goods come with a push of the game server.</summary>
public sealed class RequestAppLinkReward
{
    const int Granted = 0;
    const int AlreadyClaimed = 1500;

    readonly Action onCompleted;
    bool isCompleted;

    RequestAppLinkReward(Action onCompleted) => this.onCompleted = onCompleted;

    public static void Execute(string token, Action onCompleted)
    {
        var sheet = ConfigurationManager.Handler<RewardedLinksReader>();
        var endpoint = Utils.General.IsDevelopmentBuild || Utils.General.HasAnyDevelopmentDefine ? sheet.EndpointUrl_Development : sheet.EndpointUrl_Production;
        if (string.IsNullOrEmpty(endpoint))
            return;
        var request = new RequestAppLinkReward(onCompleted);
        Network.SubscribeToResponse<RewardLinkMessage>(request.OnPush);
        Network.Http?.SendRequest(
            $"{endpoint}grant-reward?url={Uri.EscapeDataString(token)}&userId={Uri.EscapeDataString(PlayerData.UserInfo.UserId)}",
            response => request.Complete(ReadRefusal(response.Text)));
    }

    /// <summary>Null if the reward was granted, or the reply is empty or has values of the wrong type.</summary>
    public static RewardLinkData? ReadRefusal(string body)
    {
        if (body.Length == 0)
            return null;
        var reply = Json.DeserializeMap(body) ?? [];
        var value = (reply.GetValueOrDefault("data") as Dictionary<string, object?>)?.GetValueOrDefault("value") ?? "";
        return reply.GetValueOrDefault("code", -1) is int code and not Granted && value is string product
            ? new(code == AlreadyClaimed ? RewardLinkStatus.Claimed : RewardLinkStatus.Expired, product, 0)
            : null;
    }

    void OnPush(FromServer message)
    {
        if (message.UserReward is not { Context: UserReward.Types.Context.Corvane, WalletUpdates.Updates: { } updates })
            return;
        var last = updates.LastOrDefault();
        Complete(new(RewardLinkStatus.Claimable, last?.ProductId ?? "", last?.DeltaAmount ?? 0));
    }

    void Complete(RewardLinkData? result)
    {
        if (result is null || isCompleted)
            return;
        isCompleted = true;
        Network.UnsubscribeFromResponse<RewardLinkMessage>(OnPush);
        Managers.Get<AppLinksManager>()?.SetRewardLinkData(result);
        onCompleted();
    }
}
