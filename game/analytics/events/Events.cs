/*
 * Turns game data into single events that are built and queued in one call, with no state kept
 * between calls. Each method fills an OrbiskEvent by key, where a null leaves the parameter out
 * and an empty text is still sent. Some methods check their input first or use QueueUnlessEmpty,
 * and others queue unconditionally, so that missing required values are only logged. Promotion
 * differs from the rest: it takes its keys from the EventCatalogue and its values from a report
 * supplied by the caller.
 */
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Rewards;

namespace Gridora.Analytics;

/// <summary>Builds and queues the events that need no record. An event that lacks its identifying values is dropped silently.</summary>
public static class Events
{
    /// <summary>
    /// Minus one day in seconds (24 × 60 × 60). MatchRewardCollected sends this fixed value
    /// whatever the match's real time is.
    /// </summary>
    const int CollectedSecondsToLive = -86400;

    /// <summary>
    /// Read anew on each use, so an event carries the team the player has when it is built.
    /// </summary>
    static string TeamId => PlayerData.UserInfo.TeamId;

    /// <summary>
    /// Only the id decides whether the event is sent; the type is not checked for being empty.
    /// </summary>
    public static void ExternalIdUpdate(ExternalId type, string id) =>
        new OrbiskEvent("external_id_update") { ["type"] = ConvertTypeToString(type), ["id"] = id }.QueueUnlessEmpty("id");

    public static void ReceivedPushNotification(string id, long secondsPrior)
    {
        // Zero and negative values send nothing, so 1 is the smallest value reported.
        if (secondsPrior > 0)
            new OrbiskEvent("received_push_notifications") { ["notification_id"] = id, ["seconds_prior"] = secondsPrior }.Queue();
    }

    /// <summary>
    /// The runtime class of the notification selects the type text, and a class without its own arm
    /// is reported as "News". For anything but a gift the cast yields null, which keeps "gift_id"
    /// out of the event.
    /// </summary>
    public static void GameNotification(NotificationBaseData notification) => new OrbiskEvent("game_notification")
    {
        ["type"] = notification switch
        {
            NotificationGiftData => "Gift",
            NotificationInviteData => "Invite",
            NotificationSkillProtectionData => "SkillProtection",
            _ => "News",
        },
        ["sender_id"] = notification.SenderId,
        ["gift_id"] = (notification as NotificationGiftData)?.GiftId,
    }.Queue();

    /// <param name="clickResult">Null for the impression.</param>
    public static void NativeIdfaPopup(string? clickResult = null) =>
        new OrbiskEvent("idfa_native_popup") { ["context"] = "launch", ["click_result"] = clickResult }.Queue();

    public static void UaTracker(Platform.AttributionData attribution) => new OrbiskEvent("ua_tracker")
    {
        ["tracker_token"] = attribution.TrackerToken,
        ["tracker_name"] = attribution.TrackerName,
        ["network"] = attribution.Network,
        ["campaign"] = attribution.Campaign,
        ["ad_group"] = attribution.AdGroup,
        ["creative"] = attribution.Creative,
        ["click_label"] = attribution.ClickLabel,
        ["ad_id"] = attribution.AdId,
        ["device_id"] = Core.Utils.General.UserId,
    }.Queue();

    /// <summary>
    /// If the first team is not the player's, the second is taken to be: with teams A and B and the
    /// player in B, "team_id" is B and "opponent_team_id" is A. The event type is shared with
    /// MatchInteractionData, which also sends a duration and an end reason.
    /// </summary>
    public static void MatchRewardCollected(Competitions.MatchData match, IEnumerable<MatchRewardData> rewards) => new OrbiskEvent("match_interaction")
    {
        ["seconds_to_live"] = CollectedSecondsToLive,
        ["match_id"] = match.Id,
        ["team_id"] = match.FirstTeamId == TeamId ? match.FirstTeamId : match.SecondTeamId,
        ["opponent_team_id"] = match.FirstTeamId == TeamId ? match.SecondTeamId : match.FirstTeamId,
        ["interaction_type"] = "Collect",
        ["reward_content"] = rewards.Select(reward => Reward(reward.ProductId, reward.Amount)).ToList(),
    }.Queue();

    public static void DailyRewards(int setId, int stepId, IEnumerable<GR_DailyRewardsProductData> prizes)
    {
        // Keeps only the prizes of the claimed step. The list is built here because it is both
        // counted and serialised.
        var claimed = prizes.Where(prize => prize.Step == stepId).Select(prize => Reward(prize.Id, prize.Quantity)).ToList();
        // Step 0 and set 0 are valid; negative numbers, or a step without prizes, send nothing.
        if (setId >= 0 && stepId >= 0 && claimed.Count > 0)
            new OrbiskEvent("daily_rewards") { ["set_id"] = setId, ["step_id"] = stepId, ["prizes"] = claimed }.Queue();
    }

    public static void Chat(string type) => new OrbiskEvent("chat") { ["team_id"] = TeamId, ["type"] = type }.Queue();

    /// <summary>
    /// A null count is left out, whereas a count of 0 is sent.
    /// </summary>
    public static void InviteFriend(string channel, string placement, int? friendsCount = null) =>
        new OrbiskEvent("invite_friend") { ["channel"] = channel, ["placement"] = placement, ["friends_count"] = friendsCount }.Queue();

    /// <summary>The collector gets the player's own team as "sender_team_id", so a player without a team reports nothing.</summary>
    public static void InviteInteraction(string action, string placement, NotificationInviteData invite) => new OrbiskEvent("invite_interaction")
    {
        ["invite_action"] = action,
        ["placement"] = placement,
        ["sender_id"] = invite.SenderId,
        ["sender_team_id"] = TeamId,
    }.QueueUnlessEmpty("invite_action", "placement", "sender_id", "sender_team_id");

    /// <summary>
    /// An empty senderId becomes null so that the key is omitted instead of being sent as an empty
    /// text. The goods use the keys "product_id" and "quantity", not the "type" and "amount" of
    /// Reward.
    /// </summary>
    public static void GiftInteraction(string type, string id, string senderId, string placement, IEnumerable<(string ProductId, int Quantity)> goods) =>
        new OrbiskEvent("gift_interaction")
        {
            ["gift_type"] = type,
            ["gift_id"] = id,
            ["gift_action"] = "collect",
            ["gift_received"] = goods.Select(good => new Dictionary<string, object> { ["product_id"] = good.ProductId, ["quantity"] = good.Quantity }).ToList(),
            ["placement"] = placement,
            ["sender_id"] = senderId.Length > 0 ? senderId : null,
        }.Queue();

    /// <summary>
    /// The receiver's team is passed on only if it is also the player's own. Otherwise "team_id" is
    /// sent as an empty text, because only null would omit it.
    /// </summary>
    public static void SlotGiftAction(string giftId, string receiverId, string receiverTeamId, string giftContent) => new OrbiskEvent("slot_gift_action")
    {
        ["gift_id"] = giftId,
        ["receiver_id"] = receiverId,
        ["team_id"] = receiverTeamId == TeamId ? receiverTeamId : "",
        ["gift_content"] = giftContent,
    }.Queue();

    /// <summary>Ignores placements that have no event type.</summary>
    public static void Promotion(string? type, IReadOnlyDictionary<string, object>? report)
    {
        // The prefix test keeps other catalogued types, such as "chat", from being sent through
        // here. The lookup has to come before the OrbiskEvent is created, since its constructor
        // throws for an unknown type.
        if (type?.StartsWith("promo_", StringComparison.Ordinal) != true || report is not { Count: > 0 } || !EventCatalogue.Types.TryGetValue(type, out var parameters))
            return;
        var promotion = new OrbiskEvent(type);
        // Walking the catalogue and not the report means that extra report entries are ignored,
        // and that the indexer never meets a key it would reject.
        foreach (var (key, isRequired, _) in parameters)
        {
            // The report uses the correct spelling, so the misspelled key is translated for
            // reading only. A missing or null entry becomes an empty text.
            var text = report.GetValueOrDefault(key == "sub_familiy_id" ? "sub_family_id" : key)?.ToString() ?? "";
            // A required parameter is set even when empty, so Validate logs no missing value for
            // it; an empty optional one is left out.
            if (isRequired || text.Length > 0)
                promotion[key] = text;
        }

        promotion.Queue();
    }

    internal static Dictionary<string, object> Reward(string productId, long amount) => new() { ["type"] = productId, ["amount"] = amount };

    static string ConvertTypeToString(ExternalId type) => type switch
    {
        ExternalId.AppleId => "apple",
        ExternalId.FacebookId => "facebook",
        ExternalId.FacebookIdForBusiness => "facebook_for_business",
        ExternalId.GoogleId => "google_gamer",
        _ => "",
    };
}
