/*
 * Setup fills the texts and keeps the button captions as answers, so a button's position is also
 * its answer's index. Answer closes the popup and dispatches the chosen caption after the
 * ButtonClicked prefix.
 */
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>Shows the alerts of <see cref="NativeAlertViewUtils"/>. Dismissing it counts as pressing the first button.</summary>
public sealed class UIAlertPopup : UIPopup
{
    public LocalizedRichText title = null!;
    public LocalizedRichText message = null!;
    public List<UIButtonWrapper> buttons = [];

    /// <summary>
    /// One empty entry keeps index 0 valid for OnCloseButton before Setup has run.
    /// </summary>
    List<string> answers = [""];

    public static void Open(string title, string message, IReadOnlyList<string> buttons) =>
        UIWrapper.OpenPopup<UIAlertPopup>(popup => popup.Setup(title, message, buttons));

    public override void OnCloseButton() => Answer(0);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Listeners are added once and hold only the index, so reopening with other captions needs
        // no new ones.
        foreach (var (i, button) in buttons.Index())
            button.AddListener(() => Answer(i));
    }

    void Setup(string heading, string text, IReadOnlyList<string> texts)
    {
        (title.Text, message.Text, answers) = (heading, text, [.. texts]);
        // With two texts and three buttons, the third button is hidden and gets an empty caption.
        foreach (var (i, button) in buttons.Index())
        {
            button.Node.SetActive(i < texts.Count);
            button.SetText(texts.ElementAtOrDefault(i) ?? "", localize: false);
        }
    }

    void Answer(int index)
    {
        var answer = answers[index];
        UIWrapper.ClosePopup(this);
        NativeDispatcher.Dispatch($"{NativeAlertViewUtils.ButtonClicked}|{answer}");
    }
}
