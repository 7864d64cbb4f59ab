using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Asks for confirmation before quitting. The back key cancels.</summary>
public sealed class UIQuitPopup : UIConfirmationPopup
{
    protected override void OnConfirmButton() => App.Quit();
}
