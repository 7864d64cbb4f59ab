namespace Gridora.Ui;

/// <summary>Base class for popups with a confirm button and an optional cancel button.</summary>
public abstract class UIConfirmationPopup : UIPopup
{
    public UIButtonWrapper confirmButton = null!;
    public UIButtonWrapper? cancelButton;

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmButton.AddListener(OnConfirmButton);
        cancelButton?.AddListener(OnCancelButton);
    }

    protected virtual void OnConfirmButton() { }

    protected virtual void OnCancelButton() => OnCloseButton();
}
