/*
 * Lets the player choose a number of stars, and stores it through StoreReview only on submit.
 * Setup keeps the callback and preselects the stored rating. Both buttons close the sheet, and
 * OnHideStart then runs the callback.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>The store's review sheet: five stars to choose from.</summary>
public sealed class UIReviewSheetPopup : UIPopup
{
    public List<UIButtonWrapper> starButtons = [];
    public List<Node> litStars = [];
    public UIButtonWrapper submitButton = null!;
    public UIButtonWrapper laterButton = null!;

    Action? onClosed;
    int stars;

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is null;

    public void Setup(Action? whenClosed)
    {
        onClosed = whenClosed;
        Choose(StoreReview.Rating);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Each listener captures its own index, so the third button, with index 2, chooses 3
        // stars.
        foreach (var (i, button) in starButtons.Index())
            button.AddListener(() => Choose(i + 1));
        laterButton.AddListener(OnCloseButton);
        submitButton.AddListener(() =>
        {
            StoreReview.Rating = stars;
            OnCloseButton();
        });
    }

    protected override void OnHideStart()
    {
        (var callback, onClosed) = (onClosed, null);
        // The field is already null here, so one Setup leads to at most one call.
        callback?.Invoke();
    }

    /// <summary>
    /// A count of 3 lights the stars 0 to 2. A count of 0 lights none and disables submitting.
    /// </summary>
    void Choose(int count)
    {
        stars = count;
        submitButton.Interactable = count > 0;
        submitButton.SetButtonGrayScale(count == 0);
        foreach (var (i, star) in litStars.Index())
            star.SetActive(i < count);
    }
}
