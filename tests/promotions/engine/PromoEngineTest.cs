/*
 * Runs the promotion engine on a test host, with small delegates in place of the game. The
 * constructor starts the engine for user "ann" and releases its event queue, so a derived test can
 * load offers at once. Tests then alternate Load, Publish and Pass, and read the results from
 * Active, Analytics and Delivery.
 */
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Tests.Core;

namespace Gridora.Tests.Promotions;

/// <summary>Base class for tests of the promotion engine alone. It stands in for the game's delegates.</summary>
public abstract class PromoEngineTest : CoreTest, IDataAccessDelegate
{
    /// <summary>
    /// Layout is read during this call, before a derived constructor's body has run, so an override
    /// must not depend on anything assigned there.
    /// </summary>
    protected PromoEngineTest() => StartEngine();

    protected static long Now => PromoManager.GetTimestamp();

    protected static List<string> Active => PromoManager.GetActiveOfferIds();

    protected int Level { get; set; } = 1;

    protected List<string> Analytics { get; } = [];

    private protected TestDelivery Delivery { get; private set; } = null!;

    protected virtual Template? Layout => null;

    /// <summary>
    /// Answers each data query with the level, whatever the method id or parameters.
    /// </summary>
    object? IDataAccessDelegate.Execute(int methodId, object[] parameters) => Level;

    /// <summary>
    /// Needs at least one config, and returns the offer of the first. The engine gets copies made
    /// through JSON, so changing a config afterwards has no effect on the loaded offer.
    /// </summary>
    protected static Offer Load(params OfferConfig[] configs)
    {
        // Through JSON, as downloaded offers come.
        PromoManager.LoadCampaign([.. configs.Select(config => SettingsAsset.FromJson<OfferConfig>(config.ToJson())!)]);
        PromoManager.UpdateCurrentTimestamp(force: true);
        return PromoSystem.Instance.GetOffer(configs[0].Name)!;
    }

    /// <summary>
    /// Splits at spaces and publishes in order, so an event whose name contains a space can only
    /// come from a trigger.
    /// </summary>
    protected static void Publish(string events) => Array.ForEach(events.Split(' '), PromoManager.Publish);

    protected void StartEngine(string user = "ann", bool releaseEvents = true)
    {
        if (PromoManager.IsInitialized)
            PromoManager.SaveAllDataAndCleanUp();
        PromoManager.Initialize(
            new DelayedPurchases(), dataAccessDelegate: this, deliveryDelegate: Delivery = new(Layout), analyticsDelegate: new Recorder(Analytics),
            persistenceDelegate: new User(user));
        if (releaseEvents)
            PromoManager.PublishQueuedEvents();
    }

    /// <summary>
    /// Saves before the host restarts and carries the clock across, so stored timestamps still fit.
    /// It comes back as the default user, whoever was playing before.
    /// </summary>
    protected void RestartGame()
    {
        PromoManager.SaveAllData();
        var clock = Host.Platform.WallClock;
        Restart();
        Host.Platform.WallClock = clock;
        StartEngine();
    }

    protected void Pass(double seconds)
    {
        Host.Platform.Advance(seconds);
        PromoManager.UpdateCurrentTimestamp(force: true);
        Host.Steps(3, 0.0001f);
    }

    sealed class User(string id) : PersistenceDelegate
    {
        public override string UserId => id;
    }

    sealed class DelayedPurchases : DefaultActionDelegate
    {
        public override ActionResult Purchase(ActionParameters parameters) => ActionResult.Delayed;
    }

    sealed class Recorder(List<string> lines) : DefaultOrbiskDelegate
    {
        /// <summary>
        /// Joins the event name and the parameter values that are not empty strings into one line;
        /// parameter keys and the flag name are left out.
        /// </summary>
        public override void PostOrbiskEvent((string EventName, string FlagName) eventPair, Dictionary<string, object> parameters) =>
            lines.Add(string.Join(' ', parameters.Values.Where(value => value is not "").Prepend(eventPair.EventName)));
    }
}
