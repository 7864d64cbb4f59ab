/*
 * Plugs the reward code into the game through the overrides of Feature: a synthesized level-up
 * sound, cues that answer popup events, and the components and modules for rewards. Main scene
 * objects and the feature's other objects are added by separate methods, each to the node it is
 * given.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using static Gridora.Ui.Sounds;

namespace Gridora.Rewards;

/// <summary>Uncollected rewards and their popups, level-ups and the friends track. Listed after the competitions.</summary>
public sealed class RewardsFeature : Feature
{
    public override IEnumerable<(string Name, SoundRecipe Recipe)> SoundRecipes =>
    [
        ("sfx_level_up", new([.. Run(0, 0.08f, 0.3f, D4, Fs4, A4, D5), .. Fanfare(0.32f, 0.9f), Drum(0.32f), .. Run(0.4f, 0.07f, 0.4f, A5, B5, E6)]) { Echo = 0.2f }),
    ];

    public override void AddSoundCues(AudioIntegration sounds)
    {
        sounds.On<bool>(UIRewardBasePopup.Event.OnSetupCompleted, win =>
        {
            // The event's flag chooses between the reward and the fail sound. Null is returned
            // while that same sound is playing, so popups completing close together do not layer
            // it.
            var cue = win ? new SoundCue("sfx_reward", 0.3f) : new SoundCue("sfx_narration_fail", 0.2f);
            return AudioIntegration.IsPlayingSound(cue.Name) ? null : cue;
        });
        sounds.On(UITrainingSeasonPassRewardPopup.Event.OnSeasonPointsCollect, () => new("sfx_particle_spawn"));
    }

    public override void AddMainSceneObjects(Node node)
    {
        node.Add<GR_UILevelProgressionInitializer>();
        node.Add<GR_UITrainingTierRewardPopupInitializer>();
    }

    protected override void AddObjects(Node node)
    {
        // HomeRewards names RewardsManager as a dependency and uses it without a null check, so
        // this module must stay alongside it.
        node.AddModule<GR_RewardsManager>();
        node.AddModule<HomeRewards>();
        node.Add<FriendsTrackManager>();
        node.AddModule<GR_UIMatchRewardPopupInitializer>();
        node.AddModule<GR_UICupRewardInitializer>();
        node.AddModule<GR_UILeagueRewardInitializer>();
        node.AddModule<GR_UILiveRewardPopupInitializer>();
        node.AddModule<GR_UIRewardLinksPopupInitializer>();
    }
}
