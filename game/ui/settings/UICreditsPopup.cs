/*
 * Fills its label from the credits configuration whenever it starts to show, main credits first,
 * then special thanks.
 */
using Gridora.Config;

namespace Gridora.Ui;

/// <summary>Who made the game.</summary>
public sealed class UICreditsPopup : UIPopup
{
    public LocalizedRichText creditsText = null!;

    protected override void OnShowStart()
    {
        var credits = ConfigurationManager.Handler<CreditsReader>();
        creditsText.Text = credits.GetMainCredits + "\n\n" + credits.GetSpecialThanks;
    }
}
