/*
 * Hides its hand on enabling, then lets the pointer manager's two events switch it until the
 * component is disabled. The hand shows when a trigger starts for a page in the list.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>Shows a hand while the <see cref="TutorialPointerManager"/> has a trigger running for one of these pages.</summary>
public sealed class TutorialPointer : Component
{
    public Node tutorialHand = null!;
    public List<Type> pages = [];

    protected override void OnEnabled()
    {
        tutorialHand.SetActive(false);
        if (Managers.Get<TutorialPointerManager>() is not { } pointer)
            return;
        SubscribeUntilDisabled(() => pointer.OnTriggerStarted += OnTriggerStarted, () => pointer.OnTriggerStarted -= OnTriggerStarted);
        SubscribeUntilDisabled(() => pointer.OnTriggerEnded += OnTriggerEnded, () => pointer.OnTriggerEnded -= OnTriggerEnded);
    }

    /// <summary>
    /// A trigger for a page outside the list also hides the hand.
    /// </summary>
    void OnTriggerStarted(Type page) => tutorialHand.SetActive(pages.Contains(page));

    void OnTriggerEnded(Type page) => tutorialHand.SetActive(false);
}
