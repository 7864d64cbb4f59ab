/*
 * Chooses the client type for a server notification by which of its payloads is filled in, and so
 * decides what enters the inbox.
 */
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>
/// Arms are tried from the top and the first match wins. A standard Delta of 0, a negative one
/// styled "gift" or a gift of quantity 0 matches none of its own arms and, with no other payload,
/// gives null, as does null input.
/// </summary>
public static class NotificationExtensions
{
    /// <summary>Null for an entry that the inbox does not show.</summary>
    public static NotificationBaseData? ConvertToClientNotification(this Notification? notification) => notification switch
    {
        { StandardNotification: { Delta: > 0 } or { Delta: < 0, Style: not "gift" } } => new NotificationStandardData(notification),
        { GiftNotification.Quantity: > 0 } => new NotificationGiftData(notification),
        { InviteNotification: not null } => new NotificationInviteData(notification),
        { SkillProtection: not null } => new NotificationSkillProtectionData(notification),
        { JoinRequest: not null } => new NotificationJoinRequestData(notification),
        { ReferralBonus.Type: ReferralBonus.Types.Type.Facebook } => new NotificationFacebookReferralBonusData(notification),
        { SocialLoginBonus.Type: SocialLoginBonus.Types.Type.Facebook } => new NotificationFacebookRewardData(notification),
        { FriendsTrackBonus.Prize: not null } => new NotificationFriendsReferralBundleData(notification),
        _ => null,
    };
}
