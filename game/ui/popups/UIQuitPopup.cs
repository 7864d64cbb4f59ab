using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Asks before the game ends. Going back once more means to stay.</summary>
public sealed class UIQuitPopup : UIConfirmationPopup
{
    protected override void OnConfirmButton() => App.Quit();
}
