using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Says that the built-in server's world is damaged. The player starts a new world or quits.</summary>
public sealed class UIDamagedWorldPopup : UIAccountPopup
{
    public Action? StartNewWorld { get; set; }

    public override void OnCloseButton() => App.Quit();

    protected override void OnConfirmButton()
    {
        UIWrapper.ClosePopup(this);
        StartNewWorld?.Invoke();
    }
}
