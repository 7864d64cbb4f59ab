using Gridora.Engine;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>The art of one season: the settings asset in its bundle.</summary>
public sealed class GR_SeasonBundleData : SettingsAsset
{
    /// <summary>The banner's background.</summary>
    public Sprite? MenuImg;

    /// <summary>The ornament behind the season's name.</summary>
    public Sprite? MainBgTitle;

    /// <summary>The stadium at the top of the page.</summary>
    public Sprite? MainPageBg;

    /// <summary>The season's darkest colour: the banner's plate and the bottom of the page.</summary>
    public SKColor mainBgColor;

    /// <summary>The top of the page and the header of a popup.</summary>
    public SKColor bgSeasonColor;
    public SKColor frameColor;
    public SKColor titleColor;
    public SKColor countdownColor;

    // The gold pass.
    public SKColor badgeBgColor;
    public SKColor premiumFrameColor;
    public SKColor premiumTitleBgStartColor;
    public SKColor premiumTitleBgEndColor;
    public SKColor premiumTitleColor;

    // The banner's bar.
    public SKColor ProgressBarBgColor;
    public SKColor ProgressBarValueTextColor;
    public SKColor ProgressBarRankTextColor;
    public Material? mainBarTextMaterial;

    // The rows of the page.
    public SKColor RowBgColor;
    public SKColor RowBgGradientColor;

    /// <summary>The part of the track that the player has covered.</summary>
    public SKColor PrizeRowRankActiveColor;

    public GR_SeasonBundleSharedData? SharedData;

    // Part of the bundle's format; no screen reads them.
    public Sprite? MainBtnBgImage;
    public Material? RankIconMaterial;
    public SKColor ProgressBarValueTextOutlineColor;
    public SKColor freeLabelColor;
    public SKColor passLabelColor;
    public SKColor MenuBarDescriptionTextOutlineColor;
    public SKColor MenuBarSectionBgColor;
    public SKColor FooterBgColor;
    public SKColor PrizeRowRankGlowColor;
}
