/*
 * Checks the visual effects on graphics. The mesh tests bend a quad by calling ModifyMesh
 * directly, so they need no frame and can compare vertices exactly. The greyscale test reads
 * materials and colours, while the last test renders whole frames and samples pixels from a
 * screenshot.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Tests.Widgets;

public class LooksTest : EngineTest
{
    /// <summary>A 100 x 100 quad, the initial mesh of a graphic.</summary>
    static Mesh Quad()
    {
        var mesh = new Mesh();
        foreach (var (x, y) in ((int, int)[])[(0, 0), (0, 1), (1, 1), (1, 0)])
            mesh.Add(new Vertex { Position = new(100 * x, 100 * y, 0), Texture = new(x, y, 0, 0), Color = SKColors.White });
        mesh.AddTriangle(0, 1, 2);
        mesh.AddTriangle(2, 3, 0);
        return mesh;
    }

    /// <summary>
    /// Applies the settings before ModifyMesh, as the effect reads them there, and returns the same
    /// mesh changed in place.
    /// </summary>
    static Mesh Bent<T>(Action<T> set) where T : MeshEffect, new()
    {
        var effect = Node.Make(typeof(T).Name).Add<T>();
        set(effect);
        var mesh = Quad();
        effect.ModifyMesh(mesh);
        return mesh;
    }

    [Fact]
    public void Two_colours_blend_in_the_band_around_the_centre()
    {
        var mesh = Bent<GradientMeshEffect>(g => (g.LeftColor, g.RightColor) = (SKColors.Black, SKColors.White));
        // Seven columns of two vertices give 14, and the six strips between them take two
        // triangles each.
        Assert.Equal((14, 12), (mesh.Vertices.Count, mesh.Triangles.Count / 3));
        // Vertices come in pairs per column, so the even indices give one x for each column. The
        // blend runs from 40 to 60.
        Assert.Equal([0, 40, 45, 50, 55, 60, 100], mesh.Vertices.Where((_, i) => i % 2 == 0).Select(v => MathF.Round(v.Position.X)));
        // Index 2 is the column at 40 and index 10 the one at 60, the edges of the band; index 6
        // is the centre, where black and white mix to about 127.
        Assert.Equal((SKColors.Black, SKColors.White), (mesh.Vertices[2].Color, mesh.Vertices[10].Color));
        Assert.InRange(mesh.Vertices[6].Color.Red, 126, 129);
    }

    [Fact]
    public void Three_colours_have_a_band_on_each_side_of_the_centre()
    {
        var mesh = Bent<GradientMeshEffect>(g =>
            (g.UseThreeColors, g.LeftColor, g.MiddleColor, g.RightColor) = (true, SKColors.Red, SKColors.Lime, SKColors.Blue));
        // The left band runs from 17.5 to 50 with its middle column at 33.75, and the right one
        // mirrors it.
        Assert.Equal([0, 17.5f, 33.75f, 50, 66.25f, 82.5f, 100], mesh.Vertices.Where((_, i) => i % 2 == 0).Select(v => MathF.Round(v.Position.X, 2)));
        Assert.Equal((SKColors.Red, SKColors.Lime, SKColors.Blue), (mesh.Vertices[2].Color, mesh.Vertices[6].Color, mesh.Vertices[12].Color));
    }

    [Fact]
    public void A_skewed_image_grows_on_one_side_and_shrinks_on_the_other()
    {
        var flat = Bent<SkewedImage>(s => (s.tessellation, s.perspective) = (1, 20));
        // The vertices now run row by row, unlike the quad's order around its outline, so the
        // effect has rebuilt the mesh.
        Assert.Equal([0, 0, 100, 100], flat.Vertices.Select(v => v.Position.Y));
        Assert.Equal(2, flat.Triangles.Count / 3);
        var turned = Bent<SkewedImage>(s => (s.tessellation, s.perspective, s.Rotation) = (1, 20, 30));
        // One edge spans -10 to 110 and the other 10 to 90. The shift of 10 equals the perspective
        // of 20 times the sine of 30 degrees.
        Assert.Equal([-10, 10, 110, 90], turned.Vertices.Select(v => MathF.Round(v.Position.Y)));
    }

    [Fact]
    public void Turning_greyscale_off_restores_the_original_appearance()
    {
        var node = Node.Make("card");
        var (image, text) = (node.Child("image").Add<Image>(), node.Child("text").Add<Gridora.Engine.Text>());
        text.Color = SKColors.Red;
        var grey = node.Add<UIGrayScale>(g => (g.objects, g.texts) = ([image], [text]));
        // The text turns blue after UIGrayScale has been added, yet red is what comes back at the
        // end: the colour to restore is the one at the time of adding.
        text.Color = SKColors.Blue;
        var late = node.Child("late").Add<Image>();
        // An image that joins the list later must turn grey too, so the list is read when the
        // effect is switched on.
        grey.objects.Add(late);
        grey.SetGrayScale(true);
        Assert.Equal((Material.Grey, Material.Grey), (image.Material, late.Material));
        Assert.NotEqual(SKColors.Blue, text.Color);
        grey.SetGrayScale(false);
        Assert.Equal((null, SKColors.Red), (image.Material, text.Color));
    }

    [Fact]
    public void A_multi_gradient_spans_the_image_and_a_light_effect_sweeps_across()
    {
        var page = Node.Make("page");
        page.Add<Canvas>();
        var colours = page.Child("colours").Add<Image>();
        colours.Sprite = Sprite.White;
        colours.Rect.Size = new Vector2(400, 100);
        colours.Node.Add<MultiGradient>(g => g.gradient = [new(0, SKColors.Red), new(0.5f, SKColors.Lime), new(1, SKColors.Blue)]);
        var lit = page.Child("lit").Add<Image>();
        lit.Sprite = new Plain(SKColors.Maroon);
        lit.Rect.Size = new Vector2(400, 100);
        lit.Rect.Position = new Vector2(0, 200);
        lit.Material = LightMaterial.Make(1);
        lit.Node.Add<UILightEffectShader>().PlayOneShotLightAnimation(0.5f);
        // The samples fall at 0.3 s, 1.1 s and 1.9 s: before the light reaches the middle, while
        // it is there, and after it has gone.
        Host.Steps(3, 0.1f);
        AssertColours(SKColors.Maroon);
        Host.Steps(8, 0.1f);
        AssertColours(null);
        Host.Steps(8, 0.1f);
        AssertColours(SKColors.Maroon);

        // Pass the exact colour expected in the middle of the lit image, or null when the light
        // should be there. The gradient is checked on each call as well, so it must stay unchanged
        // throughout.
        void AssertColours(SKColor? middleOfLit)
        {
            using var shot = Host.Platform.Shot();
            using var pixels = SKBitmap.FromImage(shot);
            // The screenshot has half the page's scale: the images are 400 units or 200 pixels
            // wide, from x 170 to 370. These points lie just inside the left end, at the centre
            // and just inside the right end.
            Assert.InRange(pixels.GetPixel(172, 480).Red, 240, 255);
            Assert.InRange(pixels.GetPixel(270, 480).Green, 245, 255);
            Assert.InRange(pixels.GetPixel(368, 480).Blue, 240, 255);
            if (middleOfLit is { } colour)
                Assert.Equal(colour, pixels.GetPixel(270, 380));
            else
                Assert.InRange(pixels.GetPixel(270, 380).Green, 60, 200);
        }
    }
}
