namespace Gridora.Ui;

/// <summary>Covers the home page for a moment while new settings are fetched. The player can't close it.</summary>
public sealed class UIConfigUpdatePopup : UIPopup
{
    public override void OnCloseButton() { }
}
