using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>An offer as authored in a campaign bundle. Dates are seconds of the promotion clock, or -1 for none.</summary>
public sealed class OfferConfig : SettingsAsset
{
    /// <summary>Whether the offer exists for this user at all.</summary>
    public bool ShouldInstanceOffer { get; set; } = true;

    public string CampaignId { get; set; } = "DefaultPack";

    public OfferType OfferType { get; set; }

    /// <summary>Higher comes first, among offers of the same type.</summary>
    public int OfferPriority { get; set; }

    /// <summary>Whether its displays are shown automatically.</summary>
    public bool IsAuto { get; set; }

    public bool IsVisible { get; set; } = true;

    public bool IsEnabled { get; set; } = true;

    /// <summary>At most one per display type.</summary>
    public PromotionDisplayConfig[] DisplayConfigs { get; set; } = [];

    public long StartDate { get; set; } = -1;

    /// <summary>After this, an offer that is not active can no longer become active.</summary>
    public long EndOfActivationDate { get; set; } = -1;

    public long EndDate { get; set; } = -1;

    /// <summary>Activates the offer. Without one, it is active from its start date.</summary>
    public TriggerConfig? StartTriggerConfig { get; set; }

    /// <summary>After the badge end, makes the offer wait for its start trigger again.</summary>
    public TriggerConfig? WakeUpTriggerConfig { get; set; }

    /// <summary>Ends an active period.</summary>
    public TriggerConfig? BadgeEndTriggerConfig { get; set; }

    /// <summary>Hides the offer, without changing its state, until the resume trigger fires.</summary>
    public TriggerConfig? InterruptTriggerConfig { get; set; }

    public TriggerConfig? ResumeTriggerConfig { get; set; }

    /// <summary>Ends the offer for good.</summary>
    public TriggerConfig? KillTriggerConfig { get; set; }

    /// <summary>Restarts the offer. The use counts of its actions are kept.</summary>
    public TriggerConfig? ResetTriggerConfig { get; set; }

    /// <summary>Shows the displays of the active offer again.</summary>
    public TriggerConfig? PopupTriggerConfig { get; set; }

    /// <summary>The id that the game and analytics see; by default the offer's name.</summary>
    public string OfferId { get => string.IsNullOrEmpty(field) ? Name : field; set; } = "";

    public string FamilyId { get; set; } = "";

    public string SubFamilyId { get; set; } = "";

    public StoreChanges[] StoreChanges { get; set; } = [];

    public ActionConfig[] ActionConfigs { get; set; } = [];

    public NotificationConfig[] NotificationConfigs { get; set; } = [];

    /// <summary>The keys of the frozen data-access values that are stored for as long as the offer lives.</summary>
    public List<string> PersistenceKeyIds { get; set; } = [];

    /// <summary>Binds properties to game data. The key is the name of the property.</summary>
    public Dictionary<string, DataAccess> DataAccessDictionary { get; set; } = [];

    /// <summary>The key of its stored state, also used in event names.</summary>
    public string OfferName => Name;

    /// <summary>Null if the offer does not exist for this user.</summary>
    public Offer? InstantiateOffer()
    {
        ProcessDataAccesses(nameof(ShouldInstanceOffer), nameof(StoreChanges), "NotificationsConfigs");
        return ShouldInstanceOffer ? new Offer(this) : null;
    }

    public void ProcessDataAccesses(params ReadOnlySpan<string> keys) => DataAccess.Process(DataAccessDictionary, this, keys);

    public bool GetAction(string actionId, [NotNullWhen(true)] out ActionConfig? action)
    {
        ProcessDataAccesses(nameof(ActionConfigs));
        action = Array.Find(ActionConfigs, config => config.ActionId == actionId);
        return action is not null;
    }

    public IEnumerable<TriggerConfig> GetTriggerConfigs() => new[]
    {
        StartTriggerConfig, BadgeEndTriggerConfig, WakeUpTriggerConfig, InterruptTriggerConfig, ResumeTriggerConfig, PopupTriggerConfig,
        ResetTriggerConfig, KillTriggerConfig,
    }.OfType<TriggerConfig>();
}
