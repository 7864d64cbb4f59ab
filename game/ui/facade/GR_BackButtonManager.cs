using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Hands the back key to the screens, and asks before the game ends.</summary>
public sealed class GR_BackButtonManager : BaseManager
{
    public void QuitGame() => UIWrapper.OpenPopup<UIQuitPopup>();

    protected override void OnUpdate()
    {
        if (Input.Back && !UILoadingPanel.IsLoadingEnabled)
            UIManager.Instance?.HandleBackButton();
    }
}
