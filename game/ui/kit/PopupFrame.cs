using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>
/// The common frame of a popup: a panel with a title and a close button; a tap outside the panel also closes it. Content is
/// positioned from the panel's top left corner. <see cref="PopupBackdrop"/> draws the blurred page behind it.
/// </summary>
public sealed class PopupFrame
{
    public const float Width = 1016;

    public required UIExtendedButton Outside { get; init; }

    public required Node Panel { get; init; }

    public LocalizedRichText? Title { get; private set; }

    public UIButtonWrapper? Close { get; private set; }

    /// <summary>A frame with only the panel, centred on the page and moved down by <paramref name="below"/>.</summary>
    public static PopupFrame Bare(Node root, float height, float width = Width, float below = 0, Picture? panel = null)
    {
        var around = root.Fill(name: "Outside");
        around.Add<NonDrawingGraphic>();
        around.Add<UIRaycastBlocker>();
        var outside = around.Add<UIExtendedButton>();
        var box = root.Middle(width, height, 0, below, "Panel");
        box.Add<Group>();
        // Taps on the panel must not reach the elements behind it.
        box.Show(panel ?? new PopupPanel()).TakesHits = true;
        return new PopupFrame { Outside = outside, Panel = box };
    }

    /// <summary>The standard frame, with a title and a close button at the top.</summary>
    public static PopupFrame Titled(Node root, [Names(NamesAttribute.Text)] string titleId, float height)
    {
        var frame = Bare(root, height);
        var head = frame.Panel.Across(0, 140, "Head");
        head.Add<RightToLeftMirror>();
        frame.Title = head.Label(titleId, Styles.Title, 44, 26, 820, name: "Title").Shadow(Palette.Night.Fade(0.8f), 4);
        frame.Close = head.IconButton(ButtonKind.Close, "close", Width - 22 - 96, 22, corner: 32, name: "Close");
        return frame;
    }
}
