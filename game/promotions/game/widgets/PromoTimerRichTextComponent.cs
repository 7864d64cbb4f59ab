using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Promotions;

/// <summary>Writes the time that an offer has left into the text on its node.</summary>
public class PromoTimerRichTextComponent : Component, IOfferDependent
{
    /// <summary>A text with a placeholder for the time, or its id; empty for the time alone.</summary>
    public string originalString = "";
    public bool localizeString;
    public uint numberOfDateComponents = 3;
    public CustomPromoTimer? customTimer;

    /// <summary>Less time than this is shown as a clock instead of in words.</summary>
    public int clockBelowHours;

    /// <summary>Whether the text turns red and pulses in the last minute.</summary>
    public bool warns;

    string formatedString = "";
    double offerEndTimestamp = -1;
    Offer? offer;
    TimeSpan? shown;

    protected bool HasSource => offer is not null || customTimer is not null;

    protected Text Label => field ??= Get<Text>()!;

    /// <summary>Such as "123:04:05".</summary>
    public static string GetTimeLeftString(TimeSpan left) => Countdowns.ClockWithHours((long)left.TotalSeconds);

    public bool SetOffer(Offer? offer)
    {
        if (offer is null)
            return false;
        this.offer = offer;
        Setup();
        return true;
    }

    public virtual void Setup()
    {
        formatedString = PromoTexts.GetTemplate(originalString, localizeString);
        // A negative time stands for the offer's own end.
        offerEndTimestamp = customTimer is null ? -1 : GR_PromoManager.ConvertDateTimeToPromoSystemUnixTimestamp(customTimer.GetEndDateTime());
        (shown, Label.Content) = (null, "");
        ShowTime();
    }

    protected override void OnEnabled() => Setup();

    protected override void OnUpdate() => ShowTime();

    protected virtual string GetTimeString(TimeSpan left) =>
        left.TotalHours < clockBelowHours ? GetTimeLeftString(left) : PromoManager.TimerDelegate.GetTimeLeftString(left, numberOfDateComponents).TrimEnd();

    void ShowTime()
    {
        var left = offer?.GetRemainingActiveTime(offerEndTimestamp)
            ?? TimeSpan.FromSeconds(Math.Max(0, offerEndTimestamp - GR_PromoManager.GetCurrentUnixTimestamp()));
        if (!HasSource || left == shown)
            return;
        shown = left;
        Label.Content = PromoTexts.Fill(formatedString, GetTimeString(left));
        if (!warns)
            return;
        Label.Color = left.TotalMinutes < 1 ? Palette.Red.Light : Palette.Yellow.Light;
        if (left.TotalMinutes < 1 && IsOn)
            Get<ClipPlayer>()?.Play();
    }
}
