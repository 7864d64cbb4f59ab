using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// Makes the picture of a frame. Whoever changes something visible touches it; on a still screen nothing happens here.
/// </summary>
static class Picturing
{
    // A component that answers a new size with another one would go on for ever.
    const int MostPasses = 8;

    static DisplayList list = new();
    static bool touched = true;
    static bool settled;
    static Vector2 drawnSize;
    static IPlatform? shownOn;

    static Picturing() => Statics.OnReset(() =>
    {
        list = new DisplayList();
        touched = true;
        settled = false;
        drawnSize = default;
        shownOn = null;
    });

    /// <summary>What is on the screen now; none before the first picture.</summary>
    internal static SKSurface? Shown => shownOn?.BeginPicture().Surface;

    /// <summary>The parts of it that were drawn last.</summary>
    internal static List<SKRect> Changed { get; } = [];

    /// <summary>How many pictures were drawn so far.</summary>
    internal static int Drawn { get; private set; }

    internal static void Touch() => touched = true;

    /// <summary>Brings layout and display list up to date. Free when nothing was touched.</summary>
    internal static DisplayList Prepare()
    {
        for (var pass = 0; touched && pass < MostPasses; pass++)
        {
            settled = false;
            Layouts.Run();
            touched = false;
            list.Collect(World.Roots);
            foreach (var component in list.Resized.ToArray())
                if (component.IsOn)
                    Steps.Run(component, static c => c.OnRectChanged());
        }

        return list;
    }

    /// <summary>Draws what is old, to be shown at the end of the frame. False when the last picture still holds.</summary>
    internal static bool Draw(IPlatform platform)
    {
        Prepare();
        if (drawnSize != Screen.Pixels)
        {
            drawnSize = Screen.Pixels;
            list.Damage.Add(new SKRect(0, 0, drawnSize.X, drawnSize.Y));
        }

        if (!settled)
            list.Settle();
        settled = true;
        var drawn = !list.Damage.IsEmpty;
        if (drawn)
        {
            shownOn = platform;
            DrawOld(platform.BeginPicture());
        }

        if (ScreenCopy.AnyWanted)
            ScreenCopy.TakeAll(platform.BeginPicture().Surface!);
        return drawn;
    }

    static void DrawOld(SKCanvas canvas)
    {
        foreach (var part in list.Damage.Parts)
        {
            canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(part);
            canvas.Clear(SKColors.Black);
            canvas.Restore();
            list.Draw(canvas, part);
        }

        Changed.Clear();
        Changed.AddRange(list.Damage.Parts);
        list.Damage.Clear();
        Drawn++;
    }
}
