namespace Gridora.Ui;

/// <summary>Briefly covers the home page while a new configuration is fetched. The player cannot close it.</summary>
public sealed class UIConfigUpdatePopup : UIPopup
{
    public override void OnCloseButton() { }
}
