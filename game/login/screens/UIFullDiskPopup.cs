using Gridora.Engine;

namespace Gridora.Login;

/// <summary>Says that the built-in server can't start because the disk is full. It closes once there is room.</summary>
public sealed class UIFullDiskPopup : UIAccountPopup
{
    public override void OnCloseButton() => App.Quit();
}
