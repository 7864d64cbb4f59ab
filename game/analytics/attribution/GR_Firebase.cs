/*
 * Logs purchases, app openings and server connections to the app-analytics service. Payments are
 * logged at once through LogPayment. A session is logged only when a successful login and the user
 * info have both arrived, in either order; both handlers store their half and call
 * TryToReportSession, which uses up the pair.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Platform;
using Gridora.Player;

namespace Gridora.Analytics;

/// <summary>Reports sessions and store purchases to the app-analytics service.</summary>
public sealed class GR_Firebase : BaseManager
{
    const string EVT_GAME_SERVER_CONNECTION = "game_server_connection";
    const string EVT_FIRST_DEPOSIT = "first_time_deposit";

    /// <summary>
    /// True until the first session is reported, so the app-open event is logged once per instance
    /// and not at each reconnection.
    /// </summary>
    bool appHasBeenJustLaunched = true;
    bool sessionStateReceived;
    /// <summary>
    /// Id waiting to be reported; null once it has been handed to the service.
    /// </summary>
    string? userId;

    public static GR_Firebase? Instance => Managers.Get<GR_Firebase>();

    public AppAnalyticsService Service { get; } = new() { IsCollectionEnabled = true, SessionTimeout = TimeSpan.FromMinutes(30) };

    public void TrackPurchase(string productId, double amount, string currencyCode) =>
        LogPayment(AppAnalyticsService.EventPurchase, productId, amount, currencyCode);

    public void TrackFirstDeposit(string productId, double amount, string currencyCode) => LogPayment(EVT_FIRST_DEPOSIT, productId, amount, currencyCode);

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, OnSessionCreated);
        SubscribeUntilDisabled(() => PlayerData.OnUserInfoReceive += OnUserInfoReceived, () => PlayerData.OnUserInfoReceive -= OnUserInfoReceived);
    }

    void LogPayment(string name, string productId, double amount, string currencyCode) =>
        Service.LogEvent(name, new Dictionary<string, object> { ["transaction_id"] = productId, ["value"] = amount, ["currency"] = currencyCode });

    void OnSessionCreated(FromServer message)
    {
        sessionStateReceived |= message.CreateSessionResponse.LoginSuccess is not null;
        TryToReportSession();
    }

    void OnUserInfoReceived(UserInfoData info)
    {
        userId = info.UserId;
        TryToReportSession();
    }

    void TryToReportSession()
    {
        // Both halves are reset after a report, so the next connection event needs a new login and
        // new user info. The first pair logs the app opening and the connection, later pairs the
        // connection only.
        if (!sessionStateReceived || userId is null)
            return;
        (Service.UserId, userId, sessionStateReceived) = (userId, null, false);
        // The user id is assigned to the service before this point, so that both events are logged
        // under it.
        if (appHasBeenJustLaunched)
            Service.LogEvent(AppAnalyticsService.EventAppOpen);
        appHasBeenJustLaunched = false;
        Service.LogEvent(EVT_GAME_SERVER_CONNECTION);
    }
}
