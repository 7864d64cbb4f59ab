using Gridora.Platform;

namespace Gridora.Services;

/// <summary>Asks for a rating with the store's review sheet, which reports only that it has ended.</summary>
public sealed class AndroidInAppReviewImplementation : RateImplementation
{
    public override bool ShowRatePopup()
    {
        if (!CanShowRatePopup() || !StoreReview.IsInitialized)
            return false;
        Callbacks.AddEvent(Manager!.PopupWillAppearBehaviour);
        StoreReview.ShowInAppReviewPopUp(OnReviewCompleted);
        Callbacks.AddEvent(Manager.PopupDidAppearBehaviour);
        return true;
    }

    protected override Thresholds GetThresholds(RateSettings settings) => new(settings, settings.AndroidInAppReviewMinimumDaysInterval);

    void OnReviewCompleted()
    {
        Callbacks.AddEvent(Manager!.PopupDidDisappearBehaviour);
        Callbacks.AddEvent(Flow!.OnRated);
    }
}
