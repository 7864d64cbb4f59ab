using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>Simulates the store's in-app review. The rating is stored on this machine only.</summary>
public static class StoreReview
{
    const string RatingKey = "store_review_stars";

    static StoreReview() => Statics.OnReset(() => IsInitialized = true);

    /// <summary>Whether the store can show its sheet.</summary>
    public static bool IsInitialized { get; set; } = true;

    /// <summary>From 1 to 5; 0 until the player has rated the game.</summary>
    public static int Rating
    {
        get => Preferences.GetInt(RatingKey);
        internal set => Preferences.SetInt(RatingKey, value);
    }

    /// <summary>The callback runs when the sheet closes, whether or not the player has rated.</summary>
    public static void ShowInAppReviewPopUp(Action? onPerformedReview) => UIWrapper.OpenPopup<UIReviewSheetPopup>(sheet => sheet.Setup(onPerformedReview));
}
