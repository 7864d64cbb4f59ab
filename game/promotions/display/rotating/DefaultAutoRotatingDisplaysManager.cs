/*
 * Puts a rotating display under the placeholder and drives its animator. ShowDisplay triggers the
 * entrance; RemoveDisplay either starts the Exit routine or, when forced, hides and closes the
 * display at once. After an animated exit the display is only hidden:
 * AutoRotatingDisplaysComponent polls HasExitAnimationEnded and then closes it. It must find that
 * component through Get.
 */
using System.Collections;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows a rotating display over a placeholder, and plays its animator's entrance and exit.</summary>
public class DefaultAutoRotatingDisplaysManager : Component, IPromotionComponentManager
{
    public const string EntranceTrigger = "EntranceTrigger";
    public const string ExitTrigger = "ExitTrigger";

    public Node displayPlaceholder = null!;

    StateAnimator? displayHolderAnimator;
    Routine? exitRoutine;

    public bool HasExitAnimationEnded => !exitRoutine.IsRunning();

    AutoRotatingDisplaysComponent Displays => Get<AutoRotatingDisplaysComponent>()!;

    public virtual bool ShowDisplay(Node holder)
    {
        // Asked before the holder is touched, so a refusal changes nothing.
        if (!PromoManager.LayoutDelegate.CanShowPromotionDisplayForComponent(Displays))
            return false;
        holder.SetParent(displayPlaceholder, keepPlace: false);
        holder.SetActive(true);
        holder.Rect.Stretch();
        displayHolderAnimator = holder.Get<StateAnimator>();
        // The holder is still shown, but RemoveDisplay will pass over it and leave its removal to
        // the component.
        if (displayHolderAnimator is null)
            Log.Error("Instantiate object animator is null");
        displayHolderAnimator?.SetTrigger(EntranceTrigger);
        return true;
    }

    public virtual void RemoveDisplay(bool forceExit)
    {
        if (!displayHolderAnimator.Alive())
            return;
        if (forceExit)
        {
            Stop(exitRoutine);
            displayHolderAnimator.Enabled = false;
            Hide();
            Displays.CloseDisplay();
        }
        else if (HasExitAnimationEnded)
            exitRoutine = StartRoutine(Exit(displayHolderAnimator));
    }

    /// <summary>Rotating displays have no exit button.</summary>
    public virtual Node? GetExitButton() => null;

    public virtual void OnExitButtonPress()
    {
        Displays.OnBackButtonPress();
        RemoveDisplay(false);
    }

    IEnumerator Exit(StateAnimator animator)
    {
        // Keeps the leaving display from being pressed during its exit.
        animator.Node.GetOrAdd<Group>().TakesHits = false;
        animator.SetTrigger(ExitTrigger);
        // ExitStateMachine sets the flag when the exit state is left. The check for a destroyed
        // animator ends the wait when that can no longer happen.
        yield return Wait.Until(() => !animator.Alive() || animator.GetBool(ExitStateMachine.ExitEnded));
        Hide();
    }

    void Hide()
    {
        if (displayHolderAnimator.Alive())
            displayHolderAnimator.Node.SetActive(false);
        displayHolderAnimator = null;
    }
}
