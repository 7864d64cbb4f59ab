using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>For screens with a button that leads to the purchase of the gold pass.</summary>
public static class PassPrices
{
    /// <summary>Enables the button while the pass is on sale, and greys it otherwise.</summary>
    public static void EnableIfPassIsAvailable(this UIButtonWrapper button)
    {
        button.Interactable = GR_SeasonManager.Get() is { IsPassPurchaseAvailable: true };
        button.SetButtonGrayScale(!button.Interactable);
    }
}
