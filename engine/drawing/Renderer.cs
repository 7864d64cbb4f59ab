using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Renders a frame. Anything that changes something visible calls <see cref="Touch"/>; a static screen costs nothing.</summary>
static class Renderer
{
    // Limits the layout passes: a component that resizes itself in response to a resize would loop forever.
    const int MaxPasses = 8;

    static DisplayList list = new();
    static bool touched = true;
    static bool settled;
    static Vector2 drawnSize;
    static IPlatform? shownOn;

    static Renderer() => Statics.OnReset(() =>
    {
        list = new DisplayList();
        touched = true;
        settled = false;
        drawnSize = default;
        shownOn = null;
        Deferred = false;
        ChangedAt = 0;
    });

    /// <summary>The surface currently on screen; null before the first frame is drawn.</summary>
    internal static SKSurface? Shown => shownOn?.BeginPicture().Surface;

    /// <summary>The areas that were redrawn last.</summary>
    internal static List<SKRect> Changed { get; } = [];

    /// <summary>The number of frames drawn so far.</summary>
    internal static int Drawn { get; private set; }

    /// <summary>While set, frames are laid out but not painted; the dirty region accumulates.</summary>
    internal static bool Deferred { get; set; }

    /// <summary>When something was touched last, by <see cref="Time.ExactReal"/>.</summary>
    internal static double ChangedAt { get; private set; }

    internal static void Touch() => touched = true;

    /// <summary>Redraws a graphic that changed only inside its area. Unlike a touch, it does not rebuild the display list.</summary>
    internal static void Redraw(Graphic graphic)
    {
        if (list.IsShown(graphic))
            list.Damage.Add(graphic.Before.Bounds);
    }

    /// <summary>Updates the layout and the display list. Does nothing unless something was touched.</summary>
    internal static DisplayList Prepare()
    {
        if (touched)
            ChangedAt = Time.ExactReal;
        for (var pass = 0; touched && pass < MaxPasses; pass++)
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

    /// <summary>Redraws the dirty region, to be presented at the end of the frame. False if nothing needed redrawing.</summary>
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
        var drawn = !list.Damage.IsEmpty && !Deferred;
        if (drawn)
        {
            shownOn = platform;
            DrawDamage(platform.BeginPicture());
        }

        return drawn;
    }

    static void DrawDamage(SKCanvas canvas)
    {
        foreach (var part in list.Damage.Parts)
        {
            if (!list.HasOpaqueGround(part))
            {
                canvas.Save();
                canvas.ResetMatrix();
                canvas.ClipRect(part);
                canvas.Clear(SKColors.Black);
                canvas.Restore();
            }

            list.Draw(canvas, part);
        }

        Changed.Clear();
        Changed.AddRange(list.Damage.Parts);
        list.Damage.Clear();
        Drawn++;
    }
}
