using Gridora.Rules;

namespace Gridora.Promotions;

/// <summary>The countdown of the packs tab. At zero it tells the rules, once per set-up, provided that it shows nothing but the time.</summary>
public sealed class ShopPacksTimerRichTextComponent : PromoTimerRichTextComponent
{
    const string TimerEndString = "00:00:00";

    bool triggerEndTimerEvent;

    public override void Setup()
    {
        base.Setup();
        triggerEndTimerEvent = HasSource;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!triggerEndTimerEvent || Label.Content != TimerEndString)
            return;
        triggerEndTimerEvent = false;
        GR_RuledActions.Instance?.OnShopPacksPromoTimerEnd();
    }

    protected override string GetTimeString(TimeSpan left) => GetTimeLeftString(left);
}
