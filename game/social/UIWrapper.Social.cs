/*
 * Opens the friends popup with the track while its test is enabled, and the plain one otherwise,
 * also without a track manager.
 */
using Gridora.Core;
using Gridora.Rewards;
using Gridora.Social;

namespace Gridora.Ui;

public static partial class UIWrapper
{
    public static void OpenFriendsPopup()
    {
        if (Managers.Get<FriendsTrackManager>() is { FriendsReferralAbTestIsEnabled: true })
            OpenPopup<UIFriendsReferralPopup>();
        else
            OpenPopup<UISocialPopup>();
    }
}
