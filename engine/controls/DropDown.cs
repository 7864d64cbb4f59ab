using System.Numerics;

namespace Gridora.Engine;

/// <summary>Shows the selected one of several options. A click opens the list on top of everything else in its screen.</summary>
public sealed class DropDown : Component, IPointerClick, IKeyReader
{
    sealed class Clickable : Component, IPointerClick
    {
        internal Action? Clicked { get; set; }

        public void OnPointerClick(PointerEvent pointer) => Clicked?.Invoke();
    }

    Node? sheet;

    /// <summary>Raised on every change, whether by the user or by code.</summary>
    public CallList<int> ValueChanged { get; } = new();

    public bool Interactable { get; set; } = true;

    public string[] Options
    {
        get;
        set
        {
            field = value;
            ShowCaption();
        }
    } = [];

    /// <summary>Index of the selected option.</summary>
    public int Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, Options.Length - 1));
            var changed = field != value;
            field = value;
            ShowCaption();
            if (changed)
                ValueChanged.Invoke(value);
        }
    }

    /// <summary>Displays the selected option.</summary>
    public Text? Caption { get; set; }

    /// <summary>Template for a row of the open list. Its first text component displays the option.</summary>
    public Template? ItemTemplate { get; set; }

    /// <summary>Background of the open list.</summary>
    public Sprite? Background { get; set; }

    public bool IsOpen => sheet.Alive();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable)
            Open();
    }

    public void Open()
    {
        if (IsOpen || ItemTemplate is null || Options.Length == 0)
            return;
        sheet = MakeSheet();
        var panel = sheet.Child("Panel");
        panel.Add<Image>().Sprite = Background;
        panel.Add<Mask>();
        var content = panel.Child("Content");
        content.Rect.Pivot = Vector2.One;
        content.Rect.Fill(0, 0, 0);
        content.Add<VerticalGroup>().ExpandWidth = true;
        content.Add<SizeFitter>().Height = Fit.Preferred;
        for (var i = 0; i < Options.Length; i++)
        {
            var number = i;
            var item = ItemTemplate.Copy(content);
            item.Below<Text>()?.Content = Options[i];
            item.Add<Clickable>().Clicked = () => Choose(number);
        }

        var view = panel.Add<ScrollView>();
        view.Horizontal = false;
        view.Content = content;
        content.Rect.ForceLayout();
        Place(panel.Rect, sheet.Rect, content.Rect.Height);
        content.Rect.Span(1, 0, content.Rect.Height);
        // With the keyboard focus, the back key closes only the list.
        Input.ReadKeys(this);
    }

    public void Close()
    {
        if (sheet is not null)
            Input.ReadKeys(null);
    }

    void IKeyReader.OnKeyboardLost()
    {
        if (sheet.Alive())
            sheet.Destroy();
        sheet = null;
    }

    protected internal override void OnCreated() => ShowCaption();

    protected internal override void OnDisabled() => Close();

    void Choose(int number)
    {
        Close();
        Value = number;
    }

    void ShowCaption() => Caption?.Content = Value < Options.Length ? Options[Value] : "";

    /// <summary>Creates an overlay over the enclosing screen, so that a click outside the list closes it.</summary>
    Node MakeSheet()
    {
        var screen = Node;
        for (var node = Node; node is not null; node = node.Parent)
            if (node.Get<Canvas>() is { } found)
            {
                screen = node;
                if (found.OwnOrder)
                    break;
            }

        var cover = screen.Child("Options");
        cover.Rect.Stretch();
        cover.Add<Image>();
        cover.Add<Clickable>().Clicked = Close;
        var canvases = screen.AllBelow<Canvas>().Where(c => c.OwnOrder).ToList();
        if (canvases.Count > 0)
            cover.Add<Canvas>(c => (c.OwnOrder, c.Order, c.SortingLayer) =
                (true, canvases.Max(other => other.Order), screen.Get<Canvas>()!.SortingLayer));
        return cover;
    }

    /// <summary>Places the list below this node, or above it if it doesn't fit below and there is more space above.</summary>
    void Place(NodeRect panel, NodeRect area, float length)
    {
        var low = area.FromScreen(Rect.ToScreen(-Rect.Pivot * Rect.Size));
        var high = area.FromScreen(Rect.ToScreen((Vector2.One - Rect.Pivot) * Rect.Size));
        var below = low.Y + area.Height * area.Pivot.Y;
        var above = area.Height * (1 - area.Pivot.Y) - high.Y;
        var opensDown = below >= length || below >= above;
        panel.Pivot = new Vector2(0, opensDown ? 1 : 0);
        panel.Size = new Vector2(high.X - low.X, Math.Min(length, opensDown ? below : above));
        panel.LocalPosition = new Vector2(low.X, opensDown ? low.Y : high.Y);
    }
}
