/*
 * Puts each page of the cyclic table on screen and moves it with a per-frame routine.
 * SwitchDisplay starts a slide for the new page and, for a sideways change, another for the old
 * one; RemoveTable stops them and hides the pages. displayHolder tells an open table from a closed
 * one, so the layout delegate hears of an opening and a closing, not of each page.
 */
using System.Collections;
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Places a <see cref="CyclicTable"/>'s display, arrows and dots, and slides the pages in from the left or right.</summary>
public class DefaultCyclicTableManager : Component, IPromotionCyclicTableComponentManager
{
    const float WorldUnitsPerSecond = 10;

    public Node previousOfferArrowPlaceholder = null!;
    public Node nextOfferArrowPlaceholder = null!;
    public Node dotsParent = null!;
    public Node displayPlaceholder = null!;

    /// <summary>The holders shown since the table opened, each with its latest slide.</summary>
    readonly Dictionary<Node, Routine?> holders = [];
    Node? displayHolder;

    CyclicTable Table => Get<CyclicTable>()!;

    public virtual bool SwitchDisplay(Node holder, DisplayDirection direction)
    {
        if (!holder.Alive() || !PromoManager.LayoutDelegate.CanShowPromotionDisplayForComponent(Table))
            return false;
        // A destroyed holder counts as none, so the switch is then handled as an opening.
        var old = displayHolder.Alive() ? displayHolder : null;
        if (old is null)
            PlaceControls();
        Rect.Scale = Vector3.One;
        Rect.LocalPosition = Vector2.Zero;
        displayHolder = holder;
        holder.SetParent(displayPlaceholder, keepPlace: false);
        holder.SetActive(true);
        ExitButtons.AddTo(holder, GetExitButton);
        if (old is null)
            PromoManager.LayoutDelegate.ComponentWillShowDisplay(Table);

        // An opening comes from the right. The new page starts half a width out and the old one
        // leaves by a full width: at width 800, FromRight runs 400 to 0 and 0 to -800. For a later
        // page, FromTop and FromBottom give 0, so it appears in place.
        var side = old is null || direction == DisplayDirection.FromRight ? 1 : direction == DisplayDirection.FromLeft ? -1 : 0;
        var width = (Node.Parent ?? Node).Rect.Width;
        holder.Rect.LocalPosition = new Vector2(side * width / 2, 0);
        StartSlide(holder, 0, leaves: false);
        if (old is not null && side != 0)
            StartSlide(old, -side * width, leaves: true);
        return true;
    }

    public virtual void RemoveTable()
    {
        if (displayHolder is null)
            return;
        PromoManager.LayoutDelegate.ComponentClosedDisplay(Table);
        StopAll();
        // Holders are hidden, not destroyed, because the table keeps its layout instances for the
        // next opening.
        foreach (var holder in holders.Keys.Where(holder => holder.Alive()))
            holder.SetActive(false);
        holders.Clear();
        displayHolder = null;
    }

    public virtual void OnNextOfferButtonClick() { }

    public virtual void OnPreviousOfferButtonClick() { }

    public virtual Node? GetExitButton() => ExitButtons.Create(Table.exitButtonTemplate, OnExitButtonPress);

    public virtual void OnExitButtonPress()
    {
        Table.OnBackButtonPress();
        Table.CloseDisplay();
    }

    static IEnumerator Slide(Node holder, float targetX, bool leaves)
    {
        while (holder.Alive() && holder.Rect.LocalPosition.X is var x && MathF.Abs(targetX - x) > 0.5f)
        {
            // Subtracting two projected points turns a world distance into a screen distance and
            // cancels the screen's offset.
            var step = (Screen.FromWorld(new Vector2(WorldUnitsPerSecond * Time.Delta, 0)) - Screen.FromWorld(Vector2.Zero)).X / Screen.ScaleFactor;
            // The clamp prevents overshoot: 3 units from the target with a step of 8 moves just 3.
            holder.Rect.LocalPosition = new Vector2(x + Math.Clamp(targetX - x, -step, step), 0);
            yield return null;
        }

        if (!holder.Alive())
            yield break;
        holder.Rect.LocalPosition = new Vector2(targetX, 0);
        holder.SetActive(!leaves);
    }

    void StartSlide(Node holder, float targetX, bool leaves)
    {
        // A page that returns while still sliding out would otherwise be moved by two routines and
        // hidden by the older one.
        Stop(holders.GetValueOrDefault(holder));
        holders[holder] = StartRoutine(Slide(holder, targetX, leaves));
    }

    void PlaceControls()
    {
        Table.PreviousOfferArrow?.SetParent(previousOfferArrowPlaceholder, keepPlace: false);
        Table.NextOfferArrow?.SetParent(nextOfferArrowPlaceholder, keepPlace: false);
        Table.DotsPanel?.SetParent(dotsParent, keepPlace: false);
    }
}
