using Gridora.Engine;
using Gridora.Platform;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Asks for a rating on devices without the in-app review: a popup whose yes button leads to the store.</summary>
public sealed class CApiRateImplementation : RateImplementation
{
    bool ignoresNextResume;

    /// <summary>Reports that the popup will appear even if it then refuses.</summary>
    public override bool ShowRatePopup()
    {
        if (Manager is not null)
            Callbacks.AddEvent(Manager.PopupWillAppearBehaviour);
        return CanShowRatePopup() && Show();
    }

    public override bool ShowRatePopupWithId(string id)
    {
        if (LogsEnabled)
            Log.Info($"Rate popup requested by {id}");
        return CanShowRatePopup() && ShowRatePopup();
    }

    public override bool RequestIgnoreAppOnBackgroundOnce() => ignoresNextResume = true;

    protected override Thresholds GetThresholds(RateSettings settings) => new(settings, settings.MinimumDaysInterval);

    protected override void OnPaused(bool paused)
    {
        if (!paused && ignoresNextResume)
            ignoresNextResume = false;
        else
            base.OnPaused(paused);
    }

    bool Show()
    {
        var texts = Manager!.GetSettings().Texts;
        UIRateItPopup.SetupAndShow($"{texts.Title}\n{texts.Message}", texts.OkButton, texts.LaterButton, () => StoreReview.ShowInAppReviewPopUp(null), null, notify: false);
        if (UIWrapper.CurrentPopup is not UIRateItPopup popup)
            return false;
        popup.HideStart += OnHideStart;
        Callbacks.AddEvent(Manager.PopupDidAppearBehaviour);
        return true;
    }

    void OnHideStart(UIObject popup)
    {
        popup.HideStart -= OnHideStart;
        Callbacks.AddEvent(Manager!.PopupWillDisappearBehaviour);
        Callbacks.AddEvent(Manager.PopupDidDisappearBehaviour);
        Callbacks.AddEvent(Flow!.OnRated);
    }
}
