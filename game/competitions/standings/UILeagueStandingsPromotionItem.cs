using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Competitions;

/// <summary>The separator of a zone in the table.</summary>
public sealed class UILeagueStandingsPromotionItem : UIBaseItem
{
    public List<Image> arrows = [];
    public List<Image> lines = [];
    public LocalizedRichText promotionText = null!;

    public static readonly Template Row = ListParts.Row<UILeagueStandingsPromotionItem>("Zone", 56, (row, item) =>
    {
        var content = row.Fill(name: "Content");
        RightToLeftMirror.Exclude(content);
        item.lines = [content.Picture(new Plate(SKColors.White, 2), 0, 28, 270, 4), content.Picture(new Plate(SKColors.White, 2), 690, 28, 270, 4)];
        item.arrows = [content.Icon("arrow", SKColors.White, 286, 14, 32), content.Icon("arrow", SKColors.White, 642, 14, 32)];
        item.promotionText = content.Label("", Styles.Label.Sized(34).Centred(), 326, 13, 308);
    });

    public override void Setup(IListItemData item, int index)
    {
        if (item is not LeagueStandingsPromotionData zone)
            return;
        var colour = zone.IsPromotion ? Palette.Green.Light : Palette.Red.Light;
        promotionText.SetLocalizationId(zone.IsPromotion ? "promotion_zone" : "relegation_zone");
        promotionText.GetTMP().Color = colour;
        foreach (var arrow in arrows)
            (arrow.Sprite, arrow.Color) = (new Icon("arrow", SKColors.White) { Turned = zone.IsPromotion ? -90 : 90 }, colour);
        foreach (var line in lines)
            line.Color = colour.Fade(0.5f);
    }
}
