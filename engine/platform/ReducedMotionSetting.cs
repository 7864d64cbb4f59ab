using System.ComponentModel;
using System.Diagnostics;

namespace Gridora.Engine;

/// <summary>Reads the desktop's reduced-motion setting. There is no common API for it, so gsettings is queried.</summary>
static class ReducedMotionSetting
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
            // gsettings is not installed.
        }
    });
}
