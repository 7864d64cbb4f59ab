/*
 * Drives triggers through small scripts of times and event names, then compares the activation
 * times they report. The dictionary builds a fresh configuration per run, and the theory plays its
 * script twice: once on one living trigger, once with the trigger serialised, loaded and restored
 * after each step. Both runs must give the same times, so state that storage loses shows up as a
 * difference. A second theory checks the arithmetic of recurring dates on its own.
 */
using Gridora.Promotions;
using static Gridora.Tests.Promotions.Authoring;

namespace Gridora.Tests.Promotions;

public class TriggersTest : PromoEngineTest
{
    /// <summary>
    /// Day 0 of Unix time is a Thursday, so day 4 is a Monday, here at midnight UTC in seconds.
    /// </summary>
    const long Monday = 4 * 86400;

    static readonly Dictionary<string, Func<TriggerConfig>> triggers = new()
    {
        ["all events twice"] = () => new TriggerOnEventConfig { ActivationEventInfo = MultiTriggerEventInfo.AllOf("A", "B"), MaxCount = 2 },
        ["any event once"] = () => new TriggerOnEventConfig
        {
            ActivationEventInfo = MultiTriggerEventInfo.AnyOf("A", "B"), MaxActivations = 1, ResetEventInfo = MultiTriggerEventInfo.AllOf("R"),
        },
        ["switched"] = () => new TriggerOnEventConfig
        {
            ActivationEventInfo = MultiTriggerEventInfo.AllOf("A"), EnableEventInfo = MultiTriggerEventInfo.AllOf("On"), DisableEventInfo = MultiTriggerEventInfo.AllOf("Off"),
        },
        ["dropped"] = () => new TriggerOnDeltaTimeConfig { DeltaTime = 60, DataAccessDictionary = { ["WillActivate"] = FromLevelFive("WillActivate") } },
        ["period"] = () => After(60),
        ["catch-up"] = () => new TriggerOnDeltaTimeConfig { DeltaTime = 60, AllowTriggerMoreThanOnceOnUpdate = true },
        ["dates"] = () => At(100, 200, 300, 400),
        ["date once"] = () => new TriggerOnDateConfig { ActivationDates = [100, 200, 300], MaxActivations = 1, ResetEventInfo = MultiTriggerEventInfo.AllOf("R") },
        ["mondays"] = () => new TriggerOnRecurringDateConfig { ActivationDates = [new(WeekDay.Monday, 10, 0)] },
        ["any of"] = () => new TriggerOnNestedOrTriggersConfig { TriggerConfigs = [On("A"), After(60)] },
        ["all of"] = () => new TriggerOnNestedAndTriggersConfig { TriggerConfigs = [On("A"), At(50, 200)] },
        ["restarted"] = () => new TriggerOnNestedAndTriggersConfig { TriggerConfigs = [On("A"), On("B")], ResetEventInfo = MultiTriggerEventInfo.AllOf("R") },
        ["sequence"] = () => new TriggerOnNestedSequencedTriggersConfig { TriggerConfigs = [On("A"), On("B"), After(60)] },
    };

    /// <summary>
    /// The expected times are the due moments, not the update that noticed them. For "period", 1000
    /// starts the count, 1060 fires, the step back to 900 does nothing, and 1300 reports 1120
    /// alone; "catch-up" reports all five periods up to 1300. For "dates", 350 reports 200 and
    /// passes over 300. For "any of", A at 30 restarts the period, so 100 reports 90. In
    /// "sequence", the early B is ignored and the last wait runs from 110, the first time set after
    /// B.
    /// </summary>
    [Theory]
    [InlineData("all events twice", "10 A A B 20 B 30 A", "30")]
    [InlineData("any event once", "10 B 20 A R 30 A B", "10 30")]
    [InlineData("switched", "10 Off A 20 On 30 A", "30")]
    [InlineData("dropped", "0 60 120", "")]
    [InlineData("period", "1000 1059 1060 900 1300", "1060 1120")]
    [InlineData("catch-up", "1000 1300", "1060 1120 1180 1240 1300")]
    [InlineData("dates", "150 199 350 400 500 600", "200 400")]
    [InlineData("date once", "50 100 200 R 250 300", "100 300")]
    [InlineData("mondays", "345570 381599 381630 381640 381700 986400", "381600 986400")]
    [InlineData("any of", "0 30 A 40 89 100", "30 90")]
    [InlineData("all of", "100 A 150 250", "200")]
    [InlineData("restarted", "10 A 20 R 30 B 40 A", "40")]
    [InlineData("sequence", "0 B 10 A 100 B 110 169 170", "170")]
    public void A_trigger_activates_at_the_right_times_also_if_it_is_stored_after_every_step(string kind, string steps, string expected)
    {
        foreach (var isStored in new[] { false, true })
        {
            PromoEventDispatcher.CleanUp();
            var (config, times) = (triggers[kind](), new List<long>());
            // Record captures the variable, not an instance, so it reads whichever trigger is
            // current after a restore.
            Trigger trigger = null!;
            void Record() => times.Add(trigger.LastActivationTimestamp);
            trigger = config.InstantiateTrigger(Record);
            trigger.EnableTrigger();
            foreach (var step in steps.Split(' '))
            {
                // A number moves the clock and anything else is published as an event, which
                // therefore happens at the last number before it.
                if (long.TryParse(step, out var time))
                    trigger.SetCurrentTimestamp(time);
                else
                    PromoEventDispatcher.PublishPromoEvent(step);
                if (!isStored)
                    continue;
                // Clears the dispatcher first, so that the instance about to be replaced does not
                // answer the next event beside its copy.
                PromoEventDispatcher.CleanUp();
                Assert.True(StorageUtils.Deserialize<Trigger>(StorageUtils.Serialize(trigger), out var loaded));
                // Restore must return the loaded object itself. It is given the configuration and
                // the callback again, and the assignment makes the copy the trigger for the next
                // step.
                Assert.Same(loaded, trigger = loaded.Restore(config, Record)!);
            }

            Assert.Equal(expected, string.Join(' ', times));
        }
    }

    /// <summary>
    /// With -1 for the hour, 10:20 gives 10:15, which has passed, so the result is 11:15. With -1
    /// for the minute, 9:20 has passed at 10:20:05, so it moves to the next day, 33:20 after Monday
    /// began. Sunday at 0:00 is six days on.
    /// </summary>
    [Theory]
    [InlineData(WeekDay.None, -1, 15, 10 * 3600 + 20 * 60, 11 * 3600 + 15 * 60)]
    [InlineData(WeekDay.None, 9, -1, 10 * 3600 + 20 * 60 + 5, 33 * 3600 + 20 * 60)]
    [InlineData(WeekDay.Sunday, 0, 0, 60, 6 * 86400)]
    public void An_open_part_of_a_recurring_date_keeps_its_current_value(WeekDay day, int hour, int minute, long now, long next) =>
        Assert.Equal(Monday + next, TriggerOnRecurringDate.CalculateNextTimestamp(new(day, hour, minute), Monday + now));
}
