/*
 * Builds the cyclic table's arrows and page dots from templates and keeps them in step with the
 * current page. SetupAssets replaces any existing controls; after that, UpdateControls has to run
 * when the page, the offers or the visibility change. The arrows call ShowPreviousOffer and
 * ShowNextOffer, which lead back to UpdateControls once the new page is shown.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

// The arrows and the row of dots. The manager places them.
public partial class CyclicTable
{
    public Template? nextOfferArrowTemplate;
    public Template? previousOfferArrowTemplate;
    public Template? dotTemplate;
    public Template? selectedDotTemplate;
    public uint dotMargin = 25;

    /// <summary>One per offer, in page order.</summary>
    readonly List<Node> dots = [];
    Node? selectedDot;

    public Node? NextOfferArrow { get; private set; }

    public Node? PreviousOfferArrow { get; private set; }

    public Node? DotsPanel { get; private set; }

    void SetupAssets()
    {
        DestroyControls();
        // Arrows come as a pair: with one template missing, neither is created.
        if (previousOfferArrowTemplate is not null && nextOfferArrowTemplate is not null)
        {
            PreviousOfferArrow = CreateArrow(previousOfferArrowTemplate, ShowPreviousOffer);
            NextOfferArrow = CreateArrow(nextOfferArrowTemplate, ShowNextOffer);
        }

        // UpdateDots relies on this check, since it uses both templates without testing them for
        // null.
        if (dotTemplate is not null && selectedDotTemplate is not null)
            DotsPanel = Node.Child("Dots Panel");
        UpdateControls();
    }

    Node CreateArrow(Template template, Action onClick)
    {
        var arrow = template.Copy(Node);
        (arrow.Get<UIExtendedButton>() ?? arrow.Clickable().Button).onClick.Add(onClick);
        return arrow;
    }

    void UpdateControls()
    {
        // Zero pages hides the arrows and the dots, which covers a closed table as well as a
        // single offer.
        var pages = IsShowingDisplay && CurrentOffer is not null && OffersOfType.Count > 1 ? OffersOfType.Count : 0;
        PreviousOfferArrow?.SetActive(pages > 0);
        NextOfferArrow?.SetActive(pages > 0);
        if (DotsPanel is not null)
            UpdateDots(DotsPanel, pages);
    }

    /// <summary>
    /// The selected dot is taken out, the plain dots are brought to count - 1, and it is put back
    /// at the current page. With 4 offers and index 2 the row is plain, plain, selected, plain.
    /// </summary>
    void UpdateDots(Node panel, int count)
    {
        if (selectedDot is not null)
            dots.Remove(selectedDot);
        for (; dots.Count > Math.Max(0, count - 1); dots.RemoveAt(dots.Count - 1))
            dots[^1].Destroy();
        while (dots.Count < count - 1)
            dots.Add(dotTemplate!.Copy(panel));
        selectedDot ??= selectedDotTemplate!.Copy(panel);
        selectedDot.SetActive(count > 0);
        if (count > 0)
            dots.Insert(Math.Min(currentOfferIndex, dots.Count), selectedDot);

        panel.Rect.Size = new Vector2(dots.Sum(SlotWidth), 0);
        // Slots run from the panel's left edge: three of width 35 start at -52.5, so their centres
        // are -35, 0 and 35.
        var x = -panel.Rect.Width / 2;
        foreach (var dot in dots)
        {
            dot.Rect.LocalPosition = new Vector2(x + SlotWidth(dot) / 2, 0);
            x += SlotWidth(dot);
        }
    }

    float SlotWidth(Node dot) => dot.Rect.Width * dot.Rect.Scale.X + dotMargin;

    void DestroyControls()
    {
        foreach (var control in new[] { PreviousOfferArrow, NextOfferArrow, DotsPanel })
            if (control.Alive())
                control.Destroy();
        PreviousOfferArrow = NextOfferArrow = DotsPanel = selectedDot = null;
        dots.Clear();
    }
}
