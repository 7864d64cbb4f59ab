using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

/// <summary>One badge for each season theme, with the theme's package name as its id.</summary>
public sealed class SeasonBadgeBundles : BundleSource
{
    public const string Name = "seasonBadges";

    public override string Category => Name;

    public override void Fill(BundleBuilder bundles, DateTimeOffset now)
    {
        var bundle = bundles["season_badges"];
        var icon = bundle.AddPicture("badge", new EnamelPin("season-pass"), 128, 128);
        bundle.AddSettings("badges", new SeasonBadgesBundleData
        {
            Badges = [.. SeasonBundles.Themes.Select(theme => new SeasonBadgeData(theme.Package, icon, theme.Look.Page.Top))],
        });
    }
}
