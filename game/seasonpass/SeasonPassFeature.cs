/*
 * Plugs the season pass into the game: it supplies the bundle sources for season art and badges,
 * ties sounds to the screens' events, and adds the download managers and modules as objects.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>The season pass. The home page shows its banner.</summary>
public sealed class SeasonPassFeature : Feature
{
    public override IEnumerable<BundleSource> BundleSources => [new SeasonBundles(), new SeasonBadgeBundles()];

    public override void AddSoundCues(AudioIntegration sounds)
    {
        sounds.On(UISeasonPassAnimEvent.Event.OnSeasonPremiumUnlock, () => new("sfx_season_pass_unlock"));
        sounds.On(UISeasonPassAnimEvent.Event.OnSeasonRankUp, () => new("sfx_season_rank_unlock"));
        sounds.On(UISeasonPassAnimEvent.Event.OnSeasonRankUnlock, () => new("sfx_padlock"));
        sounds.On(UISeasonPassCollectPopup.Event.OnSeasonProgressionCollect, () => new("sfx_particle_spawn"));
    }

    protected override void AddObjects(Node node)
    {
        // The season manager's bundle holder reaches this component through
        // SeasonDownloadManager.Get(), and silently skips its requests when there is none.
        node.Child("art").Add<SeasonDownloadManager>(art => art.identifierName = SeasonBundles.Name);
        node.Child("badges").Add<BadgesDownloadManager>(badges => badges.identifierName = SeasonBadgeBundles.Name);
        node.AddModule<GR_SeasonManager>();
        node.AddModule<GR_UISeasonUpsellInitializer>();
    }
}
