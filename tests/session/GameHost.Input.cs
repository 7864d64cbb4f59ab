using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Tests.Session;

// What the player does and sees. See NodeQuery for the names that address a node.
public sealed partial class GameHost
{
    /// <summary>Seconds of game time that an action waits for its node.</summary>
    const float NodeTimeout = 5;

    (Node? Node, Vector2 At, float Time) lastClick;

    /// <summary>Clicks the centre of a node and returns that position. Fails if the node stays missing, covered or not interactable.</summary>
    public Vector2 Click(string name) => Hold(name, 0.05f);

    public Vector2 Hold(string name, float seconds) => Hold(name, () => Pass(seconds));

    /// <summary>Keeps the pointer down on a node while the action runs.</summary>
    public Vector2 Hold(string name, Action meanwhile)
    {
        var node = Reach(name, NodeQuery.WhyNotClickable);
        var at = node.Rect.ScreenCentre;
        // Too early for a person, and the game would take it for a double click.
        if (node != lastClick.Node && Vector2.Distance(at, lastClick.At) < 20 && Time.Real - lastClick.Time < Input.DoubleClickTime)
        {
            Pass(Input.DoubleClickTime);
            return Hold(name, meanwhile);
        }

        HoldAt(at, meanwhile);
        lastClick = (node, at, Time.Real);
        return at;
    }

    /// <summary>A slow double click. The second click goes to whatever the first has brought under the pointer.</summary>
    public void DoubleClick(string name)
    {
        var at = Click(name);
        Pass(0.2f);
        ClickAt(at);
    }

    /// <summary>Clicks a position in pixels from the lower left corner, whatever is there.</summary>
    public void ClickAt(Vector2 at) => HoldAt(at, () => Pass(0.05f));

    public Vector2 HoldAt(Vector2 at, Action meanwhile)
    {
        Send(new InputEvent.PointerDown(0, at.X, at.Y));
        meanwhile();
        Send(new InputEvent.PointerUp(0, at.X, at.Y));
        // Buttons ignore a click that directly follows another.
        Pass(UIExtendedButton.deltaBetweenClicks);
        return at;
    }

    /// <summary>Drags from the centre of a node by a distance in layout units; positive is right and down.</summary>
    public void Drag(string name, float right, float down, float seconds = 0.2f) =>
        DragFrom(Reach(name, NodeQuery.WhyNotDraggable).Rect.ScreenCentre, right, down, seconds);

    public void DragFrom(Vector2 from, float right, float down, float seconds = 0.2f)
    {
        var to = from + new Vector2(right, -down) * Screen.ScaleFactor;
        Send(new InputEvent.PointerDown(0, from.X, from.Y));
        var frames = Math.Max(1, (int)(seconds / Frame));
        for (var i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(from, to, i / (float)frames);
            Send(new InputEvent.PointerMove(0, at.X, at.Y));
        }

        Send(new InputEvent.PointerUp(0, to.X, to.Y));
        Settle();
    }

    /// <summary>Turns the mouse wheel over a list, downwards unless told otherwise, until the target is in view.</summary>
    public void ScrollTo(string list, string target, bool up = false)
    {
        const int MostNotches = 200;
        var at = Reach(list, NodeQuery.WhyNotDraggable).Rect.ScreenCentre;
        for (var notches = 0; !NodeQuery.Find(target).Exists(node => NodeQuery.WhyNotDraggable(node) is null); notches++)
        {
            if (notches == MostNotches)
                throw Failure($"Scrolling \"{list}\" does not reveal \"{target}\". {NodeQuery.DescribeScreen()}");
            Send(new InputEvent.Wheel(at.X, at.Y, 0, up ? 1 : -1));
            Pass(LongFrame);
        }

        Pass(0.5f);
    }

    /// <summary>Clicks an input field and replaces its text by typing.</summary>
    public void Type(string name, string text)
    {
        Click(name);
        Press(Key.A, KeyModifiers.Control);
        Press(Key.Backspace);
        Type(text);
    }

    /// <summary>Types into the field that has the keyboard focus.</summary>
    public void Type(string text)
    {
        foreach (var character in text.EnumerateRunes())
            Send(new InputEvent.Typed(character.ToString()));
        Settle();
    }

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Send(new InputEvent.KeyDown(key, modifiers, false));
        Settle();
    }

    public void PressEscape()
    {
        TryPassUntil(() => !NodeQuery.IsScreenAnimating, NodeTimeout);
        Send(new InputEvent.Back());
        Pass(0.1f);
    }

    /// <summary>Whether a node with that name is visible now. It may lie behind a popup.</summary>
    public bool Shows(string name) => NodeQuery.Find(name).Count > 0;

    /// <summary>Whether <see cref="Click"/> would succeed now.</summary>
    public bool CanClick(string name) => NodeQuery.Find(name).Exists(node => NodeQuery.WhyNotClickable(node) is null);

    /// <summary>The one visible node with that name. A match in the top popup wins over matches behind it.</summary>
    public Node Find(string name)
    {
        if (!TryPassUntil(() => Shows(name), NodeTimeout))
            throw Missing(name);
        var all = NodeQuery.Find(name);
        var inPopup = all.FindAll(node => node.Above<UIPopup>() is { } popup && popup == UIWrapper.CurrentPopup);
        return Single(name, inPopup.Count > 0 ? inPopup : all);
    }

    /// <summary>The visible texts on and below a node, without markup, joined by spaces.</summary>
    public string Text(string name) => string.Join(' ', NodeQuery.Texts(Find(name)));

    Node Reach(string name, Func<Node, string?> whyNot)
    {
        List<Node> Usable() => NodeQuery.Find(name).FindAll(node => whyNot(node) is null);
        TryPassUntil(() => !NodeQuery.IsScreenAnimating && Usable().Count > 0, NodeTimeout);
        if (Usable() is [_, ..] usable)
            return Single(name, usable);
        throw NodeQuery.Find(name) is [_, ..] found
            ? Failure(string.Join('\n', found.Select(node => $"\"{name}\" ({node.Path}) {whyNot(node)}.")))
            : Missing(name);
    }

    Node Single(string name, List<Node> nodes) => nodes is [var only]
        ? only
        : throw Failure($"\"{name}\" is ambiguous; add a parent or an index such as [0]:\n{string.Join('\n', nodes.Select(node => node.Path))}");

    InvalidOperationException Missing(string name) => Failure($"Nothing visible is named \"{name}\". {NodeQuery.DescribeScreen()}");

    void Send(InputEvent input)
    {
        if (options.Window is { } window)
            window.Perform(input, Host.Platform);
        else
            Host.Platform.Send(input);
        Step(Frame);
    }
}
