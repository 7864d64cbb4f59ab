using Gridora.Engine;

namespace Gridora.Services;

/// <summary>A platform's way to ask for a rating. It applies the limits of <see cref="RateSettings"/> and reports a frame later.</summary>
public abstract class RateImplementation : Component
{
    bool isAllowed = true;

    /// <summary>Null before the first start.</summary>
    public InAppReviewFlow? Flow { get; private set; }

    protected RateManagerDeleagate? Manager { get; private set; }

    protected CallbackEvents Callbacks { get; } = new();

    protected bool LogsEnabled { get; private set; }

    /// <summary>A second start only replaces the limits.</summary>
    public void StartWithDelegate(RateManagerDeleagate manager)
    {
        Manager ??= manager;
        var thresholds = GetThresholds(Manager.GetSettings());
        if (Flow is null)
            Flow = new(thresholds);
        else
            Flow.SetThresholds(thresholds);
    }

    public bool CanShowRatePopup() => isAllowed && Flow?.CanShowRatePopup() == true;

    public abstract bool ShowRatePopup();

    public virtual bool ShowRatePopupWithId(string id) => ShowRatePopup();

    public void Disable() => isAllowed = false;

    public void Enable() => isAllowed = true;

    public void ExperienceCompleted() => Flow?.ExperienceCompleted();

    public virtual bool RequestIgnoreAppOnBackgroundOnce() => true;

    public void SetLogsEnabled(bool isEnabled) => LogsEnabled = isEnabled;

    protected abstract Thresholds GetThresholds(RateSettings settings);

    protected override void OnUpdate() => Callbacks.TryInvokeEvents();

    /// <summary>A session is one stretch in the foreground.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused)
            return;
        Flow?.IncreaseSessionStarts();
        Flow?.ResetActiveTime();
    }
}
