namespace Gridora.Promotions;

/// <summary>Shows the popups of one display type. All of these components share one cooldown.</summary>
public sealed class GR_SingleDisplayComponent : SingleDisplayComponent
{
    public bool ShowNextOfferWhenPreviousIsClosed = true;

    protected override bool ProcessesAllSets => true;

    public override void CloseDisplay()
    {
        base.CloseDisplay();
        if (!ShowNextOfferWhenPreviousIsClosed)
            StopShowDisplayRoutine();
    }

    // Disabling closes the display even if there is none, and leaving a page must not start the cooldown.
    protected override void SaveCyclingState(string? lastShownOfferId)
    {
        if (IsShowingDisplay)
            base.SaveCyclingState(lastShownOfferId);
    }

    // Another component of the family may have started the cooldown.
    protected override void LoadCyclingState()
    {
        canCycleStateValue = false;
        base.LoadCyclingState();
    }
}
