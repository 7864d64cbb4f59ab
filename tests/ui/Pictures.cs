using System.Text.RegularExpressions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>Renders screen samples to PNG files, each one separately over the home page.</summary>
static class Pictures
{
    /// <summary>Renders the samples whose name matches <paramref name="pattern"/>, in the given language and size in pixels.</summary>
    public static void Draw(string folder, string pattern, string language, (int Width, int Height) size)
    {
        foreach (var sample in ScreenSamples.All.Where(s => Regex.IsMatch(s.Name, pattern, RegexOptions.IgnoreCase)))
        {
            using var host = new HeadlessHost(size.Width, size.Height, CoreHooks.Register);
            UiHost.Start(host);
            Managers.Get<LocalizationManager>()!.ChangeLanguage(language);
            Show(host, sample);
            host.Shot(Path.Combine(folder, sample.Name + ".png"));
            Console.WriteLine(sample.Name);
        }
    }

    /// <summary>Opens the screen and waits for its entry animations to finish.</summary>
    public static void Show(HeadlessHost host, ScreenSample sample)
    {
        UIWrapper.OpenPage<UIMainPage>();
        host.Steps(6, 0.1f);
        sample.Open();
        host.Steps((int)MathF.Round(sample.Seconds / 0.1f), 0.1f);
    }
}
