/*
 * Checks the InputField with simulated taps, drags and keys: when an edit begins and ends, where
 * the caret goes and how long text scrolls. The constructor builds a page with the field and a
 * second node to press instead, and notes the field's events in a list in the order in which they
 * come. Behind turns a piece of text into the screen position to tap, so the tests can aim between
 * letters.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Text;

public class InputFieldTest : EngineTest
{
    readonly List<string> events = [];
    readonly InputField field;
    readonly Node elsewhere;

    public InputFieldTest()
    {
        TextTest.LoadFonts();
        var page = Node.Make("page");
        page.Add<Canvas>();
        elsewhere = page.Child("elsewhere");
        // Far enough from the field, which is 80 high, that a press on one cannot hit the other.
        elsewhere.Rect.Position = new Vector2(0, 300);
        elsewhere.Add<Image>();
        field = page.Child("field").Add<InputField>();
        field.Rect.Size = new Vector2(400, 80);
        field.Style = new TextStyle { Family = "Sofia Sans Semi Condensed", Size = 40 };
        field.EditBegun.Add(() => events.Add("begun"));
        field.EditEnded.Add(() => events.Add("ended"));
        field.Done.Add(() => events.Add("done"));
        field.Changed.Add(text => events.Add(text));
        // One frame has to pass before the tests send input to the new nodes.
        Host.Step();
    }

    /// <summary>The screen position, in pixels, of the caret after the given letters.</summary>
    Vector2 Behind(string letters) =>
        field.Rect.ToScreen(new Vector2(TextLayout.Of(letters, field.Style).CaretAt(letters.Length).Left - field.Rect.Width / 2, 0));

    [Fact]
    public void A_press_begins_the_edit_and_enter_ends_it()
    {
        Host.Tap(field.Node);
        Assert.NotNull(Host.Platform.TypingArea);
        Host.Type("ab");
        // Text set by code during the edit raises Changed just as typing does.
        field.Text = "abc";
        Host.Press(Key.Enter);
        // Typed after the edit has ended, so it must leave no event.
        Host.Type("lost");

        Assert.Equal(["begun", "ab", "abc", "done", "ended"], events);
        Assert.Null(Host.Platform.TypingArea);
    }

    [Fact]
    public void The_back_key_and_a_press_elsewhere_only_end_the_edit()
    {
        Host.Tap(field.Node);
        Host.Back();
        // The field uses up the back key, so that the rest of the game does not see it as well.
        Assert.False(Input.Back || field.IsEditing);
        Host.Tap(field.Node);
        Host.Tap(elsewhere);
        Assert.False(field.IsEditing);
        Host.Tap(field.Node);
        // Switching the node off ends the edit too. None of the three ways raises Done.
        field.Node.SetActive(false);

        Assert.Equal(["begun", "ended", "begun", "ended", "begun", "ended"], events);
    }

    [Fact]
    public void A_tap_within_one_frame_on_a_button_can_begin_the_edit()
    {
        field.Text = "Rookie";
        elsewhere.Add<Toggle>().ValueChanged.Add(_ => field.EditAll());
        var place = elsewhere.Rect.ScreenCentre;
        // Sent straight to the platform, without a frame in between, so that press and release
        // fall into the same one. EditAll selects "Rookie", which is why typing replaces it.
        Host.Platform.Send(new InputEvent.PointerDown(0, place.X, place.Y));
        Host.Up(place);
        Host.Type("Joe");
        Assert.Equal("Joe", field.Text);
    }

    [Fact]
    public void The_pointer_places_the_caret_and_selects()
    {
        field.Text = "one two six";
        Host.Tap(Behind("one"));
        Host.Type("!");
        Assert.Equal("one! two six", field.Text);

        // Behind measures just the letters it is given, so they have to be the start of the
        // field's current text, here with the "!" typed above.
        Host.Drag(Behind("one! "), Behind("one! two"));
        Host.Press(Key.C, KeyModifiers.Control);
        Assert.Equal("two", Host.Platform.Clipboard);

        Host.Tap(Behind("one! two s"));
        // The second tap on the same place selects the whole word "six", which the pasted "two"
        // then replaces.
        Host.Tap(Behind("one! two s"));
        Host.Press(Key.V, KeyModifiers.Control);
        Assert.Equal("one! two two", field.Text);
    }

    [Fact]
    public void A_long_text_scrolls_with_the_caret_and_back_to_its_start()
    {
        field.Text = new string('o', 50);
        Host.Tap(field.Node);
        Host.Press(Key.End);
        // Behind knows nothing of scrolling: the place of the second letter now shows one much
        // further on, so the "x" lands at index 20 or later.
        Host.Tap(Behind("o"));
        Host.Type("x");
        Assert.InRange(field.Text.IndexOf('x'), 20, 49);

        Host.Press(Key.Enter);
        field.ScrollToStart();
        Host.Step(1);
        Host.Tap(Behind("o"));
        Host.Type("y");
        // After scrolling back, the same place is the gap behind the first letter again.
        Assert.Equal(1, field.Text.IndexOf('y'));
    }
}
