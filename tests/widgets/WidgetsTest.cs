/*
 * Checks small interface widgets: number formatting, rich-text tags, copying text, balloons and
 * containers. The constructor makes a page that the tests place their widgets on, and Label adds a
 * text to it. Timed behaviour is driven by Host frames, with values read just before and after the
 * expected moment.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Tests.Widgets;

public class WidgetsTest : UiTest
{
    readonly Node page;

    public WidgetsTest()
    {
        page = Node.Make("page");
        // Anchors at opposite corners with no size difference make the page fill its parent.
        page.Rect.AnchorMin = Vector2.Zero;
        page.Rect.AnchorMax = Vector2.One;
        page.Rect.SizeDelta = Vector2.Zero;
        page.Add<Canvas>(c => (c.OwnOrder, c.Order) = (true, 1000));
    }

    LocalizedRichText Label(string text)
    {
        var label = page.Label("", Styles.Line, 100, 100, 600);
        label.Text = text;
        return label;
    }

    /// <summary>
    /// Shortening starts at 10,000, so 9999 stays, and keeps three digits: 12345 becomes 12.3K. The
    /// decimal variant drops the fraction, so 123456 gives 123K. A number beyond the int range,
    /// such as 99999999999, is left as it is.
    /// </summary>
    [Theory]
    [InlineData(TextFormatType.ThousandsShortenFormula, "9999 10000 12345 1250000", "9999 10K 12.3K 1.25M")]
    [InlineData(TextFormatType.ThousandsShortenFormulaDecimalFormatting, "123456/123456789", "123K/123M")]
    [InlineData(TextFormatType.ThousandsShortenFormula, "10000/100000", "10K/100K")]
    [InlineData(TextFormatType.SeparatedString, "12 of 12345", "12 of 12,345")]
    [InlineData(TextFormatType.RomanFormula, "1 of 10", "I of X")]
    [InlineData(TextFormatType.SeparatedString, "99999999999", "99999999999")]
    [InlineData(TextFormatType.None, "12345", "12345")]
    public void Every_number_in_a_text_is_formatted_in_place(TextFormatType type, string given, string shown)
    {
        var label = Label(given);
        label.Node.Add<UIDigitsFormatter>(f => (f.formatType, f.target) = (type, label));
        // The text was there before the formatter, so adding it must format at once. Clearing and
        // setting it again then covers later changes.
        Assert.Equal(shown, label.Text);
        label.Text = "";
        label.Text = given;
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void Tags_nest_in_their_order()
    {
        // The first tag given ends up outermost.
        Assert.Equal("<b><i>go</i></b>", RichTextTag.AddRichTextTags("go", RichTextTag.Bold, RichTextTag.Italic));
        Assert.Equal(
            "<size=40><color=#FF8000>go</color></size>",
            RichTextTag.AddRichTextTags("go", RichTextTag.Size(40), RichTextTag.Color(new SKColor(255, 128, 0))));
    }

    [Fact]
    public void A_text_is_copied_without_its_tags_when_pressed_long_enough()
    {
        // The tags and the trailing space must both be gone from the clipboard.
        var label = Label("<b>Juno</b> 27 ");
        label.Node.Add<CopyableRichText>();
        // The toast is hidden until something is copied, so the search has to include inactive
        // nodes.
        var toast = label.Node.Below<Image>(withInactive: true)!.Node;
        // The two presses bracket the required time, which lies between 1.4 s and 1.6 s.
        Press(1.4f);
        Assert.Equal(("", false), (Input.Clipboard, toast.Active));
        Press(1.6f);
        Assert.Equal(("Juno 27", true), (Input.Clipboard, toast.Active));
        Host.Steps(12, 0.1f);
        Assert.False(toast.Active);

        void Press(float seconds)
        {
            Host.Down(label.Node);
            Host.Steps((int)(seconds / 0.05f), 0.05f);
            Host.Up(label.Node.Rect.ScreenCentre);
        }
    }

    [Fact]
    public void A_balloon_hides_after_its_duration()
    {
        var balloon = page.Balloon(540, 600);
        balloon.Setup("hello", false, SKColors.White, 0, Vector2.Zero);
        balloon.ShowBalloon(1, 1, 1);
        Assert.Equal(0, balloon.Rect.Scale.X);
        // At 1 s the balloon is fully open; 1.5 s later it has closed by itself.
        Host.Steps(10, 0.1f);
        Assert.Equal((1, true), (balloon.Rect.Scale.X, balloon.IsRunning));
        Host.Steps(15, 0.1f);
        Assert.Equal((0, false), (balloon.Rect.Scale.X, balloon.IsRunning));
        // A duration of 0 means no time limit: it is still open after 5 s, and HideBalloon closes
        // it at once, without a frame.
        balloon.ShowBalloon(0, 1, 1);
        Host.Steps(50, 0.1f);
        Assert.Equal(1, balloon.Rect.Scale.X);
        balloon.HideBalloon();
        Assert.Equal(0, balloon.Rect.Scale.X);
    }

    [Fact]
    public void A_balloon_follows_its_target_but_stays_on_the_page()
    {
        var target = page.At(500, 900, 80, 80);
        var balloon = page.Balloon(0, 0);
        balloon.Setup("Ask your captain for the key of the locker room.", false, SKColors.White, 400, target);
        balloon.ShowBalloon(5, 1, 1);
        Host.Steps(5, 0.1f);
        target.Rect.Position = new(1040, -1200);
        Host.Steps(5, 0.1f);
        // The balloon's own node follows the target exactly; its background alone is shifted to
        // stay on the page.
        Assert.Equal(target.Rect.ScreenCentre, balloon.Rect.ScreenCentre);
        // In page units the centre is 1080 wide, less a margin of 32 and half the balloon's width
        // of 400, which is 848. Halved for screen pixels, that is 424.
        Assert.Equal((1080 - 32 - 200) / 2f, balloon.balloonBg.Rect.ScreenCentre.X, 0.1f);
    }

    [Fact]
    public void Setters_for_parts_that_a_container_lacks_do_nothing()
    {
        var container = page.Child("card").Add<UIGenericContainer>();
        // These values are dropped, not kept for later: the name label assigned afterwards still
        // reads "?".
        container.SetName("a");
        container.SetDescription("b");
        container.SetExtraText(0, "c");
        container.name = Label("?");
        container.extraTexts = [Label("?")];
        container.SetDescription("b");
        // There is one label for two texts, so "d" is ignored, as is the index -1 below.
        container.ExtraTextsSetup(["c", "d"]);
        container.SetExtraText(-1, "e");
        Assert.Equal(("?", "c"), (container.name.Text, container.extraTexts[0].Text));
    }
}
