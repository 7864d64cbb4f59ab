using System.Collections;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The row of three cards. Its animations play one after another, in the order in which they were requested.</summary>
public sealed class UISlotItems : Component
{
    public ClipPlayer anim = null!;
    public List<UISlotCard> slotCards = [];

    /// <summary>Everything that is shown only during a triple.</summary>
    public List<Node> comboObjects = [];

    public Image comboTitle = null!;

    readonly List<IEnumerator> animationQueue = [];
    Routine? runningAnimation;

    /// <summary>Tracked here because the next spin's reply can arrive before the cards of this one are reset.</summary>
    bool isTripleShown;

    public bool IsAnimationActive => runningAnimation.IsRunning();

    public void DiscoverCards(string slotId, int index) => Enqueue(slotCards[index].Discover(slotId, index));

    /// <summary>Signals that the last card may complete a triple.</summary>
    public void TeaseLastCard() => slotCards[^1].Tease();

    public void TripleCombo()
    {
        isTripleShown = true;
        comboTitle.Sprite = Stamps.Title("slots_triple", StampColours.Triple, size: 150);
        Enqueue(Play(Device.ReducedMotion ? SlotClips.TripleCalmly : SlotClips.Triple));
    }

    /// <summary>Queues turning all cards face down, followed by a pause.</summary>
    public void HideCards(float waitTimeUntilNextAnim)
    {
        Enqueue(HideAll(waitTimeUntilNextAnim));
        ResetTripleCombo(instantly: false);
    }

    /// <summary>Turns all cards face down at once, and drops the animations that would turn them up again.</summary>
    public void HideCards()
    {
        Stop(runningAnimation);
        animationQueue.Clear();
        ResetPose();
        foreach (var card in slotCards)
            card.HideImmediately();
    }

    public void ResetTripleCombo(bool instantly)
    {
        if (!isTripleShown)
            return;
        isTripleShown = false;
        if (instantly)
            ResetPose();
        else
            Enqueue(ResetCombo());
    }

    public void SetGrayScaleOnCards(bool enable) => slotCards.ForEach(card => card.SetGrayScale(enable));

    [Callable]
    public void AnimationEvent_OnComboMerge() => slotCards[1].SetupForCombo();

    void ResetPose()
    {
        isTripleShown = false;
        anim.Stop();
        anim.Reset();
        comboObjects.ForEach(node => node.SetActive(false));
    }

    void Enqueue(IEnumerator animation)
    {
        animationQueue.Add(animation);
        if (!IsAnimationActive)
            runningAnimation = StartRoutine(PlayQueue());
    }

    IEnumerator PlayQueue()
    {
        while (animationQueue is [var next, ..])
        {
            animationQueue.RemoveAt(0);
            yield return next;
        }
    }

    IEnumerator HideAll(float wait)
    {
        foreach (var card in slotCards)
            yield return card.Hide(waitDuration: false);
        yield return Wait.Seconds(wait);
    }

    IEnumerator ResetCombo()
    {
        if (!Device.ReducedMotion)
            yield return Play(SlotClips.ResetTriple);
        ResetPose();
    }

    IEnumerator Play(Clip clip)
    {
        comboObjects.ForEach(node => node.SetActive(true));
        anim.Play(clip);
        anim.Sample();
        yield return Wait.Seconds(clip.Length);
    }
}
