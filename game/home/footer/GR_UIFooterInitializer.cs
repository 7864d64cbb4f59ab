/*
 * Shows or hides the shared footer each time a page is shown, depending on the page's HasFooter,
 * and plays a click sound when the footer reports a button.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>Shows the footer on the pages that have one.</summary>
public sealed class GR_UIFooterInitializer : UserInterfaceInitializer
{
    /// <summary>
    /// UIFooter.Setup raises the same event for its start button, so a Setup after this point also
    /// plays the sound.
    /// </summary>
    protected override void OnStarted() => UIWrapper.Footer?.OnFooterButtonClick += (_, _) => World.Find<AudioIntegration>()?.PlayClick();

    protected override void OnPageShown(UIPage page)
    {
        if (page.HasFooter)
            UIWrapper.Show<UIFooter>();
        else
            UIWrapper.Hide<UIFooter>();
    }
}
