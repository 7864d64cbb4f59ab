using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>The control that a step asks the player to tap.</summary>
public sealed class TutorialInteractableElement : Component
{
    const int Order = 501;

    public Node hand = null!;
    public Node rings = null!;

    /// <summary>Whether a click advances the tutorial, besides doing what the button always does.</summary>
    public bool immediatelyGoToNextStep;

    bool isOn;
    float handDue;

    public void Setup(bool isOn, bool hideHand = false, float handDelay = 0)
    {
        this.isOn = isOn;
        handDue = hideHand ? float.PositiveInfinity : Time.Now + handDelay;
        Get<UIExtendedButton>()?.onClick.Remove(OnClick);
        if (isOn)
            Get<UIExtendedButton>()?.onClick.Add(OnClick);
        Refresh();
    }

    protected override void OnLateUpdate()
    {
        if (isOn)
            Refresh();
    }

    /// <summary>The element's order is above all popups, so it is lowered while another screen's popup is open.</summary>
    void Refresh()
    {
        var isRaised = isOn && (UIWrapper.CurrentPopup is not { } popup || popup == Node.Above<UIPopup>());
        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Order, canvas.Hits) = (isRaised, Order, isRaised ? CanvasHits.On : CanvasHits.AsParent);
        rings.SetActive(isRaised);
        hand.SetActive(isRaised && Time.Now >= handDue);
    }

    void OnClick()
    {
        // The button's own listener may have left the page and destroyed this row.
        Get<UIExtendedButton>()?.onClick.Remove(OnClick);
        if (immediatelyGoToNextStep)
            GR_TutorialManager.Running?.GoToNextStep();
    }
}
