using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>An editable single-line text field. It draws no background; use another graphic for that.</summary>
public sealed class InputField : Graphic, IPointerDown, IDrag, IKeyReader
{
    const float BlinkSeconds = 0.5f;
    const float DoubleClickReach = 5;
    const float CaretWidth = 4;
    const float UnderlineHeight = 3;

    readonly TextEditing editing = new();
    float scroll;
    float blinksSince;
    bool caretShown;
    float pressedAt = float.NegativeInfinity;
    Vector2 pressedPlace;
    int editFrame;

    /// <summary>Raised when the text changes, including from code.</summary>
    public CallList<string> Changed { get; } = new();

    public CallList EditBegun { get; } = new();

    public CallList EditEnded { get; } = new();

    /// <summary>Raised when the player presses Enter, just before editing ends.</summary>
    public CallList Done { get; } = new();

    /// <summary>Setting it keeps the caret's position, so it can be set every frame.</summary>
    public string Text { get => editing.Text; set => editing.Text = value ?? ""; }

    /// <summary>The maximum length in chars that can be typed; 0 for no limit.</summary>
    public int Limit { get => editing.Limit; set => editing.Limit = value; }

    public TextStyle Style
    {
        get;
        set => Set(ref field, value with { Tags = false, Wrap = false, MinSize = 0, Ellipsis = false });
    } = new() { Tags = false, Wrap = false, Place = TextPlace.Middle };

    /// <summary>Shown while there is no text.</summary>
    public string Placeholder { get; set => Set(ref field, value ?? ""); } = "";

    public SKColor PlaceholderColor { get; set => Set(ref field, value); } = SKColors.Gray;

    public SKColor SelectionColor { get; set => Set(ref field, value); } = SKColors.White.WithAlpha(80);

    /// <summary>Whether editing continues after Enter, as in a chat.</summary>
    public bool KeepsFocusOnDone { get; set; }

    public bool IsEditing { get; private set; }

    TextLayout Layout => TextLayout.Of(editing.Shown, Style with { Align = TextAlign.Left }, height: Rect.Height);

    /// <summary>
    /// Takes the keyboard focus, as a press on the field does. A button calls it when it is pressed, because any other press ends the edit.
    /// </summary>
    public void Edit()
    {
        editFrame = Time.Frame;
        if (IsEditing || !IsOn)
            return;
        IsEditing = true;
        ShowCaret();
        Input.ReadKeys(this, Area());
        EditBegun.Invoke();
    }

    /// <summary>Takes the keyboard focus and selects the text, so that typing replaces it.</summary>
    public void EditAll()
    {
        Edit();
        editing.SelectAll();
    }

    public void Leave()
    {
        if (IsEditing)
            Input.ReadKeys(null);
    }

    /// <summary>Shows the start of a text that is longer than the field.</summary>
    public void ScrollToStart()
    {
        editing.MoveTo(0);
        scroll = 0;
        Repaint();
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        Edit();
        var again = Time.Real - pressedAt < Input.DoubleClickTime
            && Vector2.Distance(pointer.Position, pressedPlace) < DoubleClickReach * Screen.Density;
        pressedPlace = pointer.Position;
        pressedAt = again ? float.NegativeInfinity : Time.Real;
        if (again)
            editing.SelectWord(PlaceAt(pointer.Position));
        else
            editing.MoveTo(PlaceAt(pointer.Position));
        ShowCaret();
    }

    public void OnDrag(PointerEvent pointer)
    {
        editing.MoveTo(PlaceAt(pointer.Position), select: true);
        ShowCaret();
    }

    public void OnKey(InputEvent.KeyDown key)
    {
        if (key.Key == Key.Enter && editing.Composition.Length == 0)
        {
            Done.Invoke();
            if (!KeepsFocusOnDone)
                Leave();
            return;
        }

        if (key is { Key: Key.Tab, Modifiers: KeyModifiers.None or KeyModifiers.Shift } && editing.Composition.Length == 0)
        {
            EditAdjacent(back: key.Modifiers == KeyModifiers.Shift);
            return;
        }

        editing.RightToLeft = Layout.IsRightToLeft;
        editing.Press(key);
        ShowCaret();
    }

    public void OnTyped(string text)
    {
        editing.Type(text);
        ShowCaret();
    }

    public void OnComposing(InputEvent.Composing text)
    {
        editing.Compose(text);
        ShowCaret();
    }

    public void OnKeyboardLost()
    {
        IsEditing = false;
        editing.StopComposing();
        Repaint();
        EditEnded.Invoke();
    }

    protected internal override void OnCreated()
    {
        editing.Copy = text => Input.Clipboard = text;
        editing.Paste = () => Input.Clipboard;
        editing.Changed = () =>
        {
            Repaint();
            Changed.Invoke(Text);
        };
    }

    protected internal override void OnUpdate()
    {
        if (!IsEditing)
            return;
        if (Input.PointerDown && editFrame != Time.Frame)
            Leave();
        var shown = (int)((Time.Real - blinksSince) / BlinkSeconds) % 2 == 0;
        if (shown == caretShown)
            return;
        caretShown = shown;
        Repaint();
    }

    protected internal override void OnDisabled() => Leave();

    protected internal override void Paint(SKCanvas canvas, SKSize size, float alpha)
    {
        var layout = Layout;
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, size.Width, size.Height));
        if (layout.Text.Length == 0 && Placeholder.Length > 0)
            TextLayout.Of(Placeholder, Style, size.Width, size.Height).Draw(canvas, new TextInk(PlaceholderColor), alpha);
        canvas.Translate(StartOf(layout, size.Width), 0);
        if (IsEditing && editing.Composition.Length == 0)
            foreach (var area in layout.Areas(editing.SelectionStart, editing.SelectionEnd))
                Fill(canvas, area, SelectionColor, alpha);
        layout.Draw(canvas, new TextInk(Color), alpha);
        foreach (var area in layout.Areas(editing.SelectionStart, editing.SelectionStart + editing.Composition.Length))
            Fill(canvas, area with { Top = area.Bottom - UnderlineHeight }, Color, alpha);
        if (IsEditing && caretShown)
        {
            var caret = layout.CaretAt(editing.ShownCaret);
            Fill(canvas, caret with { Right = caret.Left + CaretWidth }, Color, alpha);
        }

        canvas.Restore();
    }

    /// <summary>Moves the keyboard focus to the next or previous field, in the order of the scene. Skips those that a popup covers.</summary>
    void EditAdjacent(bool back)
    {
        var fields = Node.Root.AllBelow<InputField>().FindAll(field => field == this || Input.Hit(field.Rect.ScreenCentre) == field.Node);
        var next = fields[(fields.IndexOf(this) + (back ? fields.Count - 1 : 1)) % fields.Count];
        if (next == this)
            return;
        next.EditAll();
    }

    static void Fill(SKCanvas canvas, SKRect area, SKColor color, float alpha)
    {
        using var paint = new SKPaint { Color = color.WithAlpha((byte)(color.Alpha * alpha)) };
        canvas.DrawRect(area, paint);
    }

    void ShowCaret()
    {
        blinksSince = Time.Real;
        caretShown = true;
        Repaint();
    }

    /// <summary>The text's x offset: aligned according to the style, or scrolled to keep the caret visible if it is too long.</summary>
    float StartOf(TextLayout layout, float width)
    {
        var available = width - CaretWidth;
        var length = Math.Max(layout.Lines[0].Width, layout.CaretAt(layout.Text.Length).Left);
        if (length <= available)
        {
            scroll = 0;
            return Style.Align switch
            {
                TextAlign.Center => (available - length) / 2,
                TextAlign.Right => available - length,
                _ => 0,
            };
        }

        if (IsEditing)
        {
            var caret = layout.CaretAt(editing.ShownCaret).Left;
            scroll = Math.Clamp(scroll, caret - available, caret);
        }

        scroll = Math.Clamp(scroll, 0, length - available);
        return -scroll;
    }

    int PlaceAt(Vector2 pixels)
    {
        var layout = Layout;
        var x = Rect.FromScreen(pixels).X + Rect.Pivot.X * Rect.Width;
        return layout.PlaceAt(x - StartOf(layout, Rect.Width), 0);
    }

    SKRectI Area()
    {
        var corner = Rect.ToScreen(-Rect.Pivot * Rect.Size);
        var other = Rect.ToScreen((Vector2.One - Rect.Pivot) * Rect.Size);
        return new SKRectI((int)corner.X, (int)(Screen.Pixels.Y - other.Y), (int)other.X, (int)(Screen.Pixels.Y - corner.Y));
    }
}
