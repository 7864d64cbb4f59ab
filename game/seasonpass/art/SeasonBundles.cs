/*
 * Builds the seasons' art from drawn pictures and palette colours. Fill creates the shared prize
 * pictures first, then one bundle for each theme, whose settings asset holds a reference to the
 * shared data. SeasonBadgeBundles reads the same list of themes for its badges.
 */
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>The seasons' art: one bundle per theme, named by the sheet's "package" column, and one with the prizes' pictures.</summary>
public sealed class SeasonBundles : BundleSource
{
    public const string Name = "seasons";
    public const string Shared = "season_shared";

    internal const int StadiumHeight = 372;
    const int PrizeSize = 240;

    /// <summary>
    /// Icon chooses both the drawn pin and the colour of the amount. Each id that
    /// GR_SeasonBundleSharedData.SpriteId builds from an amount needs a row here, or the lookup for
    /// that prize returns null.
    /// </summary>
    static readonly (string Id, string Icon, int Pins)[] prizes =
    [
        ("experience_1", "experience", 1), ("experience_3", "experience", 3), ("experience_3_combo", "experience", 5), (PrizeData.LevelUp, "experience", 2),
        ("energy_1", "energy", 1), ("energy_3", "energy", 3), ("energy_3_combo", "energy", 5),
        ("hard_currency", "gold", 1), ("hard_currency_combo", "gold", 3),
        ("progression", "progression", 1), ("progression_combo", "progression", 3), ("progression_3_combo", "progression", 5),
        ("defence", "helmet", 1),
    ];

    /// <summary>
    /// A theme added here also gets a badge, with Package as the badge's id.
    /// </summary>
    public static IReadOnlyList<(string Package, SeasonLook Look)> Themes { get; } = [("season_harvest", SeasonLook.Harvest), ("season_frost", SeasonLook.Frost)];

    public override string Category => Name;

    public override void Fill(BundleBuilder bundles, DateTimeOffset now)
    {
        var shared = CreateSharedData(bundles[Shared]);
        foreach (var (package, look) in Themes)
        {
            // The theme's settings refer to pictures that are stored in the shared bundle, so that
            // bundle has to be named as a dependency.
            bundles[package].Dependencies.Add(Shared);
            // GR_SeasonBundleDataHolder finds this asset by its type and files it under the
            // bundle's name, so a second one in the same bundle would replace the first.
            bundles[package].AddSettings(package, CreateArt(bundles[package], look, shared));
        }
    }

    /// <summary>
    /// Adds the pictures to the bundle while it builds the list. The colour follows Icon, not the
    /// id: the level-up prize has the "experience" icon and so gets green, while "energy" and
    /// "gold" fall through to yellow.
    /// </summary>
    public static GR_SeasonBundleSharedData CreateSharedData(BundleContent bundle) => bundle.AddSettings("prizes", new GR_SeasonBundleSharedData
    {
        seasonSpritesData =
        [
            .. prizes.Select(prize => new SeasonBundleSprite
            {
                ID = prize.Id,
                Icon = bundle.AddPicture(prize.Id, new GoodsPicture(prize.Icon, prize.Pins) { Corners = 32 }, PrizeSize, PrizeSize),
                Color = prize.Icon switch { "experience" => Palette.Green.Light, "progression" => Palette.Orange.Light, "helmet" => Palette.Blue.Lighter, _ => Palette.Yellow.Light },
            }),
        ],
    });

    /// <summary>
    /// Adds three pictures to the bundle but only returns the settings, which the caller must add.
    /// The gold pass's colours come from the palette and are the same for each theme.
    /// </summary>
    public static GR_SeasonBundleData CreateArt(BundleContent bundle, SeasonLook look, GR_SeasonBundleSharedData shared) => new()
    {
        MenuImg = bundle.AddPicture("banner", new SeasonCard(look), 1016, 256),
        MainBgTitle = bundle.AddPicture("title", new Glow(look.Night.Fade(0.7f)), 128, 128),
        MainPageBg = bundle.AddPicture("stadium", StadiumOf(look), 1080, StadiumHeight),
        mainBgColor = look.Night,
        bgSeasonColor = look.Page.Top,
        frameColor = Palette.Mix(look.Rows.Top, SKColors.White, 0.25f),
        titleColor = Palette.Chalk,
        countdownColor = Palette.Yellow.Light,
        badgeBgColor = Palette.Yellow.Lighter,
        premiumFrameColor = Palette.Yellow.Light,
        premiumTitleBgStartColor = Palette.GoldButton.Top,
        premiumTitleBgEndColor = Palette.GoldButton.Bottom,
        premiumTitleColor = Palette.InkOnYellow,
        ProgressBarBgColor = look.Accent,
        ProgressBarValueTextColor = Palette.Chalk,
        ProgressBarRankTextColor = look.Night,
        RowBgColor = look.Rows.Top,
        RowBgGradientColor = look.Rows.Bottom,
        PrizeRowRankActiveColor = Palette.Rgb(0x36A353),
        SharedData = shared,
    };

    /// <summary>
    /// Only the sky and the seats follow the theme.
    /// </summary>
    static Stadium StadiumOf(SeasonLook look) => new(282)
    {
        Sky = look.Sky, Seats = look.Seats, Stands = 270, Sag = 0.6f, Crowded = 38, Uprights = false, Floodlights = false,
        Turf = new(Palette.Rgb(0x4F6B38), Palette.Rgb(0x2C3F2C)),
    };
}
