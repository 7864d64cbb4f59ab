using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>Draws screens into files, each as it looks on its own over the home page.</summary>
static class Pictures
{
    /// <summary>Those whose name contains the part given, or all; in English, or in the language given.</summary>
    public static void Draw(string folder, string part = "", string language = "en")
    {
        foreach (var sample in ScreenSamples.All.Where(s => s.Name.Contains(part, StringComparison.OrdinalIgnoreCase)))
        {
            using var host = new HeadlessHost(1080, 1920, CoreHooks.Register);
            UiHost.Start(host);
            Managers.Get<LocalizationManager>()!.ChangeLanguage(language);
            Show(host, sample);
            host.Shot(Path.Combine(folder, sample.Name + ".png"));
            Console.WriteLine(sample.Name);
        }
    }

    /// <summary>Opens the screen and waits until all that comes in has come.</summary>
    public static void Show(HeadlessHost host, ScreenSample sample)
    {
        UIWrapper.OpenPage<UIMainPage>();
        host.Steps(6, 0.1f);
        sample.Open();
        host.Steps(8, 0.1f);
    }
}
