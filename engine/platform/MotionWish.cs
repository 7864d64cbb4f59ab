using System.ComponentModel;
using System.Diagnostics;

namespace Gridora.Engine;

/// <summary>Finds out whether the player wants less movement. Desktops have no common call for that, so their own tool is asked.</summary>
static class MotionWish
{
    internal static void Read() => Task.Run(() =>
    {
        var question = new ProcessStartInfo("gsettings", ["get", "org.gnome.desktop.interface", "enable-animations"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            using var tool = Process.Start(question)!;
            Device.ReducedMotion = tool.StandardOutput.ReadToEnd().Trim() == "false";
        }
        catch (Win32Exception)
        {
            // This desktop has no such tool.
        }
    });
}
