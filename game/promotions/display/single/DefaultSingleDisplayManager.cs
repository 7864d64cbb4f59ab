/*
 * Puts a single display and its exit button under the placeholder and tells the layout delegate
 * when it opens and closes. The exit button calls the component's CloseDisplay, which comes back
 * to RemoveDisplay here.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows a <see cref="SingleDisplayComponent"/>'s display under a placeholder, with an exit button.</summary>
public class DefaultSingleDisplayManager : Component, IPromotionComponentManager
{
    public Node displayPlaceholder = null!;
    public SingleDisplayComponent component = null!;

    Node? displayHolder;

    public virtual bool ShowDisplay(Node holder)
    {
        // Asked first, so a refused holder is neither moved nor remembered.
        if (!PromoManager.LayoutDelegate.CanShowPromotionDisplayForComponent(component))
            return false;
        displayHolder = holder;
        holder.SetParent(displayPlaceholder, keepPlace: false);
        holder.SetActive(true);
        ExitButtons.AddTo(holder, GetExitButton);
        PromoManager.LayoutDelegate.ComponentWillShowDisplay(component);
        return true;
    }

    /// <summary>
    /// Hides at once whatever forceExit says; clearing displayHolder makes a second call do
    /// nothing, so the delegate hears of each closing once.
    /// </summary>
    public virtual void RemoveDisplay(bool forceExit)
    {
        if (!displayHolder.Alive())
            return;
        PromoManager.LayoutDelegate.ComponentClosedDisplay(component);
        displayHolder.SetActive(false);
        displayHolder = null;
    }

    public virtual Node? GetExitButton() => ExitButtons.Create(component.exitButtonTemplate, OnExitButtonPress);

    public virtual void OnExitButtonPress()
    {
        component.OnBackButtonPress();
        component.CloseDisplay();
    }
}
