/*
 * Gives the season popups a common frame and recolours it for the current season. A layout calls
 * SeasonFrame once to build the frame in neutral slab colours and to set headerBg, frame and
 * headerText. Subclasses then call ApplyColours, and ShowSeasonName if they want the season as
 * title, each time they are shown, so these methods need the frame to exist.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>A popup whose header and border take the colours of the current season, or of its gold pass.</summary>
public abstract class UISeasonPopup : UIPopup
{
    const float HeaderHeight = 140;

    public Gradient headerBg = null!;
    public Image frame = null!;
    public LocalizedRichText headerText = null!;

    protected static SKColor GoldPassHighlightColor => Palette.Yellow.Light;

    protected static GR_SeasonManager Season => GR_SeasonManager.Get()!;

    /// <summary>For layouts: builds the frame and returns its panel.</summary>
    public Node SeasonFrame(Node root, [Names(NamesAttribute.Text)] string titleId, float height)
    {
        var made = PopupFrame.Titled(root, titleId, height);
        var header = made.Panel.Across(0, HeaderHeight, "Header");
        // Moves the header behind its siblings, so that it does not cover the title that
        // PopupFrame.Titled has already made.
        header.SetIndex(0);
        header.Show(new Plate(SKColors.White, Corners.Top(48)));
        headerBg = header.Add<Gradient>(gradient => gradient.StartColor = gradient.EndColor = Palette.Slab.Top);
        frame = made.Panel.Fill(name: "Border").Show(new Plate(SKColors.Transparent, 48) { Border = Line.White(6, 1) });
        frame.Color = Palette.Slab.Top;
        headerText = made.Title!;
        headerText.GetTMP().ShadowColor = default;
        return Frame(made);
    }

    /// <summary>Does nothing while the season's art is not loaded.</summary>
    protected void ApplyColours(bool gold)
    {
        if (Season.GetBundleData() is not { } art)
            return;
        (headerBg.StartColor, headerBg.EndColor) = gold ? (art.premiumTitleBgStartColor, art.premiumTitleBgEndColor) : (art.bgSeasonColor, art.bgSeasonColor);
        headerText.GetTMP().Color = gold ? art.premiumTitleColor : art.titleColor;
        frame.Color = gold ? art.premiumFrameColor : art.frameColor;
    }

    protected void ShowSeasonName()
    {
        // Without a configuration the title keeps the text id that the layout passed to
        // SeasonFrame.
        if (Season.GetConfigurationData() is { } season)
            headerText.SetLocalizationId(season.SeasonNameId);
    }
}
