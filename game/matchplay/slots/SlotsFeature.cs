/*
 * Connects the play screen to the rest of the game: the sprites for a card's back and its empty
 * face, the sounds that card and button events trigger, and the two components that must live on
 * the feature's node.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The slot machine and the play screen.</summary>
public sealed class SlotsFeature : Feature
{
    public override void FillDatabases(DatabaseSet databases) => databases.Of<SlotSpriteDatabase>().AddRange(
    [
        new Sprite(UISlotCard.BackSprite, new SlotBack()),
        new Sprite(UISlotCard.EmptySprite, new SlotFace("") { HasPin = false }),
    ]);

    public override void AddSoundCues(AudioIntegration sounds)
    {
        // The card's index is part of the cue's name, so the first card asks for sfx_card_0 and
        // the third for sfx_card_2.
        sounds.On<int>(UISlotCard.Event.OnSlotCardDiscovered, index => new SoundCue($"sfx_card_{index}", 0.2f, Chance.Float(0.9f, 1.1f)));
        sounds.On<SlotsProductInfo>(UISlotCard.Event.OnComboStarted, product => new SoundCue(product.SoundName, 0.7f));
        sounds.On(UIAttackButton.Event.OnAttackButtonFullyDown, () => new("sfx_button", 0.6f));
        sounds.On(UIAttackButton.Event.OnAttackButtonBlocked, () => new("sfx_button_blocked"));
    }

    protected override void AddObjects(Node node)
    {
        node.Add<SlotsManager>();
        node.Add<GR_UIOutOfEnergyInitializer>();
    }
}
