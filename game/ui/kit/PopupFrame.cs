using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>
/// What every popup has in common: a panel with its title and the button that closes it, as a tap beside it does. Contents
/// are measured from the panel's upper left corner. The blurred page behind it is not its business.
/// </summary>
public sealed class PopupFrame
{
    public const float Width = 1016;

    public required UIExtendedButton Outside { get; init; }

    public required Node Panel { get; init; }

    public LocalizedRichText? Title { get; private set; }

    public UIButtonWrapper? Close { get; private set; }

    /// <summary>A popup that is nothing but its panel, in the middle of the page or so far below it.</summary>
    public static PopupFrame Bare(Node root, float height, float width = Width, float below = 0, Picture? panel = null)
    {
        var around = root.Fill(name: "Outside");
        around.Add<NonDrawingGraphic>();
        var outside = around.Add<UIExtendedButton>();
        var box = root.Middle(width, height, 0, below, "Panel");
        box.Add<Group>();
        // What is tapped on the panel must not reach what lies behind it.
        box.Show(panel ?? new PopupPanel()).TakesHits = true;
        return new PopupFrame { Outside = outside, Panel = box };
    }

    /// <summary>The usual popup: a title and a close button on top.</summary>
    public static PopupFrame Titled(Node root, [Names(NamesAttribute.Text)] string titleId, float height)
    {
        var frame = Bare(root, height);
        var head = frame.Panel.Across(0, 140, "Head");
        head.Add<ReadingSides>();
        frame.Title = head.Label(titleId, Styles.Title, 44, 26, 820, name: "Title").Shadow(Palette.Night.Fade(0.8f), 4);
        frame.Close = head.IconButton(ButtonKind.Close, "close", Width - 22 - 96, 22, corner: 32, name: "Close");
        return frame;
    }
}
