/*
 * Builds a WhatsApp link around the message and passes it to Web.Open.
 */
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Shares a message through WhatsApp.</summary>
public sealed class WhatsappUtils
{
    public bool IsAppInstalled => Utils.General.IsAppInstalled("com.whatsapp");

    /// <summary>
    /// Escaping keeps reserved characters inside the text parameter: "a&amp;b" becomes "a%26b".
    /// </summary>
    public static string GetAddress(string message) => "whatsapp://send?text=" + Uri.EscapeDataString(message);

    public void OpenApp(string message) => Web.Open(GetAddress(message));
}
