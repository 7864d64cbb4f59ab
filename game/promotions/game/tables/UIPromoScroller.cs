/*
 * Keeps a carousel and a cyclic table on the same offer. Initialize must run first, since it
 * stores the table and hooks up the callbacks; a refresh then empties the carousel, places the
 * table's visuals in the container and starts at the shown offer. A user's scroll is reported to
 * the table, while a move that the table asked for is flagged so that it is not reported back.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Shows a table's visuals as the pages of a carousel.</summary>
public sealed class UIPromoScroller : Component
{
    /// <summary>After a banner has changed, a click in this time was still meant for the one before.</summary>
    const float SecondsWithoutClicks = 0.5f;

    public UIListScroller scroller = null!;

    SimpleCyclicTable cyclicTable = null!;
    Group banners = null!;
    Node? shownBanner;
    float acceptsClicksAt;

    /// <summary>The carousel is moving at the table's request; the pages it passes on the way are not selected.</summary>
    bool programmaticallyShownPromo;

    UIScrollerController Controller => scroller.scrollerController;

    Node Container => cyclicTable.ActiveOffersContainer;

    public void Initialize(SimpleCyclicTable table)
    {
        cyclicTable = table;
        banners = scroller.scrollerContent.GetOrAdd<Group>();
        // A mouse rests on a banner where a finger would touch it.
        table.IsScrollerMoving = () => Controller.IsMoving || Input.IsMouseOver(scroller.Node);
        table.SetRefreshLayoutsToShowAction(RefreshScroller);
        Controller.onActualItemIdxChanged.Add(OnScrolledToIndex);
    }

    public void OnShow()
    {
        if (Managers.Get<IServerConnection>() is not { IsConnected: true })
            return;
        Container.SetActive(true);
        RefreshScroller();
    }

    public void OnHide()
    {
        ClearActivePromos();
        Container.SetActive(false);
    }

    public void RefreshScroller()
    {
        ClearActivePromos();
        UpdateActivePromos();
        // An empty container must skip this: Math.Clamp throws when its upper bound, here -1, is
        // below 0.
        if (Container.Children.Count > 0)
            scroller.InitScroller(Container, Math.Clamp(cyclicTable.GetOfferShownIndex(), 0, Container.Children.Count - 1));
    }

    public void ClearActivePromos() => scroller.ClearScroller();

    public void UpdateActivePromos()
    {
        foreach (var visual in cyclicTable.GetOrderedLayoutsToShow())
        {
            visual.PlaceIn(Container);
            visual.SetIndex(int.MaxValue);
            visual.SetActive(true);
            visual.Get<UIPromoGfx>()?.RefreshContents();
            visual.Get<UIPromoGfx>()?.SetupAdditionalGfx(forPopup: false);
        }
    }

    public void OnScrolledToIndex(int index)
    {
        // Compares nodes rather than indices, so another banner at the same index also starts the
        // pause.
        if (shownBanner != Controller.Items.ElementAtOrDefault(index))
        {
            shownBanner = Controller.Items.ElementAtOrDefault(index);
            acceptsClicksAt = Time.Now + SecondsWithoutClicks;
            banners.Interactable = false;
        }

        // On the way from page 0 to 3, pages 1 and 2 keep the flag and select nothing; page 3, the
        // table's own, clears it. A drag clears it at the next page reported, which is then
        // selected as the user's choice.
        programmaticallyShownPromo &= !Controller.IsDragging && index != cyclicTable.GetOfferShownIndex();
        if (!programmaticallyShownPromo && index != cyclicTable.GetOfferShownIndex())
            cyclicTable.SetCurrentOfferIndex(index, fromUserAction: true);
    }

    public void ShowPromoAtIndex(int index)
    {
        // Stays false when no move follows, as for the current page or an index past the end; a
        // flag left up would swallow the user's next scroll.
        programmaticallyShownPromo = index != Controller.GetActualItemIdx && index < Controller.Items.Count;
        if (programmaticallyShownPromo)
            Controller.GoToIdx(index);
    }

    public void ShowNextPromo() => Controller.GoToNext();

    public void ShowPreviousPromo() => Controller.GoToPrevious();

    public void SetScrollActualItemIdx(int index)
    {
        cyclicTable.SetCurrentOfferIndex(index, fromUserAction: false);
        Controller.SetScrollActualItemIdx(index);
    }

    protected override void OnUpdate() => banners.Interactable = Time.Now >= acceptsClicksAt;
}
