namespace Gridora.Ui;

/// <summary>Base of popups that ask: one button to go on, and perhaps one not to.</summary>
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
