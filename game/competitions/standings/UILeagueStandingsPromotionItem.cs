/*
 * Builds a separator of line, arrow, text, arrow and line, and gives it the meaning of its zone on
 * binding. The template creates the shapes in white and collects them in arrows and lines; Setup
 * then sets the text, the direction and the colour together, so one row can serve either zone.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Teams;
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
        var content = row.Flow(0, 4, 960, 52, 16, "Content");
        RightToLeftMirror.Exclude(content);
        AddLine();
        item.arrows.Add(content.FlowIcon("arrow", SKColors.White, 32));
        item.promotionText = content.FlowText("", Styles.Label.Sized(34));
        item.arrows.Add(content.FlowIcon("arrow", SKColors.White, 32));
        AddLine();

        void AddLine()
        {
            item.lines.Add(content.Picture(new Plate(SKColors.White, 2), 0, 0, 100, 4, "Line"));
            // With no preferred width and an equal flexible share, the two lines divide the space
            // that the arrows and the text leave, however long the translated text is.
            item.lines[^1].Node.Add<LayoutElement>(line => (line.PreferredWidth, line.FlexibleWidth, line.PreferredHeight) = (0, 1, 4));
        }
    });

    public override void Setup(IListItemData item, int index)
    {
        if (item is not LeagueStandingsPromotionData zone)
            return;
        var colour = zone.IsPromotion ? Palette.Green.Light : Palette.Red.Light;
        promotionText.SetLocalizationId(zone.IsPromotion ? "promotion_zone" : "relegation_zone");
        promotionText.GetTMP().Color = colour;
        // The same arrow icon serves both zones: it is turned by -90 for promotion and by 90 for
        // relegation.
        foreach (var arrow in arrows)
            (arrow.Sprite, arrow.Color) = (new Icon("arrow", SKColors.White) { Turned = zone.IsPromotion ? -90 : 90 }, colour);
        foreach (var line in lines)
            line.Color = colour.Fade(0.5f);
    }
}
