/*
 * Opens a window for looking at sample screens by hand. Run picks a sample by part of its name,
 * starts the interface on temporary data, opens the main page and hands over to the switch bar,
 * then runs frames until the loop stops. The bar's local Show function opens samples and keeps the
 * current index, which both of its buttons share.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Ui;

/// <summary>Shows screens with sample data in a window. It starts with the requested one; two buttons page through the others.</summary>
static class GalleryWindow
{
    public static int Run(string part = "")
    {
        var samples = ScreenSamples.All;
        // An empty part matches the first sample. A part that matches nothing gives -1 and ends
        // the run before a folder or window is made.
        var number = samples.ToList().FindIndex(sample => sample.Name.Contains(part, StringComparison.OrdinalIgnoreCase));
        if (number < 0)
        {
            Console.Error.WriteLine($"There is no {part} among {string.Join(", ", samples.Select(sample => sample.Name))}");
            return 1;
        }

        var data = Directory.CreateTempSubdirectory("gallery-");
        Files.Open(data.FullName, out _);
        CoreHooks.Register();
        using (var platform = new SdlPlatform("Gridora screens"))
        {
            var loop = new GameLoop(platform);
            UiHost.Begin();
            // The loops have empty bodies because Frame does the work in their conditions; they
            // also stop when it returns false.
            while (loop.Frame() && !UiHost.IsReady)
            {
            }

            UiHost.Welcome();
            UIWrapper.OpenPage<UIMainPage>();
            // A popup captures its background when it opens, so wait for the page's animation to end.
            while (loop.Frame() && UIWrapper.CurrentPage!.IsAnimating)
            {
            }

            AddSwitch(samples, number);
            while (loop.Frame())
            {
            }

            loop.End();
        }

        // Deleted after the platform has been disposed, together with what was written into the
        // folder.
        data.Delete(true);
        return 0;
    }

    static void AddSwitch(IReadOnlyList<ScreenSample> samples, int number)
    {
        var bar = Node.Make("Gallery");
        // The high order keeps the bar above the screens it opens, so paging still works over a
        // popup.
        bar.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Order) = (true, 20_000));
        bar.Rect.SizeDelta = new(700, 60);
        bar.Rect.AnchorMin = bar.Rect.AnchorMax = new(0.5f, 0);
        bar.Rect.Position = new(0, 30);
        bar.Show(new Plain(Palette.Night.Fade(0.7f)));
        var name = bar.Label("", Styles.Line.Centred(), 80, 12, 540);
        bar.IconButton(ButtonKind.Quiet, "back", 4, 4, 52).AddListener(() => Show(number - 1));
        var next = bar.IconButton(ButtonKind.Quiet, "back", 644, 4, 52);
        next.look!.icon!.Sprite = new Icon("back", SkiaSharp.SKColors.White) { Turned = 180 };
        next.AddListener(() => Show(number + 1));
        Show(number);

        void Show(int wanted)
        {
            // Adding the count keeps the remainder from being negative. With 5 samples, going back
            // from 0 gives (-1 + 5) % 5 = 4, and going on from 4 gives 10 % 5 = 0.
            number = (wanted + samples.Count) % samples.Count;
            // Returning to the main page first gives a popup sample the same page behind it,
            // whatever was shown before.
            UIWrapper.OpenPage<UIMainPage>(forceRefresh: false);
            samples[number].Open();
            name.Text = samples[number].Name;
        }
    }
}
