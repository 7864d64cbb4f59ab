/*
 * Presents the reward of a finished training with the player's picture, name and rank, and one
 * tile for each product. The base class calls Init until the selected reward is known, sends its
 * id when the player collects, and runs CollectReward after the server has confirmed.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Rewards;

/// <summary>The player's final place in the training chosen with <see cref="RewardsManager.SelectTrainingReward"/>, and its reward.</summary>
public sealed class UITrainingRewardPopup : UIRewardBasePopup
{
    const float DelayBeforePopupClose = 1.5f;

    /// <summary>
    /// The order here is the order of the tiles. A product that is missing from this list gets no
    /// tile, and the layout builds four tiles to match.
    /// </summary>
    static readonly Product[] shownProducts = [Product.Energy, Product.Experience, Product.HardCurrency, Product.SeasonTrackPoints];

    public Node container = null!;
    public UIPlayerPic playerPic = null!;
    public UIPlayerName playerName = null!;
    public LocalizedRichText rank = null!;
    public List<RewardTile> tiles = [];

    TrainingRewardData? reward;

    /// <summary>It opens with the sound for a win instead.</summary>
    public UITrainingRewardPopup() => soundName = "";

    /// <summary>
    /// The base class reads this only after Init has returned true, so the reward is set by then.
    /// </summary>
    protected override IEnumerable<string> RewardIds => [reward!.Id];

    protected override bool Init()
    {
        reward = Rewards.GetSelectedTrainingReward();
        container.SetActive(reward is not null);
        frame.emblem.SetActive(reward is not null);
        if (reward is null)
            return false;

        frame.Celebrate("training_reward_title", Occasion.Training);
        rank.ShowNumber("training_reward_rank", reward.Rank);
        playerPic.Setup(PlayerData.UserInfo);
        playerName.Setup(new PlayerNameData(PlayerData.UserInfo.UserId));
        var showsPoints = reward.HasValidPassPoints() && !GR_RewardsManager.IsInTutorial;
        // Lines of one product are merged: energy lines of 5 and 10 give one tile with 15, under
        // the product id of the first line.
        tiles.Show(
        [
            .. from product in shownProducts
               where reward.AmountOf(product) > 0 && (product != Product.SeasonTrackPoints || showsPoints)
               select (reward.Rewards.First(line => line.ProductId.ConvertToProduct() == product).ProductId, reward.AmountOf(product)),
        ]);
        SetupRewardType(true);
        return true;
    }

    protected override IEnumerator CollectReward()
    {
        foreach (var tile in tiles.Where(tile => tile.Node.ActiveSelf))
            tile.Fly();
        yield return Wait.Seconds(DelayBeforePopupClose);
    }
}
