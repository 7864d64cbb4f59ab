using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Shows the server's one-off message as plain text.</summary>
public sealed class UIGenericMessagePopup : UIPopup
{
    public LocalizedRichText title = null!;
    public LocalizedRichText message = null!;
    public UIButtonWrapper okButton = null!;

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is null;

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.AddListener(OnCloseButton);
    }

    protected override void OnShowStart()
    {
        var data = Managers.Get<GenericMessageManager>()?.GetGenericMessage();
        var language = Managers.Get<LocalizationManager>()?.GetCurrentLanguageId() ?? "";
        title.Text = RichText.Plain(data?.GetTitle(language) ?? "");
        message.Text = RichText.Plain(data?.GetMessage(language) ?? "");
    }

    /// <summary>A popup cannot be closed before it is on the stack, which it is not yet when showing starts.</summary>
    protected override void OnUpdate()
    {
        if (Managers.Get<GenericMessageManager>()?.GetGenericMessage() is null)
            UIWrapper.ClosePopup(this);
    }
}
