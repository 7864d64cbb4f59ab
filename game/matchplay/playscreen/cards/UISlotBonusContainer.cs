/*
 * Fills and switches a fixed list of bonus slots supplied by the layout. Filling a slot does not
 * make it visible; EnableBonusSlots decides that separately.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>Shows the bonuses that apply to the player's spins.</summary>
public sealed class UISlotBonusContainer : Component
{
    public List<UIGenericContainer> bonusSlots = [];

    public bool IsMatchLive { get; set; }

    public void EnableBonusSlots(int numberToEnable)
    {
        // A number above the slot count shows them all, and zero hides them all.
        for (var i = 0; i < bonusSlots.Count; i++)
            bonusSlots[i].Node.SetActive(i < numberToEnable);
    }

    public void FillSlots(IReadOnlyList<BonusSlotInfo> entries)
    {
        // There may not be more entries than slots, as the index is used unchecked.
        for (var i = 0; i < entries.Count; i++)
            SetBonusSlot(i, entries[i].Bonus, entries[i].Icon, entries[i].EnableText);
    }

    public void SetBonusSlot(int idx, string bonus, Sprite? image, bool enableText)
    {
        var slot = bonusSlots[idx];
        slot.SetName(bonus);
        slot.SetImage(image);
        slot.SetActiveExtraGameObject(0, !enableText);
        slot.SetActiveExtraGameObject(1, enableText);
        // Slots are reused, so any other icon must undo the turn of an earlier yards icon.
        slot.image?.Rect.Rotation = image?.Name.Contains(ProductIds.Progression) == true ? YardsDirection.Turn : Vector3.Zero;
    }

    public void BlinkLiveProgressionBonus()
    {
        if (IsMatchLive)
            bonusSlots[0].Get<ClipPlayer>()?.Play();
    }
}
