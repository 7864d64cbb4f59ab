using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Forwards the back key to the screens, and asks for confirmation before quitting.</summary>
public sealed class GR_BackButtonManager : BaseManager
{
    public void QuitGame() => UIWrapper.OpenPopup<UIQuitPopup>();

    protected override void OnUpdate()
    {
        if (Input.Back && !UILoadingPanel.IsLoadingEnabled)
            UIManager.Instance?.HandleBackButton();
    }
}
