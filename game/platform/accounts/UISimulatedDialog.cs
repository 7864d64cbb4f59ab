using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

/// <summary>
/// Base class of the dialogs that replace those of an outside service. It answers exactly once, in the frame after it has closed;
/// being closed for any other reason counts as cancelling.
/// </summary>
public abstract class UISimulatedDialog : UIPopup
{
    public LocalizedRichText title = null!;
    public UIButtonWrapper cancelButton = null!;
    public UIButtonWrapper failButton = null!;

    DialogOutcome outcome;
    Action<DialogOutcome>? answer;

    /// <summary>Builds the frame, the "simulated" tag and the two buttons at the bottom. The content starts at y = 210.</summary>
    internal Node BuildFrame(Node root, [Names(NamesAttribute.Text)] string titleId, float height)
    {
        var frame = PopupFrame.Titled(root, titleId, height);
        var panel = Frame(frame);
        panel.Add<RightToLeftMirror>();
        title = frame.Title!;
        panel.SectionLine("simulated_account", 44, 146, 928);
        cancelButton = panel.Button(ButtonKind.Quiet, "simulated_cancel", 28, height - 140, 468, 100);
        failButton = panel.Button(ButtonKind.Quiet, "simulated_fail", 520, height - 140, 468, 100);
        return panel;
    }

    protected void Ask(Action<DialogOutcome> answered) => (outcome, answer) = (DialogOutcome.Cancelled, answered);

    protected void Answer(DialogOutcome chosen)
    {
        outcome = chosen;
        UIWrapper.ClosePopup(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        cancelButton.AddListener(() => Answer(DialogOutcome.Cancelled));
        failButton.AddListener(() => Answer(DialogOutcome.Failed));
    }

    protected override void OnHideStart()
    {
        var (waiting, result) = (answer, outcome);
        answer = null;
        MainThreadDispatcher.Invoke(() => waiting?.Invoke(result), runImmediately: false);
    }
}
