/*
 * Shows a badge with the number of waiting career rewards, and hides it at zero. Build creates the
 * badge and fills its fields. While enabled, it reads the count again at each of three
 * RewardsManager events; enabling reads it too, which catches up on changes missed while disabled.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>A badge with the number of career rewards that wait in the profile's trophies tab.</summary>
public sealed class UICareerNotification : Component
{
    public Node notificationGo = null!;
    public LocalizedRichText notificationText = null!;

    public bool HasNotifications => Node.ActiveSelf && notificationGo.ActiveSelf;

    static RewardsManager? Rewards => Managers.Get<RewardsManager>();

    public static UICareerNotification Build(Node parent, float x, float y, float size = 48)
    {
        var node = parent.Fill(name: "Career rewards");
        var text = node.Badge(x, y, size);
        // The text's parent is taken as the badge, so that switching it hides the picture and the
        // number together.
        return node.Add<UICareerNotification>(badge => (badge.notificationGo, badge.notificationText) = (text.Node.Parent!, text));
    }

    protected override void OnEnabled()
    {
        Rewards?.OnRewardCollected += RefreshNotifications;
        Rewards?.OnRewardsReceived += RefreshNotifications;
        Rewards?.OnUncollectedRewards += RefreshNotifications;
        RefreshNotifications();
    }

    protected override void OnDisabled()
    {
        Rewards?.OnRewardCollected -= RefreshNotifications;
        Rewards?.OnRewardsReceived -= RefreshNotifications;
        Rewards?.OnUncollectedRewards -= RefreshNotifications;
    }

    void RefreshNotifications()
    {
        // Without a rewards manager the count is 0, which hides the badge.
        var count = Rewards?.WaitingCareerRewardsCount ?? 0;
        notificationGo.SetActive(count > 0);
        notificationText.Text = count.ToString(CultureInfo.CurrentCulture);
    }
}
