/*
 * Draws a random eligible tip from the configured pool at a login, a level-up or the start of a
 * training event, and reports it through OnNewTipTriggered. Enable subscribes to these triggers
 * and to the parsing of the configuration, whose handler Load fills the pool and restores the
 * saved tips. Until then the pool is empty and no tip can be drawn. Pausing and destruction save
 * the drawn tips.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using static Gridora.Chat.TipData;

namespace Gridora.Chat;

/// <summary>Draws tips for the chat at certain moments, and keeps them until they expire.</summary>
public sealed class GR_TipsManager : BaseManager, IDependantModule
{
    const string ActiveTipsKey = "activeTipsList";

    /// <summary>For testing: minutes that replace every tip's duration.</summary>
    const string CustomDurationKey = "tipsCustomDuration";

    List<TipData> tipsPool = [];
    SerializableTipsCollection drawnTips = new();
    bool isLoaded;

    public event Action<GeneratedCompleteTip>? OnNewTipTriggered;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(ConfigurationManager), typeof(StartupFlowManager), typeof(TrainingManager)];

    static TipsReader Reader => ConfigurationManager.Handler<TipsReader>();

    static DateTime DeviceTime => WallClock.Now;

    public void Enable()
    {
        Reader.OnTipsConfigParsed += Load;
        PlayerData.OnUserLevelUp += OnUserLevelUp;
        Managers.Get<StartupFlowManager>()!.OnFirstLoginOfTheDay += OnFirstLoginOfTheDay;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted += OnStartupFlowCompleted;
        Managers.Get<TrainingManager>()!.OnTrainingEventStart += OnTrainingEventStart;
    }

    public void Disable()
    {
        Reader.OnTipsConfigParsed -= Load;
        PlayerData.OnUserLevelUp -= OnUserLevelUp;
        Managers.Get<StartupFlowManager>()!.OnFirstLoginOfTheDay -= OnFirstLoginOfTheDay;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted -= OnStartupFlowCompleted;
        Managers.Get<TrainingManager>()!.OnTrainingEventStart -= OnTrainingEventStart;
    }

    /// <summary>The local player's tips that have not expired.</summary>
    public List<GeneratedCompleteTip> GetCompleteGeneratedTipsList()
    {
        // Also drops tips whose data have left the pool, so DataOf finds data for the rest.
        RemoveExpiredTips();
        return [.. drawnTips.List.Where(tip => tip.IsForLocalPlayer).Select(tip => new GeneratedCompleteTip(tip, DataOf(tip)!))];
    }

    /// <summary>
    /// Skips the checks of trigger, level and active tips.
    /// </summary>
    public void TriggerAllTipsCheat() => tipsPool.ForEach(Draw);

    protected override void OnPaused(bool paused)
    {
        // Saved here as well, so that a run that ends while paused keeps its tips.
        if (paused)
            Save();
    }

    protected override void OnDestroyed()
    {
        Save();
        base.OnDestroyed();
    }

    /// <summary>
    /// Both level limits are inclusive: with 5 and 10, a player of level 10 still gets the tip, one
    /// of level 11 does not.
    /// </summary>
    static bool IsEligible(TipData tip) =>
        PlayerData.UserSkill.Level is var level && level >= tip.MinLevel && level <= tip.MaxLevel
        && (tip.CustomCondition != AdditionalCondition.SlotMultiplierActive || PlayerData.UserInfo.SlotCounter < 1);

    void OnFirstLoginOfTheDay() => TriggerTip(TriggerType.FirstSessionOfTheDay, TriggerType.AnySessionStart);

    void OnStartupFlowCompleted() => TriggerTip(TriggerType.AnySessionStart);

    void OnUserLevelUp(ClientLevelUp levelUp) => TriggerTip(TriggerType.PlayerLevelUp);

    void OnTrainingEventStart(string eventId) => TriggerTip(TriggerType.TrainingHasBeenSetup);

    void TriggerTip(TriggerType trigger, params TriggerType[] additionalTriggers)
    {
        var active = GetCompleteGeneratedTipsList();
        // A regular tip is held back by an active regular tip, a fake notification by an active
        // tip with the same main trigger. So while a regular level-up tip is active, a training
        // start can still draw a fake notification.
        var (hasRegularTip, hasSameTrigger) = (active.Exists(tip => !tip.IsFakeNotification), active.Exists(tip => tip.Trigger == trigger));
        var candidates = tipsPool.FindAll(tip => !(tip.IsFakeNotification ? hasSameTrigger : hasRegularTip)
            && (tip.Trigger == trigger || additionalTriggers.Contains(tip.Trigger)) && IsEligible(tip));
        // If the chosen tip has already been drawn, nothing is shown; there is no second pick.
        if (candidates.Count > 0 && candidates[Chance.Int(0, candidates.Count)] is var chosen && !drawnTips.ContainsTipWithId(chosen.Id))
            Draw(chosen);
    }

    void Draw(TipData data)
    {
        var tip = new GeneratedSerializableTip(data.Id, DateTimeUtils.ConvertToIso(DeviceTime), PlayerData.UserInfo.UserId);
        // Added before the event, so that a handler that reads the list finds the new tip.
        drawnTips.Add(tip);
        OnNewTipTriggered?.Invoke(new GeneratedCompleteTip(tip, data));
    }

    TipData? DataOf(GeneratedSerializableTip tip) => tipsPool.Find(data => data.Id == tip.Id);

    void RemoveExpiredTips() => drawnTips.List.RemoveAll(tip => DataOf(tip) is not { } data
        || (DeviceTime - tip.CreationDate).TotalMinutes > Preferences.GetInt(CustomDurationKey, data.MinutesOfDuration));

    void Load()
    {
        // RemoveExpiredTips looks the saved tips up in this pool, so it must be filled first.
        tipsPool = Reader.GetTipsData();
        drawnTips = SerializableTipsCollection.FromJson(Preferences.GetText(ActiveTipsKey)) ?? drawnTips;
        isLoaded = true;
        // From here the list is held in memory until Save writes it back.
        Preferences.Delete(ActiveTipsKey);
        Preferences.Save();
        RemoveExpiredTips();
    }

    void Save()
    {
        // Otherwise a run that ends before the configuration is read would overwrite the saved tips.
        if (!isLoaded)
            return;
        Preferences.SetText(ActiveTipsKey, drawnTips.ToJson());
        Preferences.Save();
    }
}
