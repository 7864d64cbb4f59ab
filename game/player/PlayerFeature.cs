/*
 * Registers the sounds, sprites and managers of the player's profile, wallet and friends. These
 * are tied together by lookup instead of direct references: a cue names its sound by key, and the
 * managers added to the node are found through Managers.Get.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Settings;
using Gridora.Ui;
using static Gridora.Ui.Sounds;

namespace Gridora.Player;

/// <summary>The player's profile and wallet. Listed before every feature that needs to know who has logged in.</summary>
public sealed class PlayerFeature : Feature
{
    public override IEnumerable<(string Name, SoundRecipe Recipe)> SoundRecipes =>
    [
        // Quieter, because each reward brings many of them.
        ("sfx_particle_spawn", new(new Tone(Wave.Sine, (440, 880), 0.07f) { Fall = 2 }) { Level = 0.35f }),
        ("sfx_particle_arrive", new([.. Pin(0)]) { Level = 0.4f }),
        ("slot_attack", new([.. Unlock(0), .. Fanfare(0.06f, 0.6f)])),
        ("sfx_gold", new([.. Coin(0)]) { Level = 0.4f }),
    ];

    public override void FillDatabases(DatabaseSet databases)
    {
        databases.Of<FlagsDatabase>().AddRange(FlagSprites.All());
        // Each goods id yields two names here: "gold" gives sp_slot_gold and sp_slot_gold_combo.
        // The bonus database gets only the first kind.
        databases.Of<SlotSpriteDatabase>().AddRange([.. GoodsSprites.Pins(), .. GoodsSprites.Combos()]);
        databases.Of<SlotBonusDatabase>().AddRange(GoodsSprites.Pins());
    }

    public override void AddSoundCues(AudioIntegration sounds)
    {
        sounds.On(UITrophyContainerAnimUtility.Event.OnTrophyUnlock, () => new("slot_attack", 0.5f));
        sounds.On(UITrophyContainerAnimUtility.Event.OnTrophyCounter, () => new("sfx_reward_trophy_increase", 0.5f));
    }

    protected override void AddObjects(Node node)
    {
        SettingsActions.On(SettingsType.UserInfo, UIWrapper.OpenPopup<UIEditPlayerDetailsPopup>);
        node.AddModule<GR_PlayerData>();
        // PlayerAvatarDownloadHandler looks this up when the profile arrives; without it, the
        // handler returns before reporting its setup as completed.
        node.Add<SpriteCacheManager>();
        // Its Enable dereferences the team, moderation, match and league managers, which must
        // exist by then.
        node.AddModule<GR_PlayersManager>();
        node.AddModule<UserOnlineManager>();
        // Queued popups wait while goods fly to the header.
        node.Add<CurrencyFeedbackManager>().OnAddCurrencyEnd += () => World.Find<GridoraUIRoot>()?.OnChangeDetected();
        node.Child(nameof(PlayerAvatarDownloadHandler)).Add<PlayerAvatarDownloadHandler>();
    }
}
