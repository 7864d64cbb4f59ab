/*
 * The tests share a list in which callbacks record what happened, and they move time in frames of
 * mostly 0.25 seconds. Timeouts need a component, a listener and a duration before they start.
 * States, time sources and pools are driven directly, and their events and counters are compared
 * afterwards.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

/// <summary>Tests timeouts, game states, pools and shuffling.</summary>
public class GameTimeTest : CoreTest
{
    readonly List<string> seen = [];

    sealed class RecordingListener(List<string> seen) : TimeOutListener
    {
        public void OnTimeOut(string timeoutId) => seen.Add(timeoutId);
    }

    [Fact]
    public void A_timeout_counts_from_its_last_start_and_not_while_the_game_is_paused()
    {
        var timeOut = new TimeOut("slow");
        timeOut.SetComponent(Make<ApplicationUtils>());
        timeOut.SetTimeOutListener(new RecordingListener(seen));
        timeOut.SetTimeOutSeconds(5);
        timeOut.StartTimeOut();
        Host.Steps(16, 0.25f);
        // 4 of the 5 seconds have passed, and this start begins the count again. The 4.5 seconds
        // after the pause are therefore too few, and the next 1 second completes the 5.
        timeOut.StartTimeOut();
        Host.Pause();
        Host.Step(60);
        Host.Resume();
        Host.Steps(18, 0.25f);
        Assert.Empty(seen);
        Host.Steps(4, 0.25f);
        Assert.Equal(["slow"], seen);

        timeOut.StartTimeOut();
        timeOut.StopTimeOut();
        // 7.5 seconds are longer than the timeout, so a timeout that was not stopped would add a
        // second entry.
        Host.Steps(30, 0.25f);
        Assert.Single(seen);
    }

    [Fact]
    public void A_state_is_still_current_in_its_end_event_and_setting_the_same_state_does_nothing()
    {
        GameState.OnGameStateStart += s => seen.Add($"{s.GetType().Name} starts");
        GameState.OnGameStateEnd += s => seen.Add($"{s.GetType().Name} ends {GameState.Is<MenuState>()}");
        // Before any state is set, not even the base type matches.
        Assert.False(GameState.Is<BaseState>());
        GameState.Set<MenuState>();
        GameState.Set<SlotsState>();
        GameState.Set<SlotsState>();
        // Setting null is ignored: SlotsState gets no end event and remains current.
        GameState.Set(null);
        Assert.Equal(["MenuState starts", "MenuState ends True", "SlotsState starts"], seen);
        Assert.Equal(typeof(SlotsState), GameState.Get());
    }

    [Fact]
    public void A_pool_reuses_its_items_and_clears_only_the_free_ones()
    {
        var dot = Template.Of("dot", n => n.Add<Image>());
        var pool = new QueuePool<Image>(dot.Get<Image>()!, Node.Make("dots"), 2);
        var (first, second, third) = (pool.GetItemFromPool(), pool.GetItemFromPool(), pool.GetItemFromPool());
        pool.ReleaseItem(second);
        // A released item is handed out again before a new one is made.
        Assert.Same(second, pool.GetItemFromPool());
        pool.ReleaseItem(first);
        // Only the first item is free at this point, so it alone is destroyed and two stay active.
        pool.Clear();
        Assert.False(first.Alive());
        Assert.Equal((2, 0), (pool.GetActiveItems(), pool.GetInactiveItems()));
        pool.ReleaseAllItems();
        Assert.Equal((0, 2), (pool.GetActiveItems(), pool.GetInactiveItems()));
        Assert.False(third.Node.ActiveSelf);
    }

    [Fact]
    public void A_shuffle_moves_every_item()
    {
        // Every card equals its index, so a card that stayed in place is found by comparing the
        // two. Sorting shows that none was lost or doubled.
        var cards = Enumerable.Range(0, 9).ToArray();
        cards.Shuffle();
        Assert.Equal(Enumerable.Range(0, 9), cards.Order());
        Assert.All(cards.Index(), c => Assert.NotEqual(c.Index, c.Item));
    }

    [Fact]
    public void A_timeout_ignores_the_engines_time_scale()
    {
        var timeOut = new TimeOut("slow");
        timeOut.SetComponent(Make<ApplicationUtils>());
        timeOut.SetTimeOutListener(new RecordingListener(seen));
        timeOut.SetTimeOutSeconds(1);
        Time.Scale = 0.1f;
        timeOut.StartTimeOut();
        // 1.5 real seconds pass but only 0.15 scaled ones, so the timeout can fire only on
        // unscaled time.
        Host.Steps(6, 0.25f);
        Assert.Equal(["slow"], seen);
    }

    [Fact]
    public void Pauses_of_the_master_source_are_counted_and_stop_the_engine()
    {
        var manager = TimeManager.Instance!;
        var master = manager.MasterSource;
        manager.onGamePaused += () => seen.Add("paused");
        manager.onGameResumed += () => seen.Add("resumed");
        master.Pause();
        master.Pause();
        // Two pauses need two resumes, so the game is still stopped after this one, and the
        // resumed event has not been raised.
        master.Resume();
        Host.Steps(4, 0.25f);
        Assert.Equal((0, 0), (TimeManager.Time, Time.Scale));
        master.Resume();
        Host.Step(2);
        // A frame of 2 seconds advances the game time by no more than Time.MaxDelta.
        Assert.Equal((Time.MaxDelta, 1), (TimeManager.Time, Time.Scale));
        Assert.Equal(["paused", "resumed"], seen);
    }

    [Fact]
    public void Slow_motion_effects_play_in_turn_and_stopping_restores_the_speed()
    {
        var source = Make<TimeSource>();
        Host.Step();
        source.PlaySloMo(0.5f, 1);
        source.QueueSloMo(2, 1);
        var speeds = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            Host.Steps(2, 0.25f);
            speeds.Add(MathF.Round(source.TimeMultiplier, 2));
        }

        // The speed changes linearly over one second, from 1 to 0.5 and then from there to 2, read
        // here every half second.
        Assert.Equal([0.75f, 0.5f, 1.25f, 2], speeds);
        source.PlaySloMo(0.1f, 10);
        Host.Steps(4, 0.25f);
        source.StopSloMo();
        // Stopping returns to 2, the speed before the last effect, and not to 1. The engine's
        // scale is untouched, because this is not the master source.
        Assert.Equal((2, false, 1), (MathF.Round(source.TimeMultiplier, 2), source.IsPlayingSloMo, Time.Scale));
    }
}
