/*
 * Maps each event type name to the parameters it may carry, and so acts as the schema for events
 * built elsewhere in this namespace. OrbiskEvent looks up its type here on construction, rejects
 * keys that are not listed, warns about missing or over-long values, and writes its JSON in the
 * order of the array. Events.Promotion also uses the table to decide whether a promotion type
 * exists. The table is built once, during static initialisation: the generated promotion types go
 * in first, then the literal entries.
 */
namespace Gridora.Analytics;

/// <summary>The event types that the collector knows, with their parameters in the order in which they are written.</summary>
public static class EventCatalogue
{
    /// <param name="MaxLength">A longer text causes a warning, but is sent.</param>
    public sealed record Parameter(string Key, bool IsRequired, int MaxLength);

    /// <summary>
    /// Must stay above Types. Static initialisers run in textual order, and that of Types
    /// enumerates PromotionTypes, which reads this array; declared below, it would still be null
    /// and the class would fail to initialise.
    /// </summary>
    static readonly string[] promotionPlacements =
        ["startpagepopup", "anypagepopup", "slotspagepopup", "shopofferssection", "shoppackssection", "starterpackpopup"];

    /// <summary>
    /// Duplicates behave differently in the two filling steps: the constructor throws if
    /// PromotionTypes yields a name twice, while a literal entry silently replaces an earlier one
    /// of the same name. Constructing an OrbiskEvent with a type that is absent here throws, so a
    /// new event needs its entry first.
    /// </summary>
    public static IReadOnlyDictionary<string, Parameter[]> Types { get; } = new Dictionary<string, Parameter[]>(PromotionTypes())
    {
        ["client_init"] =
        [
            Optional("advertising_tracking_enabled"), Required("bundle_id", 256), Optional("client_game_version", 50),
            Required("client_module_version", 50), Optional("device_architecture", 50), Optional("device_display_height"),
            Optional("device_display_width"), Required("device_id", 256), Optional("device_language", 50), Optional("device_name", 256),
            Optional("device_nr_cores"), Optional("device_ram"), Optional("installed_apps"), Optional("open_url", 1000),
            Optional("os_version", 50), Required("platform", 50), Required("timezone", 50), Optional("vendor_id", 256),
        ],
        ["client_init_extended"] =
        [
            Optional("friends_online_notification"), Optional("inbox"), Optional("notifications_enabled"),
            Optional("notification_id", 256), Optional("notification_online_status"), Optional("push_token", 256),
        ],
        ["action"] =
        [
            Required("action_id", 256), Required("action_number"), Required("action_type", 50), Required("duration"),
            Required("end_reason", 50), Required("match_id", 256), Required("opponent_team_id", 256),
            Optional("opponent_team_progression"), Required("player_level"), Required("seconds_to_live"), Required("slot_rolls"),
            Required("team_id", 256), Optional("team_progression"), Required("wallet_in"), Required("wallet_out"),
            Required("yard_points"),
        ],
        ["training_action"] =
        [
            Optional("duration"), Optional("end_reason", 256), Required("interaction_type", 50), Required("player_level"),
            Required("reward_content"), Required("season_id"), Required("slot_rolls"), Required("team_id", 256), Optional("tier_id_in"),
            Optional("tier_id_out"), Required("training_id", 256), Required("training_type", 50), Required("wallet_in"),
            Required("wallet_out"),
        ],
        ["match_interaction"] =
        [
            Optional("duration"), Optional("end_reason", 50), Required("interaction_type", 50), Required("match_id", 256),
            Required("opponent_team_id", 256), Optional("reward_content"), Required("seconds_to_live"), Required("team_id", 256),
        ],
        ["shop_visit"] =
        [
            Required("duration"), Optional("in_app_purchase_event_ids"), Required("placement", 256), Required("seconds_to_live"),
            Required("shop_button_placement", 50), Optional("virtual_purchase_event_ids"),
        ],
        ["daily_rewards"] = [Required("prizes"), Required("set_id"), Required("step_id")],
        ["gift_interaction"] =
        [
            Required("gift_action", 50), Required("gift_id", 256), Required("gift_received"), Required("gift_type", 50),
            Required("placement", 50), Optional("receiver_id", 256), Optional("sender_id", 256),
        ],
        ["slot_gift_action"] =
        [
            Required("gift_content", 50), Required("gift_id", 256), Required("receiver_id", 256), Optional("team_id", 256),
        ],
        ["invite_interaction"] =
        [
            Required("invite_action", 50), Required("placement", 50), Required("sender_id", 256), Required("sender_team_id", 256),
        ],
        ["invite_friend"] = [Required("channel", 50), Optional("friends_count"), Required("placement", 50)],
        ["chat"] = [Required("team_id", 256), Required("type", 256)],
        ["game_notification"] = [Optional("gift_id", 256), Required("sender_id", 256), Required("type", 50)],
        ["received_push_notifications"] = [Required("notification_id", 256), Required("seconds_prior")],
        ["ftue"] = [Required("step", 50)],
        ["facebook_login"] = [Required("action", 50), Required("placement", 256), Optional("reason", 50)],
        ["external_id_update"] = [Required("id", 256), Required("type", 50)],
        ["idfa_native_popup"] = [Optional("click_result", 50), Required("context", 50)],
        ["ua_tracker"] =
        [
            Required("ad_group", 256), Required("ad_id", 256), Optional("campaign", 256), Optional("click_label", 256),
            Optional("creative", 256), Required("device_id", 256), Required("network", 256), Required("tracker_name", 256),
            Required("tracker_token", 256),
        ],
        ["client_season_pass_purchase"] =
        [
            Required("current_rank"), Required("placement", 256), Required("product_id", 256), Optional("season_day"),
            Required("season_id", 256),
        ],
        ["season_first_view"] = [Required("season_id", 256)],
        ["season_funnel"] = [Required("action", 50), Required("season_id", 50), Required("type", 50)],
        ["season_points_flow"] =
        [
            Required("current_rank"), Required("points"), Optional("season_day"), Required("season_id", 50), Required("total_points"),
        ],
        ["season_rank_up"] = [Required("current_rank"), Optional("season_day"), Required("season_id", 50)],
    };

    static IEnumerable<KeyValuePair<string, Parameter[]>> PromotionTypes()
    {
        // Six placements with a click and an impression each give twelve types, for example
        // "promo_slotspagepopup_click". Lookup is case-sensitive, so callers have to use exactly
        // this lower-case form.
        foreach (var placement in promotionPlacements)
        {
            // Events.Promotion leaves out the three optional action parameters when the report has
            // no text for them; the other five are written even when empty.
            yield return new($"promo_{placement}_click",
            [
                Optional("action_id", 50), Optional("action_target", 256), Optional("action_type", 50), Required("family_id", 256),
                Required("generation_type", 50), Required("interaction_type", 50), Required("offer_id", 256), Required("sub_family_id", 256),
            ]);

            // The collector expects this misspelling for one event type.
            var subFamily = placement == "starterpackpopup" ? "sub_familiy_id" : "sub_family_id";
            // Only this impression type of "starterpackpopup" gets the misspelled key; its click
            // type does not. Events.Promotion reads the report under the correct spelling and
            // writes under this one, so both places have to change together.
            yield return new($"promo_{placement}_impression",
                [Required("family_id", 256), Required("generation_type", 50), Required("offer_id", 256), Required(subFamily, 256)]);
        }
    }

    /// <summary>
    /// Required means "not null": Validate accepts an empty text, and a missing value is logged
    /// without stopping the event. Without a maxLength the limit is int.MaxValue, which no text
    /// exceeds.
    /// </summary>
    static Parameter Required(string key, int maxLength = int.MaxValue) => new(key, true, maxLength);

    /// <summary>
    /// An absent optional value is left out of the JSON without a warning, but one that is set is
    /// still measured: 1001 characters in "open_url" exceed its 1000 and are logged. Only strings
    /// are measured, not numbers or lists.
    /// </summary>
    static Parameter Optional(string key, int maxLength = int.MaxValue) => new(key, false, maxLength);
}
