using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>Builders for carousels.</summary>
public static class Carousels
{
    const float Arrow = 96;
    const float Dot = 16;
    const float DotsHeight = 48;

    /// <summary>Extra space above and below the pages, so that the mask does not clip their shadows.</summary>
    const float Shadows = 32;

    static readonly Template dot = Template.Of("Dot", node =>
    {
        node.Rect.Size = new(Dot, Dot);
        node.Add<UIDotItem>(item =>
        {
            item.emptyDot = node.Fill(name: "Empty").Show(new Plate(Palette.Chalk.Fade(0.3f), Dot / 2)).Node;
            item.filledDot = node.Fill(name: "Filled").Show(new Plate(Palette.Yellow.Neutral, Dot / 2)).Node;
        });
    });

    /// <summary>Adds a carousel of equally sized pages, with the current page centred, arrows at the sides and page dots below.</summary>
    public static UIListScroller Carousel(this Node parent, float x, float y, float width, float height, float pageWidth, float space = 28)
    {
        var root = parent.At(x, y, width, height + DotsHeight, "Carousel");
        var view = root.At(0, -Shadows, width, height + 2 * Shadows, "View");
        view.Add<Mask>();
        var content = view.Fill(name: "Content");
        content.Rect.AnchorMin = content.Rect.AnchorMax = new(0.5f);
        content.Rect.SizeDelta = new(width, height);
        view.Add<ScrollView>(scroll => (scroll.Content, scroll.Vertical) = (content, false));
        var controller = view.Add<UIScrollerController>(c =>
        {
            (c.scrollerContent, c.itemSize, c.itemsSpace, c.initOnStart) = (content, pageWidth, space, false);
            // An ordinary flick turns one page, not three.
            c.slideVelThreshold = 2500;
        });
        var dots = root.At(0, height + 8, width, DotsHeight, "Dots");
        dots.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (14, new(0.5f)));
        var middle = (height - Arrow) / 2;
        return root.Add<UIListScroller>(scroller =>
        {
            (scroller.scrollerContent, scroller.scrollerController) = (content, controller);
            (scroller.dotsContainer, scroller.dotItemPrefab) = (dots, dot.Get<UIDotItem>());
            var previous = root.IconButton(ButtonKind.Quiet, "back", 8, middle, name: "Previous");
            var next = root.IconButton(ButtonKind.Quiet, "back", width - Arrow - 8, middle, name: "Next");
            next.look!.icon!.Rect.Rotation = new(0, 0, 180);
            // The pages run from left to right in every language.
            RightToLeftMirror.Exclude(previous.look!.icon!.Node);
            RightToLeftMirror.Exclude(next.look.icon.Node);
            (scroller.btScrollLeft, scroller.btScrollRight) = (previous.buttonComponent, next.buttonComponent);
        });
    }
}
