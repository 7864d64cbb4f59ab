/*
 * Renders small scenes and reads pixels back to check materials, mesh effects, texture regions,
 * screen copies and cameras. A test builds its nodes, steps the host to draw a frame, then samples
 * colours at page positions measured from the centre with y upwards. Later steps in a test change
 * one setting and draw again, so they also show whether a change leads to a redraw. Squares are
 * 100 units wide by default, which explains most of the sample points.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using SkiaSharp;

namespace Gridora.Tests.Motion;

public class EffectsTest : PageTest
{
    /// <summary>
    /// Allows a difference of 8 per colour channel for blending and rounding; alpha is not
    /// compared.
    /// </summary>
    static void Close(SKColor expected, SKColor actual)
    {
        Assert.InRange(actual.Red, expected.Red - 8, expected.Red + 8);
        Assert.InRange(actual.Green, expected.Green - 8, expected.Green + 8);
        Assert.InRange(actual.Blue, expected.Blue - 8, expected.Blue + 8);
    }

    [Fact]
    public void Materials_can_be_swapped_and_a_changed_parameter_is_drawn_immediately()
    {
        var image = Square(Page, "red", SKColors.Red);
        var raw = Page.Child("raw").Add<RawImage>();
        raw.Rect.Position = new Vector2(200, 0);
        raw.Texture = Dots();
        image.Material = raw.Material = Material.Grey;
        Host.Step();
        // Grey weighs the channels by brightness: pure red gives about 0.299 * 255 = 76.
        Close(new SKColor(76, 76, 76), At(0, 0));
        Close(new SKColor(76, 76, 76), At(180, 20));

        var veiled = new Material
        {
            Draw = (material, _, canvas, size, look) =>
            {
                // Calling look draws the graphic as usual, and the veil goes on top. An unset
                // Share reads as 0, so the first frame stays red.
                look();
                using var veil = new SKPaint { Color = SKColors.Blue };
                canvas.DrawRect(0, 0, size.Width * material.GetFloat("Share"), size.Height, veil);
            },
        };
        image.Material = veiled;
        Host.Step();
        Assert.Equal(SKColors.Red, At(0, 0));
        veiled.SetFloat("Share", 0.75f);
        Host.Step();
        // Three quarters of 100 units reach from -50 to 25, so the centre is blue and 40 is still
        // red.
        Assert.Equal((SKColors.Blue, SKColors.Red), (At(0, 0), At(40, 0)));
    }

    [Fact]
    public void A_gradient_runs_bottom_to_top_and_applies_its_offset_when_rebuilt()
    {
        var image = Square(Page, "white", SKColors.White);
        var gradient = image.Node.Add<TwoColourGradient>();
        Host.Step();
        // A point at 46 lies at 96 percent of the height: 0.96 * 255 is about 245. At -46 it is 4
        // percent, about 10.
        Close(new SKColor(245, 245, 245), At(0, 46));
        Close(new SKColor(10, 10, 10), At(0, -46));

        gradient.Offset = 0.5f;
        Host.Step();
        // The changed offset has no effect yet, because the vertices have not been rebuilt.
        Close(new SKColor(128, 128, 128), At(0, 0));
        image.Rebuild(GraphicPart.Vertices);
        Host.Step();
        Close(new SKColor(118, 118, 118), At(0, 46));
        Close(new SKColor(64, 64, 64), At(0, 0));

        gradient.Enabled = false;
        Host.Step();
        Assert.Equal(SKColors.White, At(0, 0));
    }

    sealed class Doubles : MeshEffect
    {
        /// <summary>
        /// Doubling the positions makes the square reach 100 units from its centre, while its
        /// rectangle still ends at 50.
        /// </summary>
        public override void ModifyMesh(Mesh mesh) => mesh.Each(v => v with { Position = v.Position * 2 });
    }

    [Fact]
    public void A_mesh_may_extend_beyond_its_rectangle_and_leaves_no_stale_pixels()
    {
        var image = Square(Page, "red", SKColors.Red);
        image.Node.Add<Doubles>();
        Host.Step();
        Assert.Equal((SKColors.Red, SKColors.Black), (At(90, 90), At(110, 0)));
        image.Rect.Position = new Vector2(0, 300);
        Host.Step();
        // The old place must be cleared over the whole drawn mesh, not just over the rectangle, or
        // red would remain at (90, 90).
        Assert.Equal((SKColors.Red, SKColors.Black), (At(90, 390), At(90, 90)));
    }

    /// <summary>A texture with four quadrants: red and green on top, blue and white below.</summary>
    static SKImage Dots()
    {
        // Bitmap rows run downwards, so the first ten rows become the upper half on the page.
        using var bitmap = new SKBitmap(20, 20);
        bitmap.Erase(SKColors.Red, new SKRectI(0, 0, 10, 10));
        bitmap.Erase(SKColors.Lime, new SKRectI(10, 0, 20, 10));
        bitmap.Erase(SKColors.Blue, new SKRectI(0, 10, 10, 20));
        bitmap.Erase(SKColors.White, new SKRectI(10, 10, 20, 20));
        return SKImage.FromBitmap(bitmap);
    }

    [Fact]
    public void A_texture_region_wraps_around()
    {
        var raw = Page.Child("raw").Add<RawImage>();
        raw.Texture = Dots();
        Host.Step();
        Assert.Equal((SKColors.Red, SKColors.White), (At(-25, 25), At(25, -25)));
        // Starting halfway across puts the right half of the texture on the left, and the rest
        // wraps around to the texture's left half.
        raw.PartStart = new Vector2(0.5f, 0);
        Host.Step();
        Assert.Equal((SKColors.Lime, SKColors.Red, SKColors.Blue), (At(-25, 25), At(25, 25), At(25, -25)));
        // The vertical start counts from the bottom, so 0.5 with a size of 0.5 selects the upper
        // left quadrant, which is red.
        raw.PartStart = new Vector2(0, 0.5f);
        raw.PartSize = new Vector2(0.5f);
        Host.Step();
        Assert.Equal((SKColors.Red, SKColors.Red), (At(-25, 25), At(25, -25)));
    }

    [Fact]
    public void A_screen_copy_shows_the_last_frame_or_the_scene_without_its_disabled_canvases()
    {
        Square(Page, "red", SKColors.Red).Rect.Size = new Vector2(540, 1920);
        var popup = Square(Page, "popup", SKColors.Lime);
        popup.Rect.Size = new Vector2(1080, 1920);
        var canvas = popup.Node.Add<Canvas>();
        Host.Step();
        // No frame is drawn after this, so the shown copy still contains the popup, while a copy
        // taken now draws the scene without it.
        canvas.Enabled = false;
        using var shown = SKBitmap.FromImage(ScreenCopy.TakeShown(new(new(108, 192))));
        using var sharp = SKBitmap.FromImage(ScreenCopy.TakeNow(new(new(108, 192))));
        using var blurred = SKBitmap.FromImage(ScreenCopy.TakeNow(new(new(108, 192)) { Blur = 35, BlurSize = new(216, 384) }));
        Assert.Equal(SKColors.Lime, shown.GetPixel(54, 96));
        // The red strip covers 270 to 810 of 1080 units, which is 27 to 81 in a copy 108 pixels
        // wide; pixel 24 lies outside.
        Assert.Equal((SKColors.Red, SKColors.Black), (sharp.GetPixel(54, 96), sharp.GetPixel(24, 96)));
        // Pixel 27 is on the edge of the strip, so the blur mixes red and black about equally
        // there. At the top border red must stay full, without darkness bleeding in from outside.
        Assert.InRange(blurred.GetPixel(27, 96).Red, 100, 155);
        Close(SKColors.Red, blurred.GetPixel(54, 0));
    }

    [Fact]
    public void A_perspective_camera_draws_world_space_pictures_back_to_front_behind_all_canvases()
    {
        var camera = Node.Make("camera").Add<Camera>();
        camera.FieldOfView = 90;
        camera.Rect.World = new Vector3(0, 0, -5);
        var flat = Node.Make("UICamera").Add<Camera>();
        var (near, far) = (InSpace(SKColors.Red, 0), InSpace(SKColors.Blue, 5));
        // Four times the size at twice the distance looks twice as large, so blue shows around the
        // red picture.
        far.Rect.Size *= 4;
        Square(Page, "flat", SKColors.White, 30);
        Host.Step();

        // At a distance of 5, a 90-degree field of view is 10 units high, like the page. At 10, objects are half as large.
        Assert.Equal((SKColors.Red, SKColors.White, SKColors.Blue), (At(-45, 0), At(45, 0), At(-90, 0)));
        Assert.Equal(SKColors.Black, At(-110, 0));

        var place = new Vector3(1, 2, 5);
        var seen = camera.ToScreen(place);
        // At distance 10 the view is 20 units high on 960 pixels, or 48 pixels per unit, counted
        // from the centre (270, 480). The third value is the distance from the camera.
        Assert.Equal(new Vector3(270 + 48, 480 + 96, 10), seen);
        Assert.True(Vector3.Distance(place, camera.ToWorld(seen)) < 1e-4);
        // The flat camera ignores distance for size: 960 pixels for 10 units give 96 per unit at
        // any depth.
        Assert.Equal(new Vector3(270 + 96, 480 + 192, 5), flat.ToScreen(place));

        // The camera stands at -5, so a picture at -6 is behind it and must not be drawn.
        near.Rect.Depth = -6;
        Host.Step();
        Assert.Equal(SKColors.Blue, At(-45, 0));
    }

    static SpacePicture InSpace(SKColor colour, float depth)
    {
        var picture = Node.Make("picture").Add<SpacePicture>();
        picture.Sprite = new Plain(colour);
        picture.Rect.Depth = depth;
        return picture;
    }
}
