/*
 * Leads the player from the offered gifts back to the play screen. EnableContent fills the cards
 * from the outcome that GiftingMinigame holds. A press runs CompleteMinigame, which sends the gift
 * and lets the cards react through MinigameCompletedByUser, and ReturnAfter opens the slots page
 * after a delay. isFriendChosen and alreadySkipped let the choice and the skip happen once per
 * showing, and hiding the page stops the routines.
 */
using System.Collections;
using System.Numerics;
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>The screen on which the player chooses who gets a gift. It returns to the play screen by itself.</summary>
public sealed class UIGiftingHandler : UiMinigameHandler
{
    const float CloseDelayNormal = 1.5f;
    const float CloseDelaySkip = 0.5f;
    const float RayDegreesPerSecond = 12;

    /// <summary>The server must offer exactly this many options.</summary>
    public List<UIGiftPlayerCard> giftingCards = [];

    /// <summary>Covers the cards once one is chosen. A click on it skips the reveal.</summary>
    public UIButtonWrapper blockingPanel = null!;

    public LocalizedRichText description = null!;
    public Image title = null!;
    public Node rays = null!;
    public Image paper = null!;

    Routine? returnWait;
    bool isFriendChosen;
    bool alreadySkipped;

    /// <summary>Raised with the chosen option and its index.</summary>
    public event Action<GiftData, int>? MinigameCompletedByUser;

    protected override MinigameIdentifier Identifier => new(MinigameOutcome.OutcomeOneofCase.GiftingOutcome);

    static GiftingMinigame Gifting => Minigames.Get<GiftingMinigame>()!;

    protected override void OnCreated()
    {
        // Wired once here, because EnableContent runs at each showing and would add the listeners
        // again. Each pass has its own index, so every lambda keeps the number of its card.
        foreach (var (index, card) in giftingCards.Index())
        {
            card.AddListenerToButton(() => CompleteMinigame(index));
            MinigameCompletedByUser += (gift, chosen) => card.OnGiftCardClicked(gift, chosen == index);
        }

        blockingPanel.AddListener(OnSkipClick);
    }

    protected override void EnableContent()
    {
        if (Gifting.Outcome is not { } outcome || outcome.Options.Count != giftingCards.Count)
        {
            // Without cards the player could not leave this screen.
            rootContainer.SetActive(false);
            // The routine can run although the content is hidden, because the handler's own node
            // stays active.
            ReturnAfter(0);
            return;
        }

        isFriendChosen = alreadySkipped = false;
        description.Node.SetActive(true);
        blockingPanel.Node.SetActive(false);
        title.Sprite = Title("gifting_page_title", StampColours.Gift);
        foreach (var (card, option) in giftingCards.Zip(outcome.Options))
            card.Setup(option);

        paper.Enabled = !Device.ReducedMotion;
        if (!Device.ReducedMotion)
            StartRoutine(Celebrate());
    }

    protected override void OnMinigamePageHide() => StopAll();

    void CompleteMinigame(int index)
    {
        // The flag is tested first, so a second press sends nothing. If there is no gift at the
        // index, the flag stays unset and another card can still be pressed.
        if (isFriendChosen || Gifting.SendGift(index) is not { } gift)
            return;
        isFriendChosen = true;
        MinigameCompletedByUser?.Invoke(gift, index);
        GR_Analytics.Instance?.OnSlotGiftAction(gift.GiftId, gift.ReceiverId, gift.ReceiverTeamId, gift.ProductId);
        blockingPanel.Node.SetActive(true);
        description.Node.SetActive(false);
        ReturnAfter(CloseDelayNormal);
    }

    void OnSkipClick()
    {
        if (alreadySkipped)
            return;
        alreadySkipped = true;
        Log.Info("OnSkipClick");
        giftingCards.ForEach(card => card.SkipAnimation());
        // Replaces the running wait: a skip 0.2 seconds after the choice leaves at 0.7 instead of
        // 1.5 seconds.
        ReturnAfter(CloseDelaySkip);
    }

    void ReturnAfter(float seconds)
    {
        IEnumerator Return()
        {
            yield return Wait.Seconds(seconds);
            UIWrapper.OpenPage<UISlotsPage>();
        }

        Stop(returnWait);
        returnWait = StartRoutine(Return());
    }

    IEnumerator Celebrate()
    {
        // Has no end of its own and runs until OnMinigamePageHide. At 12 degrees a second the rays
        // need 30 seconds for a full turn.
        for (var elapsed = 0f; ; elapsed += Time.Delta)
        {
            rays.Rect.Rotation = new Vector3(0, 0, -RayDegreesPerSecond * elapsed);
            paper.Sprite = new Paper(Palette.Rgb(0xEE4F92), Palette.Blue.Light, Palette.Yellow.Neutral, elapsed) { Count = 44 };
            yield return null;
        }
    }
}
