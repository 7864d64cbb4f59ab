/*
 * Lays a dark, tappable layer between the screen and the raised elements. OnShowPanel sets which
 * bars stay uncovered and whether the layer is to be dark, and the update then fades the shade
 * towards that state. A tap moves the tutorial on only if the current step ends on a tap.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>Dims the screen and swallows all taps, except on the elements that the current step has raised above it.</summary>
public sealed class UITutorialPanel : UISharedObject
{
    public const int Order = 101;

    const int CoveredHeaderOrder = 100;
    const int FreeHeaderOrder = 110;
    const float FadeSeconds = 0.2f;

    public UIExtendedButton panelButton = null!;
    public Group background = null!;

    bool isDark;

    public override int BaseOffset => Order;

    protected override void OnCreated() => panelButton.onClick.Add(() =>
    {
        if (GR_TutorialManager.Running is { CurrentStep.EndOnTap: true } tutorial)
            tutorial.GoToNextStep();
    });

    protected override void OnEnabled()
    {
        var tutorial = Managers.Get<GR_TutorialManager>()!;
        SubscribeUntilDisabled(() => tutorial.OnShowPanel += OnShowPanel, () => tutorial.OnShowPanel -= OnShowPanel);
    }

    protected override void OnHideEnd() => background.Alpha = 0;

    /// <summary>
    /// A full fade takes 0.2 seconds of unscaled time, so a frame of 0.05 seconds changes the alpha
    /// by 0.25.
    /// </summary>
    protected override void PerformUpdateActions() => background.Alpha += (isDark ? 1 : -1) * Time.UnscaledDelta / FadeSeconds;

    void OnShowPanel(bool hideHeader, bool hideFooter, bool hideDarkLayer)
    {
        isDark = !hideDarkLayer;
        var (header, footer) = UIWrapper.GetShownBarHeights();
        panelButton.Rect.Stretch(new Margins(0, hideHeader ? 0 : header, 0, hideFooter ? 0 : footer));
        // Order 100 puts the header below the panel's 101, and 110 puts it above. A height of zero
        // means there is no header to move.
        if (header > 0)
            UIWrapper.Header!.ForceOffset(hideHeader ? CoveredHeaderOrder : FreeHeaderOrder);
    }
}
