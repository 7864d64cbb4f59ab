/*
 * Redraws the plate from the kind or grey state, the hover state and a depth that runs from 0 at
 * rest to 1 when pressed. Button events pick a curve in Move, OnUpdate plays it, and Show turns
 * each value into a new ButtonFace and a content offset. Move enables the component and the end of
 * a curve disables it, while button events arrive either way.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>Draws a button's plate in the style of its kind, and moves the plate and its content down while pressed.</summary>
public sealed class ButtonLook : UIExtendedButtonListener
{
    static readonly Curve press = new(new(0, 0, 0, 25), new(0.08f, 1, 0, 0));

    /// <summary>Overshoots the rest position by three units, then settles.</summary>
    static readonly Curve release = new(new(0, 1), new(0.075f, -0.375f, 0, 0), new(0.12f, 0, 0, 0));

    public Image? face;

    /// <summary>The content that moves with the plate.</summary>
    public Node? content;
    public Text? label;
    public Image? icon;
    public float corner;
    public float lip = 10;

    /// <summary>
    /// Read once in OnCreated. Show offsets the content from it, so repeated presses do not add up.
    /// </summary>
    Vector2 rest;
    Curve? moving;
    float cursor;

    public ButtonKind Kind
    {
        get;
        set
        {
            field = value;
            Show(0);
        }
    }

    /// <summary>Shows the button as disabled, regardless of its kind.</summary>
    public bool IsGrey
    {
        get;
        set
        {
            field = value;
            Show(0);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        rest = content?.Rect.Position ?? default;
        Show(0);
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (moving is null)
            return;
        cursor += Time.UnscaledDelta;
        Show(moving.At(cursor));
        // Tested after drawing, so the frame that passes the end is still shown. A finished press
        // leaves the plate down.
        if (cursor < moving.Length)
            return;
        moving = null;
        Enabled = false;
    }

    protected override void OnStartPressEvent(UIExtendedButton pressed) => Move(press);

    /// <summary>
    /// When let go within 0.08 seconds, moving is still press; after a longer hold it is null and
    /// the drawn plate has Down at 1.
    /// </summary>
    protected override void OnStartReleaseEvent(UIExtendedButton released)
    {
        // A release can arrive without a preceding press.
        if (moving == press || face?.Sprite?.Picture is ButtonFace { Down: 1 })
            Move(release);
    }

    protected override void OnResetEvent(UIExtendedButton reset)
    {
        // A click raises the release and then the reset, which would cut the release curve short.
        if (moving == release)
            return;
        moving = null;
        Show(0);
    }

    protected override void OnHoverEvent(UIExtendedButton hovered)
    {
        // A running curve picks up the hover state on its next update. A still plate is redrawn at
        // its current depth.
        if (moving is null && face?.Sprite?.Picture is ButtonFace { Down: var down })
            Show(down);
    }

    void Move(Curve curve)
    {
        moving = curve;
        cursor = 0;
        Enabled = true;
    }

    void Show(float down)
    {
        if (face is null)
            return;
        var shown = IsGrey ? ButtonKind.Disabled : Kind;
        var state = button is { IsHovered: true, Interactable: true } && !IsGrey ? ButtonState.Hovered : ButtonState.Idle;
        var plate = new ButtonFace(shown, state) { Corner = corner, Lip = lip, Down = down };
        face.Sprite = plate;
        var style = ButtonStyle.Of(shown);
        label?.Color = style.Text;
        label?.ShadowColor = shown == ButtonKind.Go ? style.Lip.Fade(0.8f) : default;
        icon?.Color = style.Text;
        if (Node.IsLive)
            content?.Rect.Position = rest - new Vector2(0, plate.Sunk);
    }
}
