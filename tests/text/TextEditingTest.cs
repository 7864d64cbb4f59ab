/*
 * Drives a TextEditing object with named keys and typed text, and compares the outcome in a small
 * marker notation. Start turns a string with "|" into text and caret, Press turns a key name into
 * a KeyDown event, and Describe writes text, caret and anchor back into one string. The clipboard
 * field is wired into Copy and Paste by Start, so what one key cuts or copies is there for later
 * keys of the same test.
 */
using Gridora.Engine;

namespace Gridora.Tests.Text;

public class TextEditingTest
{
    string clipboard = "";

    /// <summary>
    /// Keys are given by name, with "^" for control and "+" for shift; quoted text is typed. "|" marks the caret and "[" the
    /// selection anchor.
    /// </summary>
    [Theory]
    [InlineData("ab|", "Left 'x'", "ax|b")]
    [InlineData("ab|c", "Backspace Delete Delete", "a|")]
    [InlineData("one two|", "+^Left", "one |two[")]
    [InlineData("one two, three|", "^Left ^Left ^Backspace", "|two, three")]
    [InlineData("one two|", "^A 'x'", "x|")]
    [InlineData("abc|", "Home +Right +Right", "[ab|c")]
    [InlineData("abc|", "+Left +Left Left", "a|bc")]
    [InlineData("abc|", "+Left +Left Right", "abc|")]
    [InlineData("one two|", "+^Left ^X Home ^V", "two|one ")]
    [InlineData("one|", "^A ^C End ^V ^V", "oneoneone|")]
    [InlineData("a👩‍🚀e\u0301|", "Backspace Backspace", "a|")]
    [InlineData("a👩‍🚀b|", "Home Right Right 'x'", "a👩‍🚀x|b")]
    [InlineData("a ⚽\uFE0F b|", "^Left ^Left ^Delete", "a | b")]
    [InlineData("a ⚽\uFE0F|", "^Backspace", "a |")]
    [InlineData("12345678|", "'9👩‍🚀'", "123456789|")]
    [InlineData("12345678|", "^A '👩‍🚀12345678'", "👩‍🚀12345|")]
    [InlineData("a|", "'b\r\nc\td\0'", "ab c d|")]
    public void Editing_keys_have_their_standard_behaviour(string before, string keys, string after)
    {
        var editing = Start(before);
        // The limit counts UTF-16 units and keeps an emoji whole. The astronaut has 5 units, so
        // after "123456789" it would make 14 and is left out entirely; when it replaces
        // everything, it leaves room for "12345".
        editing.Limit = 10;
        // Keys are separated at spaces, so quoted text in a case cannot contain one. The last case
        // gets its spaces from the line break and the tab, which typing turns into one space each.
        foreach (var key in keys.Split(' '))
            if (key[0] == '\'')
                editing.Type(key.Trim('\''));
            else
                Press(editing, key);

        Assert.Equal(after, Describe(editing));
    }

    [Fact]
    public void Text_set_by_code_keeps_the_caret_and_raises_Changed_once()
    {
        var editing = Start("abc|def");
        var changes = new List<string>();
        // Assigned after Start, so that the set-up is not recorded. Setting an equal text adds no
        // entry, and the caret stays at 3 until "AB" is too short for it and moves it to 2.
        editing.Changed = () => changes.Add(Describe(editing));
        editing.Text = "abcdef";
        editing.Text = "ABCDEF";
        editing.Text = "AB";
        editing.Type("x");

        Assert.Equal(["ABC|DEF", "AB|", "ABx|"], changes);
    }

    [Fact]
    public void IME_composition_is_shown_at_the_caret_and_becomes_text_only_when_committed()
    {
        var editing = Start("ab|");
        Press(editing, "Left");
        editing.Compose(new InputEvent.Composing("にほ", 1, 1));
        Press(editing, "Backspace");
        // Backspace is reported as handled during a composition but leaves the text alone. The
        // shown caret is the real caret at 1 plus the two composed characters.
        Assert.Equal(("ab", "aにほb", 3), (editing.Text, editing.Shown, editing.ShownCaret));

        editing.Type("日本");
        Assert.Equal("a日本|b", Describe(editing));
        Assert.Equal(editing.Text, editing.Shown);
    }

    [Fact]
    public void Arrow_keys_move_visually_in_right_to_left_text()
    {
        var editing = Start("אבג|");
        editing.RightToLeft = true;
        // The end of Hebrew text is at its left edge, so moving right lowers the index from 3 to
        // 2.
        Press(editing, "Right");

        Assert.Equal("אב|ג", Describe(editing));
    }

    TextEditing Start(string text)
    {
        var editing = new TextEditing { Text = text.Replace("|", ""), Copy = t => clipboard = t, Paste = () => clipboard };
        // The marker's index is the caret position, because nothing is removed before it. Each
        // text must contain a "|".
        editing.MoveTo(text.IndexOf('|'));
        return editing;
    }

    static void Press(TextEditing editing, string key)
    {
        var held = (key.Contains('^') ? KeyModifiers.Control : 0) | (key.Contains('+') ? KeyModifiers.Shift : 0);
        // The key must be reported as handled, and a misspelt key name throws in Enum.Parse.
        Assert.True(editing.Press(new InputEvent.KeyDown(Enum.Parse<Key>(key.TrimStart('^', '+')), held, false)));
    }

    static string Describe(TextEditing editing)
    {
        var text = editing.Text.Insert(editing.Caret, "|");
        if (editing.Anchor == editing.Caret)
            return text;
        // An anchor after the caret has been shifted by the "|" just inserted. With the caret at 4
        // and the anchor at 7, "[" goes to 8 and gives "one |two[".
        return text.Insert(editing.Anchor + (editing.Anchor > editing.Caret ? 1 : 0), "[");
    }
}
