using Gridora.Connection;
using Gridora.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Bench;

/// <summary>The play screen and a minigame at 540 x 960, drawn by the processor.</summary>
static class PlayScreenBenchmarks
{
    static readonly string[] outcomes = ["yards_triple", "energy_triple", "xp_triple", "gold_triple", "defence_triple"];

    public static Benchmark[] All { get; } =
    [
        new("99th percentile of a minute's frames of auto-attack, in ms", 16.66, () => SlowFrame<UISlotsPage>(60, Triples)),
        new("99th percentile of the frames of a throw, in ms", 1000 / 60.0, () => SlowFrame<UIMinigamePage>(5, Throw)),
    ];

    /// <summary>The same seconds are played three times and each frame counts with its best time, which removes other programs' load.</summary>
    static double SlowFrame<TPage>(int seconds, Action<GameHost> begin) where TPage : UIPage
    {
        var best = Enumerable.Repeat(double.MaxValue, seconds * 60).ToArray();
        for (var run = 0; run < 3; run++)
        {
            using var game = WholeGame.InLongPlay();
            begin(game);
            for (var frame = 0; frame < best.Length; frame++)
                best[frame] = Math.Min(best[frame], game.TimeFrame().TotalMilliseconds);
            if (UIWrapper.CurrentPage is not TPage || UIWrapper.CurrentPopup is not null)
                throw new InvalidOperationException($"The measurement was interrupted. {NodeQuery.DescribeScreen()}");
        }

        return best.Order().ElementAt(best.Length * 99 / 100);
    }

    /// <summary>Every spin is a triple, which has the most effects and flying goods.</summary>
    static void Triples(GameHost game)
    {
        var spins = 0;
        void ChooseNext() => game.OnServer(world => world.Feature<Gridora.Server.SpinsFeature>().NextOutcome = outcomes[spins++ % outcomes.Length]);
        ChooseNext();
        Network.SubscribeToResponse<SlotMessage>(_ => ChooseNext());
    }

    /// <summary>Ends with the tap on a target.</summary>
    static void Throw(GameHost game)
    {
        game.Switchboard("throw?scores=true");
        game.Switchboard("spin?outcome=attack_triple");
        game.WaitFor<UIMinigamePage>();
        game.Pass(1.5f);
        game.Host.Tap(game.Find("Targets/Target[1]"));
    }
}
