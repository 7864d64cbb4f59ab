using System.Globalization;

namespace Gridora.Engine;

/// <summary>
/// The state of a single-line text editor: caret, selection and IME composition. It knows nothing about rendering; the view converts
/// pointer positions to text indices.
/// </summary>
[Data]
public sealed class TextEditing
{
    string text = "";
    int compositionCaret;

    /// <summary>Called whenever the text changes, including from code.</summary>
    public Action? Changed { get; set; }

    /// <summary>Clipboard access.</summary>
    public Func<string>? Paste { get; set; }

    public Action<string>? Copy { get; set; }

    /// <summary>The maximum length in chars that can be typed; 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Whether the text is right to left, so that the arrow keys move in the direction they point.</summary>
    public bool RightToLeft { get; set; }

    /// <summary>Setting it keeps the caret's index, clamped to the new length.</summary>
    public string Text { get => text; set => SetState(value, Caret, Anchor); }

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; equal to the caret if nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionEnd => Math.Max(Caret, Anchor);

    public string Selected => Text[SelectionStart..SelectionEnd];

    /// <summary>Uncommitted IME text, shown at the caret.</summary>
    public string Composition { get; private set; } = "";

    /// <summary>The text to display, including the composition.</summary>
    public string Shown => Composition.Length == 0 ? Text : Text.Remove(SelectionStart, Selected.Length).Insert(SelectionStart, Composition);

    /// <summary>The caret's index in <see cref="Shown"/>.</summary>
    public int ShownCaret => Composition.Length == 0 ? Caret : SelectionStart + compositionCaret;

    /// <summary>Handles a key. False if it is not an editing key.</summary>
    public bool Press(InputEvent.KeyDown key)
    {
        // The IME consumes all keys during a composition.
        if (Composition.Length > 0)
            return true;
        var shift = key.Modifiers.HasFlag(KeyModifiers.Shift);
        var control = key.Modifiers.HasFlag(KeyModifiers.Control);
        return !key.Modifiers.HasFlag(KeyModifiers.Alt) && (control && Command(key.Key) || Edit(key.Key, shift, control));
    }

    /// <summary>Inserts typed text, or text committed by the IME.</summary>
    public void Type(string typed)
    {
        Composition = "";
        Insert(typed);
    }

    public void Compose(InputEvent.Composing composing)
    {
        Composition = composing.Text;
        compositionCaret = Math.Clamp(composing.Start + composing.Length, 0, composing.Text.Length);
    }

    /// <summary>Moves the caret. With <paramref name="select"/>, the anchor stays, extending the selection.</summary>
    public void MoveTo(int place, bool select = false)
    {
        Caret = Snap(place);
        if (!select)
            Anchor = Caret;
    }

    public void Select(int start, int end)
    {
        Anchor = Snap(start);
        Caret = Snap(end);
    }

    public void SelectAll() => Select(0, Text.Length);

    /// <summary>Selects the word at an index, as a double click does.</summary>
    public void SelectWord(int place)
    {
        var end = Snap(place);
        while (end < Text.Length && IsWord(end))
            end++;
        var start = Snap(place);
        while (start > 0 && IsWord(start - 1))
            start--;
        Select(start, end);
    }

    /// <summary>Discards the composition, for when the field loses focus.</summary>
    public void StopComposing() => Composition = "";

    /// <summary>Replaces the selection with a text, truncated to the limit.</summary>
    public void Insert(string added)
    {
        var clean = OneLine(added);
        if (Limit > 0)
            clean = clean[..BoundaryBefore(clean, Limit - (Text.Length - Selected.Length))];
        if (clean.Length > 0)
            Replace(SelectionStart, SelectionEnd, clean);
    }

    bool Command(Key key)
    {
        switch (key)
        {
            case Key.A:
                SelectAll();
                return true;
            case Key.C or Key.X:
                if (Selected.Length > 0)
                    Copy?.Invoke(Selected);
                if (key == Key.X)
                    Replace(SelectionStart, SelectionEnd, "");
                return true;
            case Key.V:
                Insert(Paste?.Invoke() ?? "");
                return true;
            default:
                return false;
        }
    }

    bool Edit(Key key, bool select, bool byWord)
    {
        switch (key)
        {
            case Key.Left or Key.Right:
                var back = key == Key.Left != RightToLeft;
                if (select || Caret == Anchor)
                    MoveTo(Adjacent(back, byWord), select);
                else
                    MoveTo(back ? SelectionStart : SelectionEnd);
                return true;
            case Key.Home or Key.End:
                MoveTo(key == Key.Home ? 0 : Text.Length, select);
                return true;
            case Key.Backspace or Key.Delete:
                if (Caret == Anchor)
                    Anchor = Adjacent(key == Key.Backspace, byWord);
                Replace(SelectionStart, SelectionEnd, "");
                return true;
            default:
                return false;
        }
    }

    void Replace(int start, int end, string with) =>
        SetState(text.Remove(start, end - start).Insert(start, with), start + with.Length, start + with.Length);

    void SetState(string value, int caret, int anchor)
    {
        var changed = text != value;
        text = value;
        Caret = Snap(caret);
        Anchor = Snap(anchor);
        if (changed)
            Changed?.Invoke();
    }

    /// <summary>The previous or next caret position: one character away, or at the start of a word.</summary>
    int Adjacent(bool back, bool byWord)
    {
        if (!byWord)
            return back ? BoundaryBefore(Text, Caret - 1) : Snap(Caret + 1);
        var place = Caret;
        if (back)
        {
            while (place > 0 && !IsWord(place - 1))
                place--;
            while (place > 0 && IsWord(place - 1))
                place--;
        }
        else
        {
            while (place < Text.Length && IsWord(place))
                place++;
            while (place < Text.Length && !IsWord(place))
                place++;
        }

        // A symbol may be joined with characters that count as letters, as in an emoji.
        return back ? BoundaryBefore(Text, place) : Snap(place);
    }

    bool IsWord(int place) => !char.IsWhiteSpace(Text[place]) && !char.IsPunctuation(Text[place]) && !char.IsSymbol(Text[place]);

    /// <summary>The nearest index at or after the given one that is on a grapheme boundary.</summary>
    int Snap(int place)
    {
        if (place <= 0)
            return 0;
        if (place >= Text.Length)
            return Text.Length;
        var before = BoundaryBefore(Text, place);
        return before == place ? place : before + StringInfo.GetNextTextElementLength(Text.AsSpan(before));
    }

    static int BoundaryBefore(string text, int place)
    {
        if (place >= text.Length)
            return text.Length;
        var boundary = 0;
        while (boundary < place && boundary + StringInfo.GetNextTextElementLength(text.AsSpan(boundary)) is var next && next <= place)
            boundary = next;
        return boundary;
    }

    static string OneLine(string text) => string.Concat(text.ReplaceLineEndings(" ").Replace('\t', ' ').Where(c => !char.IsControl(c)));
}
