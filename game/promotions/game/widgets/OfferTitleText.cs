namespace Gridora.Promotions;

/// <summary>Lets an offer's set data replace the title that the <see cref="OfferTitle"/> on its node draws.</summary>
public sealed class OfferTitleText : LocalizedTextComponent
{
    protected override void SetLocalizedComponentText(string tag)
    {
        var title = Get<OfferTitle>()!;
        title.textId = tag;
        title.SetupCustomGfx();
    }
}
