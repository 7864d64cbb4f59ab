using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>For screens with a button that leads to the purchase of the gold pass.</summary>
public static class PassPrices
{
    /// <summary>Enables the button while the store offers the pass, and greys it otherwise.</summary>
    public static void EnableIfPassIsAvailable(this UIButtonWrapper button, bool allowed = true)
    {
        button.Interactable = allowed && GR_SeasonManager.Get() is { IsPassPurchaseAvailable: true };
        button.SetButtonGrayScale(!button.Interactable);
    }
}
