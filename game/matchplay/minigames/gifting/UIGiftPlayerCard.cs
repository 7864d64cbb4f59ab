/*
 * Shows one option of a gift and plays the reaction to the choice. UIGiftingHandler registers the
 * listener once, calls Setup whenever the screen is filled, then OnGiftCardClicked on each card
 * after one is pressed, and SkipAnimation if the player clicks again. The reaction leaves changed
 * scales, alpha and hidden nodes behind, and Setup clears them through ResetAll, so it has to come
 * first.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>One possible receiver of a gift. The card reacts when it is pressed, not when it is released.</summary>
public sealed class UIGiftPlayerCard : Component
{
    public enum Event { OnCardButtonClick }

    const float IgnoredAlpha = 0.5f;

    static readonly Clip selected = Clip.Of("gift chosen", 0.45f)
        .Scale("", 1, 1.04f, Ease.OutBack, 0, 0.25f)
        .Fade("Border", 0, 1, until: 0.15f)
        .Fade("Recap", 0, 1, null, 0.1f, 0.25f)
        .Scale("Recap", 1.6f, 1, Ease.OutBack, 0.1f);

    static readonly Clip notSelected = Clip.Of("gift not chosen", 0.2f).Fade("", 1, IgnoredAlpha);

    public Group canvasGroup = null!;
    public ClipPlayer anim = null!;
    public UIExtendedButton cardButton = null!;
    public UIExtendedButtonScaleAnimation cardButtonScaleAnim = null!;
    public Image giftPic = null!;
    public UIPlayerPic playerProfilePic = null!;
    public UIOnlineDot onlineCircle = null!;
    public UIPlayerName playerName = null!;
    public Image teamLogoPic = null!;
    public LocalizedRichText teamName = null!;

    /// <summary>Looks like a button, but the whole card is one.</summary>
    public Node sendLabel = null!;

    public Node border = null!;
    public Node recap = null!;
    public LocalizedRichText quantityText = null!;
    public LocalizedRichText productText = null!;

    Action? action;

    /// <summary>
    /// Keeps a single listener; a second call replaces the first.
    /// </summary>
    public void AddListenerToButton(Action listener) => action = listener;

    public void Setup(GiftData gift)
    {
        ResetAll();
        playerName.Setup(new PlayerNameData(gift.ReceiverId, gift.ReceiverDisplayName));
        playerProfilePic.Setup(new ProfilePicData(gift.ReceiverId));
        if (gift.ReceiverId.Length > 0)
            onlineCircle.Setup(gift.ReceiverId);
        teamName.Text = RichText.Plain(gift.ReceiverTeamName);
        teamLogoPic.Sprite = TeamUtils.GetCrest(gift.ReceiverTeamLogo?.Bg ?? 0, gift.ReceiverTeamName);

        // An unknown product is shown wrapped, rather than as the previous gift.
        var icon = (GoodsSprites.Get(gift.ProductId)?.Picture as EnamelPin)?.Icon ?? ProductIds.Gift;
        // A jackpot is tested first: it shows 5 pins even for a quantity of 1, while an ordinary
        // gift of 20 shows 3 and a single one 1.
        giftPic.Sprite = new GoodsPicture(icon, gift.IsJackpot ? 5 : gift.Quantity > 1 ? 3 : 1) { PinsScale = 0.76f };
    }

    public void OnGiftCardClicked(GiftData gift, bool isChosen)
    {
        // The press that led here may still be shrinking the card. Switching the animation off
        // could leave it at a size in between, so the scale is set back by hand.
        cardButtonScaleAnim.Enabled = false;
        Rect.Scale = Vector3.One;
        sendLabel.SetActive(false);
        if (isChosen)
        {
            VXEventDispatcher.Get().Invoke(Event.OnCardButtonClick);
            quantityText.Text = GrammaticalUtils.ConvertToSeparatedString(gift.Quantity);
            productText.ShowNumber("product_" + gift.ProductId, gift.Quantity);
            border.SetActive(true);
            recap.SetActive(true);
        }

        anim.Clip = isChosen ? selected : notSelected;
        anim.Play();
    }

    public void SkipAnimation()
    {
        // Sample applies the last pose of the clip, for example alpha 0.5 on a card that was not
        // chosen; only then is the player stopped.
        anim.NormalizedTime = 1;
        anim.Sample();
        anim.Stop();
    }

    protected override void OnEnabled() =>
        SubscribeUntilDisabled(() => cardButton.OnStartPressEvent += OnStartPress, () => cardButton.OnStartPressEvent -= OnStartPress);

    void OnStartPress(UIExtendedButton button) => action?.Invoke();

    void ResetAll()
    {
        // The clip is stopped first, as a running one would overwrite the scale and alpha set
        // below.
        anim.Stop();
        anim.Rect.Scale = Vector3.One;
        cardButtonScaleAnim.Enabled = true;
        canvasGroup.Alpha = 1;
        sendLabel.SetActive(true);
        border.SetActive(false);
        recap.SetActive(false);
    }
}
