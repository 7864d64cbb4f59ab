using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>Simulates an install-attribution service. It records its events and sends nothing. Callbacks come in a later frame.</summary>
public sealed class AttributionService
{
    const string ReportedKey = "attribution_reported";

    static readonly AttributionData organic = new(Network: "Organic", TrackerName: "Organic", TrackerToken: "organic");

    bool isStarted;

    static AttributionService() => Statics.OnReset(() => Attribution = organic);

    public TrackedEvents Events { get; } = new();

    /// <summary>What the service knows of this installation. Nothing advertises the game, so it is organic.</summary>
    public static AttributionData Attribution { get; set; } = organic;

    /// <summary>Judges a purchase token. Null is an answer without a verdict.</summary>
    public Func<string, VerificationState?> Verdict { get; set; } = token => token.Length > 0 ? VerificationState.Passed : VerificationState.NotVerified;

    /// <summary>Whether verifications go unanswered.</summary>
    public bool IsOffline { get; set; }

    public bool IsTrackingEnabled { get; set; } = true;

    public bool IsInProduction { get; private set; }

    /// <summary>Starts once. Reports the attribution if it differs from the one reported in an earlier run.</summary>
    public void Start(bool isInProduction, Action<AttributionData> onAttributionChanged)
    {
        if (isStarted)
            return;
        (isStarted, IsInProduction) = (true, isInProduction);
        if (Preferences.GetText(ReportedKey) == Attribution.ToString())
            return;
        Preferences.SetText(ReportedKey, Attribution.ToString());
        MainThreadDispatcher.Invoke(() => onAttributionChanged(Attribution), runImmediately: false);
    }

    /// <summary>Ignored before <see cref="Start"/>, and without a token.</summary>
    public void TrackEvent(string token, IReadOnlyDictionary<string, object>? parameters = null)
    {
        if (isStarted && IsTrackingEnabled && token.Length > 0)
            Events.Add(token, parameters);
    }

    public void TrackRevenue(string token, string currencyCode, double amount, IReadOnlyDictionary<string, object>? parameters = null) =>
        TrackEvent(token, new Dictionary<string, object>(parameters ?? new Dictionary<string, object>()) { ["currency"] = currencyCode, ["amount"] = amount });

    public void GdprForget()
    {
        IsTrackingEnabled = false;
        Preferences.Delete(ReportedKey);
    }

    public void VerifyPurchase(string productId, string purchaseToken, string payload, Action<VerificationState?> onResult)
    {
        Events.Add("verify_purchase", new Dictionary<string, object> { ["sku"] = productId, ["payload"] = payload });
        if (!IsOffline)
            MainThreadDispatcher.Invoke(() => onResult(Verdict(purchaseToken)), runImmediately: false);
    }
}
