using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>Builders for all kinds of button. Sizes refer to the plate; the hit area is at least 96 x 96.</summary>
public static class Buttons
{
    const float SmallestHit = 96;

    /// <summary>The least space beside a caption. Buttons are sized for more, but long translations need the room.</summary>
    const float SidePadding = 18;
    const float IconToText = 14;

    public static UIButtonWrapper Button(
        this Node parent, ButtonKind kind, [Names(NamesAttribute.Text)] string textId, float x, float y, float width, float height, string? icon = null, string? name = null)
    {
        var node = parent.At(x, y, width, height, name ?? NameFor(textId));
        var size = height switch { > 110 => 58, > 84 => 54, > 72 => 42, _ => 40 };
        var wrapper = node.AddButton();
        var face = node.Fill(name: "Face").Show(null);
        var content = node.Fill(name: "Content");
        content.Add<HorizontalGroup>(group =>
        {
            var side = SidePadding * Math.Min(1, height / 104);
            group.Padding = new Margins(side, 0, side, 0);
            group.Spacing = IconToText;
            group.Alignment = new Vector2(0.5f);
        });
        content.Add<RightToLeftMirror>();
        var image = icon is null ? null : content.Icon(icon, Palette.Chalk, 0, 0, size * 0.72f);
        wrapper.textComponent = content.Fill(name: "Text").Write(textId, Styles.Button.Sized(size)).ShrinkingFurther();
        wrapper.SetLook(kind, face, content, image);
        return wrapper;
    }

    /// <summary>A square button with an icon and no text, such as back, info or edit.</summary>
    public static UIButtonWrapper IconButton(
        this Node parent, ButtonKind kind, string icon, float x, float y, float size = 96, float corner = 28, string? name = null)
    {
        var node = parent.At(x, y, size, size, name ?? icon);
        var wrapper = node.AddButton();
        var face = node.Fill(name: "Face").Show(null);
        var content = node.Fill(name: "Content");
        content.Add<RightToLeftMirror>();
        var image = content.Icon(icon, Palette.Chalk, 0, 0, size * 0.54f);
        image.Rect.AnchorMin = image.Rect.AnchorMax = new Vector2(0.5f);
        image.Rect.Position = Vector2.Zero;
        wrapper.SetLook(kind, face, content, image).corner = corner;
        return wrapper;
    }

    /// <summary>
    /// A large square button with a caption at the bottom. Add anything shown above it to <see cref="ButtonLook.content"/>.
    /// </summary>
    public static UIButtonWrapper CaptionButton(this Node parent, [Names(NamesAttribute.Text)] string textId, float x, float y, string? name = null)
    {
        const float size = 164;
        var node = parent.At(x, y, size, size, name ?? NameFor(textId));
        var wrapper = node.AddButton();
        var face = node.Fill(name: "Face").Show(null);
        var content = node.Fill(name: "Content");
        wrapper.textComponent = content.Label(textId, Styles.Label.Sized(34).Centred(), 12, 106, size - 24).ShrinkingTo(24);
        wrapper.SetLook(ButtonKind.Quiet, face, content, null).corner = 44;
        return wrapper;
    }

    public static UIButtonWrapper BackButton(this Node parent, float x, float y) => parent.IconButton(ButtonKind.Quiet, "back", x, y, name: "Back");

    /// <summary>
    /// Makes a whole node, such as a row, avatar or card, a button without a plate. By default it shrinks slightly while pressed.
    /// </summary>
    public static UIButtonWrapper Clickable(this Node node, bool shrinks = true)
    {
        var button = node.AddButton().buttonComponent;
        if (shrinks)
            node.Add<UIExtendedButtonScaleAnimation>(scale =>
            {
                scale.button = button;
                scale.ContentRT = node;
            });
        return node.Get<UIButtonWrapper>()!;
    }

    /// <summary>Extends a control's hit area to the whole row or card, as long as the control is shown.</summary>
    public static T CoversRow<T>(this T control, Node row) where T : Component
    {
        if (row.Get<RowHitArea>() is not { } area)
        {
            var hit = row.Fill(name: "Row hit");
            hit.SetIndex(0);
            hit.Add<LayoutElement>().IgnoreLayout = true;
            hit.Add<NonDrawingGraphic>();
            area = row.Add<RowHitArea>();
        }

        area.controls.Add(control is UIButtonWrapper wrapper ? wrapper.buttonComponent : control);
        return control;
    }

    static string NameFor(string textId) => textId.Length > 0 ? textId : "Button";

    static UIButtonWrapper AddButton(this Node node)
    {
        var missing = Vector2.Max(Vector2.Zero, new Vector2(SmallestHit) - node.Rect.Size) / 2;
        if (missing == Vector2.Zero)
            node.Add<NonDrawingGraphic>();
        else
            node.Fill(-missing.X, -missing.Y, -missing.X, -missing.Y, "Hit").Add<NonDrawingGraphic>();
        var button = node.Add<UIExtendedButton>();
        return node.Add<UIButtonWrapper>(wrapper => wrapper.buttonComponent = button);
    }

    static ButtonLook SetLook(this UIButtonWrapper wrapper, ButtonKind kind, Image face, Node content, Image? icon)
    {
        wrapper.buttonBg = face;
        return wrapper.look = wrapper.Node.Add<ButtonLook>(look =>
        {
            look.button = wrapper.buttonComponent;
            look.face = face;
            look.content = content;
            look.label = wrapper.textComponent?.GetTMP();
            look.icon = icon;
            look.Kind = kind;
        });
    }
}
