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
        Host.Steps(30, 0.25f);
        Assert.Single(seen);
    }

    [Fact]
    public void A_state_is_still_current_in_its_end_event_and_setting_the_same_state_does_nothing()
    {
        GameState.OnGameStateStart += s => seen.Add($"{s.GetType().Name} starts");
        GameState.OnGameStateEnd += s => seen.Add($"{s.GetType().Name} ends {GameState.Is<MenuState>()}");
        Assert.False(GameState.Is<BaseState>());
        GameState.Set<MenuState>();
        GameState.Set<SlotsState>();
        GameState.Set<SlotsState>();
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
        Assert.Same(second, pool.GetItemFromPool());
        pool.ReleaseItem(first);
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
        var cards = Enumerable.Range(0, 9).ToArray();
        cards.Shuffle();
        Assert.Equal(Enumerable.Range(0, 9), cards.Order());
        Assert.All(cards.Index(), c => Assert.NotEqual(c.Index, c.Item));
    }
}
