/*
 * Builds one question box and reports its answer. Ask stacks title, text and buttons from the top
 * down, sizes the box to fit and takes the keyboard. An answer comes from a pressed button or from
 * losing the keyboard, which counts as the first button. Both paths end in Answer, which removes
 * the box and passes the text to Alert. The answered flag keeps the box from answering twice when
 * it gives up the keyboard itself.
 */
using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The box of one <see cref="Alert"/>. It holds the keyboard, so that the back key answers it and nothing behind.</summary>
sealed class AlertBox : Component, IKeyReader
{
    const int Order = 30000;
    const float Width = 880;
    const float Margin = 48;
    const float Gap = 24;
    const float ButtonHeight = 110;

    static readonly SKColor chalk = new(0xFFFFF8E9);
    static readonly TextStyle titleStyle = new() { Size = 50, Weight = 800, Align = TextAlign.Center };
    static readonly TextStyle textStyle = new() { Size = 38, Align = TextAlign.Center };
    static readonly TextStyle buttonStyle = new TextStyle { Size = 44, Weight = 800, Align = TextAlign.Center, Place = TextPlace.Middle, Wrap = false }.Fitted();

    string first = "";
    bool answered;

    /// <summary>
    /// Needs at least one button, because the first one also stands for the back key.
    /// </summary>
    internal void Ask(string title, string text, string[] buttons)
    {
        first = buttons[0];
        Fill(Rect);
        var canvas = Node.Add<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (true, Order);
        Node.Add<Image>().Sprite = new Plain(new SKColor(0, 0, 0, 170));

        var box = Node.Child("Box");
        box.Add<Image>().Sprite = new Slab(new SKColor(0xFF0F4452), 48);
        // Distance from the box's upper edge, growing downwards.
        var y = Margin;
        // An empty title or text takes up neither a line nor a gap.
        foreach (var (content, style) in new[] { (title, titleStyle), (text, textStyle) })
            if (content.Length > 0)
                y += AddText(box, content, style, y) + Gap;

        // Two short answers stand side by side, more below each other.
        var columns = buttons.Length == 2 ? 2 : 1;
        // Two columns give (880 - 96 - 24) / 2 = 380 each, at x = 48 and 452; a single column is
        // 784 wide.
        var width = (Width - 2 * Margin - (columns - 1) * Gap) / columns;
        for (var i = 0; i < buttons.Length; i++)
        {
            // The node's name is the answer: AnswerButton reports it and Button searches for it.
            var button = box.Child(buttons[i]);
            Lay(button.Rect, Margin + i % columns * (width + Gap), y + Gap, width, ButtonHeight);
            button.Add<Image>().Sprite = new Slab(i == 0 ? new SKColor(0xFF38535D) : new SKColor(0xFF3F8A14), 26);
            button.Add<AnswerButton>().Box = this;
            var label = button.Child("Text");
            Fill(label.Rect);
            SetText(label, buttons[i], buttonStyle);
            // Moves on after the last button of a row. From y = 48 the button starts at 72 and y
            // becomes 182, its lower edge, so adding the margin below gives the box height, 230.
            if (i % columns == columns - 1)
                y += ButtonHeight + Gap;
        }

        box.Rect.Size = new Vector2(Width, y + Margin);
        Input.ReadKeys(this);
    }

    /// <summary>The button with that text.</summary>
    internal Node Button(string text) => Node.AllBelow<AnswerButton>().First(b => b.Node.Name == text).Node;

    void IKeyReader.OnKey(InputEvent.KeyDown key) { }

    void IKeyReader.OnTyped(string text) { }

    void IKeyReader.OnComposing(InputEvent.Composing text) { }

    /// <summary>The player went back, or an input field took the keyboard. After an answer it is this box itself that gives it up.</summary>
    void IKeyReader.OnKeyboardLost()
    {
        if (!answered)
            Answer(first);
    }

    /// <summary>
    /// Alert comes last because it may show the next waiting question at once.
    /// </summary>
    void Answer(string button)
    {
        answered = true;
        Node.Destroy();
        Alert.Answer(button);
    }

    /// <summary>
    /// Returns the height the text needs when wrapped to the box's inner width, so that Ask can
    /// place what follows.
    /// </summary>
    static float AddText(Node box, string content, TextStyle style, float y)
    {
        var node = box.Child("Text");
        var text = SetText(node, content, style);
        var height = text.PreferredSize(Width - 2 * Margin).Y;
        Lay(node.Rect, Margin, y, Width - 2 * Margin, height);
        return height;
    }

    /// <summary>
    /// Works on a copy of the shared style, with the font that is set when the question is shown.
    /// </summary>
    static Text SetText(Node node, string content, TextStyle style)
    {
        var text = node.Add<Text>();
        (text.Content, text.Style, text.Color, text.TakesHits) = (content, style with { Family = Alert.Font }, chalk, false);
        return text;
    }

    /// <summary>
    /// Anchors in opposite corners and no extra size make the rectangle cover its parent and follow
    /// its size.
    /// </summary>
    static void Fill(NodeRect rect) => (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);

    /// <summary>Puts a rectangle so far from the parent's left and upper edges.</summary>
    static void Lay(NodeRect rect, float x, float y, float width, float height)
    {
        // With anchors and pivot in the upper left corner and y pointing up, a distance of 72 from
        // the top becomes a position of -72.
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        (rect.Position, rect.SizeDelta) = (new Vector2(x, -y), new Vector2(width, height));
    }

    sealed class AnswerButton : Component, IPointerClick
    {
        internal AlertBox Box = null!;

        public void OnPointerClick(PointerEvent pointer)
        {
            // Has to be set before the keyboard is released, since that calls OnKeyboardLost,
            // which would otherwise answer with the first button.
            Box.answered = true;
            Input.ReadKeys(null);
            Box.Answer(Node.Name);
        }
    }

    sealed record Slab(SKColor Colour, float Corner) : Picture
    {
        public override void Draw(SKCanvas canvas, SKSize size)
        {
            using var paint = new SKPaint { Color = Colour, IsAntialias = true };
            canvas.DrawRoundRect(0, 0, size.Width, size.Height, Corner, Corner, paint);
        }
    }
}
