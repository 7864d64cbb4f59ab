using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Writes the offer's remaining time into the text on its node.</summary>
public class PromoTimer : Component, IOfferDependent
{
    /// <summary>A text with a placeholder for the time, or its id; empty for the time alone.</summary>
    public string originalString = "";
    public bool localizeString;
    public uint numberOfDateComponents = 3;

    string formatedString = "";
    double offerEndTimestamp = -1;
    Text? textComponent;
    Offer? offer;

    public virtual bool SetOffer(Offer? offer)
    {
        if (offer is null)
            return false;
        this.offer = offer;
        Setup();
        return true;
    }

    protected override void OnEnabled() => Setup();

    protected override void OnUpdate() => ShowTime();

    void Setup()
    {
        textComponent = Get<Text>();
        if (offer is null)
        {
            textComponent?.Content = "";
            return;
        }

        formatedString = PromoTexts.GetTemplate(originalString, localizeString);
        offerEndTimestamp = offer.GetEndTimestamp();
        ShowTime();
    }

    void ShowTime()
    {
        if (offer is not null)
            textComponent?.Content = PromoTexts.Fill(
                formatedString, PromoManager.TimerDelegate.GetTimeLeftString(offer.GetRemainingActiveTime(offerEndTimestamp), numberOfDateComponents));
    }
}
