/*
 * Checks what Text components do in a running host: when they cause a redraw, which pixels they
 * leave behind and whether a template copies them. Each test adds its text to a page that fills
 * the screen. The Behind graphic on that page counts its own paints, which shows how often the
 * area was redrawn, and Lit counts the coloured pixels in a screenshot.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using SkiaSharp;

namespace Gridora.Tests.Text;

public class TextOnScreenTest : EngineTest
{
    readonly Node page = Node.Make("page");
    readonly Behind behind;

    public TextOnScreenTest()
    {
        // This class derives from EngineTest and not from TextTest, so it has to load the fonts
        // itself.
        TextTest.LoadFonts();
        // Anchors from zero to one with no extra size stretch the page over its whole parent.
        page.Rect.AnchorMin = Vector2.Zero;
        page.Rect.AnchorMax = Vector2.One;
        page.Rect.SizeDelta = Vector2.Zero;
        page.Add<Canvas>();
        behind = page.Child("behind").Add<Behind>();
    }

    /// <summary>Sits behind a text, so it is redrawn whenever the text is.</summary>
    sealed class Behind : Graphic
    {
        public int Times { get; private set; }

        protected override void Paint(SKCanvas canvas, SKSize size, float alpha) => Times++;
    }

    [Fact]
    public void A_text_is_redrawn_only_when_it_looks_different()
    {
        var text = page.Child("text").Add<Gridora.Engine.Text>();
        text.Style = new TextStyle { Family = "Sofia Sans Semi Condensed", Size = 40 };
        text.Content = "10日";
        Host.Steps(3);
        Assert.Equal(1, behind.Times);

        // The number makes this a new string at run time with equal characters, and the style is
        // an equal copy. Neither may cause a redraw, so changes have to be detected by value.
        text.Content = 10 + "日";
        text.Style = text.Style with { Size = 40 };
        Host.Step();
        Assert.Equal(1, behind.Times);

        text.Content = "11";
        Host.Step();
        text.Color = SKColors.Red;
        Host.Step();
        // A new list with the same fonts still counts as a change. With the content and the colour
        // that makes three redraws after the first, so four in all.
        Fonts.Fallback = [.. Fonts.Fallback];
        Host.Steps(3);
        Assert.Equal(4, behind.Times);
    }

    [Fact]
    public void Glyphs_that_overflow_the_rectangle_are_erased_too()
    {
        var text = page.Child("text").Add<Gridora.Engine.Text>();
        text.Style = new TextStyle { Family = "Sofia Sans Extra Condensed", Weight = 900, Size = 200, Wrap = false, Align = TextAlign.Center };
        text.OutlineColor = SKColors.Red;
        // Outline and shadow each reach 20 beyond glyphs that are already large, so there is ink
        // well outside the rectangle.
        text.OutlineWidth = text.ShadowDrop = 20;
        text.ShadowColor = SKColors.Blue;
        text.Content = "Åßgj";
        Host.Step();
        // Proves that something was drawn; otherwise the zero below would say nothing about
        // erasing.
        Assert.True(Lit() > 1000);

        text.Content = "";
        Host.Step();
        Assert.Equal(0, Lit());
    }

    [Fact]
    public void A_template_with_texts_can_be_copied()
    {
        var template = Template.Of("row", row =>
        {
            var text = row.Add<Gridora.Engine.Text>();
            text.Content = "abc";
            row.Child("field").Add<InputField>().Text = "typed";
            // Forces a layout in the template before the copy is made, so a text that has already
            // been laid out is what gets copied.
            Assert.True(text.PreferredSize().X > 0 && text.Layout.Lines.Count == 1);
        });
        var copy = template.Copy(page);

        Assert.Equal("abc", copy.Get<Gridora.Engine.Text>()!.Content);
        Assert.Equal("typed", copy.Below<InputField>()!.Text);
    }

    int Lit()
    {
        using var image = Host.Platform.Shot();
        using var pixels = image.PeekPixels();
        // The mask drops the alpha byte, so opaque black counts as unlit.
        return pixels.GetPixelSpan<uint>().ToArray().Count(p => (p & 0xFFFFFF) != 0);
    }
}
