using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Shares a message through Messenger or its Lite variant.</summary>
public sealed class FacebookMessengerUtils
{
    public bool IsAppInstalled => Utils.General.IsAppInstalled("com.facebook.orca") || Utils.General.IsAppInstalled("com.facebook.mlite");

    public void OpenApp(string message) => Web.Open("fb-messenger://share?link=" + Uri.EscapeDataString(message));
}
