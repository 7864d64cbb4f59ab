using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A carousel with arrows at its sides and a dot for each page. It temporarily reparents its pages from a container.</summary>
public sealed class UIListScroller : Component
{
    /// <summary>How far the view can be dragged past the first and last page, in pages.</summary>
    const float Overscroll = 0.45f;

    public Node scrollerContent = null!;
    public UIScrollerController scrollerController = null!;
    public UIExtendedButton btScrollLeft = null!;
    public UIExtendedButton btScrollRight = null!;
    public Node? dotsContainer;
    public UIDotItem? dotItemPrefab;

    /// <summary>With a single page, whether to lock the scroll view's axes instead of disabling the view.</summary>
    public bool disableDirectionInsteadOfInput = true;
    public bool isHorizontal = true;
    public bool isVertical;

    readonly List<Node> scrollerEntries = [];
    readonly List<UIDotItem> dots = [];
    Node? previousParent;
    QueuePool<UIDotItem>? dotsQueuePool;

    bool CanScroll => scrollerEntries.Count > 1;

    /// <summary>Moves all children of the container into the carousel and shows the page at <paramref name="forceIndex"/>.</summary>
    public void InitScroller(Node container, int forceIndex)
    {
        if (dotsContainer is not null && dotItemPrefab is not null)
            dotsQueuePool ??= new QueuePool<UIDotItem>(dotItemPrefab, dotsContainer, 0);
        previousParent = container;
        scrollerEntries.Clear();
        while (container.Children.Count > 0)
        {
            var entry = container.Children[0];
            entry.SetParent(scrollerContent, keepPlace: false);
            entry.SetActive(true);
            scrollerEntries.Add(entry);
            if (dotsQueuePool is not null)
                dots.Add(dotsQueuePool.GetItemFromPool());
        }

        scrollerController.snappingOn = true;
        scrollerController.disactivateItemsOutOfScroll = false;
        scrollerController.Init(scrollerEntries.Count);
        scrollerController.SetupMinMaxDragIdx(-Overscroll, Math.Max(Overscroll, scrollerEntries.Count - 1 + Overscroll));
        scrollerController.SetScrollActualItemIdx(forceIndex);
    }

    /// <summary>Moves the pages back to their original container.</summary>
    public void ClearScroller()
    {
        while (previousParent.Alive() && scrollerContent.Children.Count > 0)
            scrollerContent.Children[0].SetParent(previousParent, keepPlace: false);
        scrollerEntries.Clear();
        dots.Clear();
        dotsQueuePool?.ReleaseAllItems();
    }

    public void EnableDotsForScroller(bool enabled) => dotsContainer?.SetActive(enabled && (scrollerEntries.Count == 0 || CanScroll));

    [Callable]
    public void Signal_OnActualItemChanged(int index)
    {
        btScrollLeft.Node.SetActive(index > 0);
        btScrollRight.Node.SetActive(index < scrollerEntries.Count - 1);
        if (disableDirectionInsteadOfInput)
            (scrollerController.ScrollView.Horizontal, scrollerController.ScrollView.Vertical) = (isHorizontal && CanScroll, isVertical && CanScroll);
        else
            scrollerController.ScrollView.Enabled = CanScroll;
        dotsContainer?.SetActive(CanScroll);
        for (var i = 0; i < dots.Count; i++)
            dots[i].SetFilled(i == index);
    }

    [Callable]
    public void Signal_OnLeftRelease() => scrollerController.GoToPrevious();

    [Callable]
    public void Signal_OnRightRelease() => scrollerController.GoToNext();

    protected override void OnCreated()
    {
        scrollerController.onActualItemIdxChanged.Add(Signal_OnActualItemChanged);
        btScrollLeft.onClick.Add(Signal_OnLeftRelease);
        btScrollRight.onClick.Add(Signal_OnRightRelease);
    }
}
