using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Social;

/// <summary>A balloon with the prizes of the friends track's next rank.</summary>
public sealed class UIFriendsReferralBalloonComponent : UIBalloonComponent
{
    public LocalizedRichText rewardsText = null!;

    /// <summary>The wide balloon of a player with friends lists the prizes side by side, the narrow one in lines.</summary>
    public void SetupRewards(IEnumerable<(string ProductId, int Amount)> rewards, bool hasFriends) =>
        rewardsText.Text = string.Join(hasFriends ? "     " : "\n", rewards.Select(reward =>
            $"<sprite name={reward.ProductId}> {(hasFriends ? "" : "+")}{GrammaticalUtils.ConvertToSeparatedString(AmountOf(reward))}"));

    /// <summary>Experience is given in percent of the current level.</summary>
    static decimal AmountOf((string ProductId, int Amount) reward) =>
        reward.ProductId.ConvertToProduct() == Product.Experience ? PlayerData.UserSkill.MaxExperience * (ulong)reward.Amount / 100 : (decimal)reward.Amount;
}
