/*
 * Builds a list of slot rolls and two wallet snapshots for the records that derive from it. A
 * response without a minigame becomes a roll at once, while one with a minigame is held until a
 * reward callback completes it. Rolls are kept only during a started visit. SetOpeningState
 * empties the list and takes both snapshots, which Reset leaves alone, and SetClosingState renews
 * the closing one, also before each save to the preferences.
 */
using System.Globalization;
using Gridora.MatchPlay;
using Gridora.Player;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.Analytics;

/// <summary>A visit to the slot machine: collects the spins, and the wallet before and after.</summary>
public abstract class SpinVisitData(string name) : VisitData(name)
{
    Dictionary<string, object>? slotRollBeforeMinigame;

    public List<Dictionary<string, object>> SlotRolls = [];
    public List<Dictionary<string, object>> WalletIn = [];
    public List<Dictionary<string, object>> WalletOut = [];
    public string TeamId = "";
    public int PlayerLevel;
    public int EnergyMultiplierIndex = -1;

    public static List<Dictionary<string, object>> GetWallet()
    {
        var wallet = PlayerData.UserWallet;
        return [new() { ["Defense"] = wallet.Defense, ["Energy"] = wallet.Energy, ["HardCurrency"] = wallet.HardCurrency }];
    }

    /// <summary>
    /// WalletOut gets the opening wallet too, so it has a value even if SetClosingState later finds
    /// level 0 and changes nothing.
    /// </summary>
    public void SetOpeningState() => (WalletIn, WalletOut, SlotRolls, PlayerLevel) = (GetWallet(), GetWallet(), [], (int)PlayerData.UserSkill.Level);

    /// <summary>Keeps the last values while the player's data are cleared, as they are during a reconnection.</summary>
    public void SetClosingState()
    {
        if (PlayerData.UserSkill.Level is > 0 and var level)
            (WalletOut, PlayerLevel) = (GetWallet(), (int)level);
    }

    public void OnSlotResponseReceived(SlotResponse? response)
    {
        if (response?.Cards is not { CardsIds.Count: > 0 } cards)
            return;
        var roll = new Dictionary<string, object> { ["energy_multiplier"] = SlotsManager.GetCurrentMultiplier().ToString(CultureInfo.InvariantCulture) };
        // Index counts from 0 but the keys count from 1, so three cards become card_1 to card_3.
        foreach (var (i, card) in cards.CardsIds.Index())
            roll[$"card_{i + 1}"] = card;
        if (cards.MinigameOutcome is not null)
        {
            slotRollBeforeMinigame = roll;
            return;
        }

        foreach (var (i, reward) in cards.SlotRewards.Index())
            AddReward(roll, i, reward.ProductId, reward.Quantity.ToString(CultureInfo.InvariantCulture));
        Add(roll);
    }

    public void OnChooseAndTapMinigameGetReward(WalletUpdates changes)
    {
        if (slotRollBeforeMinigame is null)
            return;
        // Filtering comes before numbering, so deltas of -5, 20 and 3 give reward_1 with 20 and
        // reward_2 with 3, without a gap.
        foreach (var (i, update) in changes.Updates.Where(update => update.DeltaAmount > 0).Index())
            AddReward(slotRollBeforeMinigame, i, update.ProductId, update.DeltaAmount);
        AddPendingRoll();
    }

    /// <summary>
    /// The changes are not read, so this roll is reported without reward keys.
    /// </summary>
    public void OnGiftingMinigameGetReward(WalletUpdates changes) => AddPendingRoll();

    protected override void SaveState()
    {
        // Runs first, because the base method copies WalletOut and PlayerLevel to the preferences.
        SetClosingState();
        base.SaveState();
    }

    protected override void CopyFields(StoredFields fields)
    {
        fields.Copy("TeamId", ref TeamId);
        fields.Copy("PlayerLevel", ref PlayerLevel);
        fields.Copy("EnergyMultiplierIndex", ref EnergyMultiplierIndex);
        fields.Copy("SlotRolls", ref SlotRolls);
        fields.Copy("WalletIn", ref WalletIn);
        fields.Copy("WalletOut", ref WalletOut);
    }

    static void AddReward(Dictionary<string, object> roll, int index, string productId, object quantity)
    {
        roll[$"reward_{index + 1}_product_id"] = productId;
        roll[$"reward_{index + 1}_quantity"] = quantity;
    }

    void AddPendingRoll()
    {
        if (slotRollBeforeMinigame is not null)
            Add(slotRollBeforeMinigame);
        // Cleared even when Add dropped the roll, so a later reward cannot add it to another
        // visit.
        slotRollBeforeMinigame = null;
    }

    /// <summary>Both kinds of record receive every spin, but only the one being visited reports it.</summary>
    void Add(Dictionary<string, object> roll)
    {
        if (IsVisitStarted)
            SlotRolls.Add(roll);
    }
}
