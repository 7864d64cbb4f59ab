using Gridora.Connection;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Server;
using Gridora.Teams;
using Gridora.Tests.Tutorial;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Session;

/// <summary>
/// Plays the whole game at random, with every feature switched on and a network that is sometimes slow. It fails on a logged error,
/// when the home page cannot be reached any more, and when one of the <see cref="checks"/> finds a fault. Even seeds begin in the
/// tutorial, multiples of 4 in its academy variant. Multiples of 5 play on an old device, which has another rating prompt.
/// </summary>
sealed partial class RandomPlayer
{
    const int ActionsBetweenChecks = 100;
    const int ActionsInTutorial = 500;
    const int ActionsBetweenPaints = 20;
    const int MostStepsHome = 600;
    const int SpinningSteps = 12;
    const int ReportedActions = 200;
    const int ReportedStepsHome = 20;

    readonly GameHost game;
    readonly Random random;
    readonly List<string> history = [];
    readonly SortedSet<string> screens = [];

    RandomPlayer(GameHost game, int seed)
    {
        this.game = game;
        random = new Random(seed);
    }

    bool IsSignedIn => Network.Tcp is { IsConnected: true } && game.OnServer(world => world.Online.ContainsKey(game.PlayerId));

    bool IsHome => UIWrapper.CurrentPage is UIMainPage && UIWrapper.CurrentPopup is null && IsSignedIn && !IsTutorial;

    /// <summary>Returns the names of the pages and popups that were opened.</summary>
    public static IReadOnlyCollection<string> Play(int seed, int actionCount)
    {
        var options = GameHostOptions.Everything with { Seed = seed, PaintsEveryFrame = false, SignIn = false, Tutorial = seed % 2 == 0 };
        using var game = new GameHost(options with { BeforeScenes = () => ChooseVariants(seed) });
        Chance.Seed = seed;
        var player = new RandomPlayer(game, seed);
        game.Latency = player.DrawLatency;
        var done = 0;
        try
        {
            while (done++ < actionCount)
            {
                player.Act();
                if (done % ActionsBetweenPaints == 0)
                    game.Paint();
                // Also on the way, because the next reconnection or page would correct what is wrong now.
                player.CheckSometimes();
                if (done % (IsTutorial ? ActionsInTutorial : ActionsBetweenChecks) == 0 || done == actionCount)
                {
                    player.GoHome();
                    player.SpinForAWhile();
                }
            }

            return player.screens;
        }
        catch (Exception error)
        {
            Log.ClearErrors();
            throw new InvalidOperationException($"Seed {seed} failed at action {done}, after:\n{string.Join('\n', player.history.TakeLast(ReportedActions))}", error);
        }
    }

    static void ChooseVariants(int seed)
    {
        if (seed % 4 == 0)
            TutorialPlayer.ChooseVariant("v3");
        if (seed % 5 == 0)
            Device.PlatformLevel = 20;
    }

    /// <summary>Follows the tutorial, uses the home button, and otherwise tries Escape and whatever can be clicked. Never restarts the game.</summary>
    void GoHome()
    {
        Note("go home");
        var reported = history.Count + ReportedStepsHome;
        for (var steps = 0; !IsHome; steps++)
        {
            if (steps == MostStepsHome)
            {
                history.RemoveRange(Math.Min(reported, history.Count), Math.Max(0, history.Count - reported));
                throw new InvalidOperationException($"The home page cannot be reached. {TutorialPlayer.Situation} {NodeQuery.DescribeScreen()}");
            }

            // No fixed order of attempts, because some ways need two clicks without an Escape between them.
            _ = (random.Next(4) > 0 && (FollowTutorial() || ClickNamed("UIFooter/home"))) || (random.Next(4) == 0 && ClosePopup())
                || (random.Next(2) == 0 && Click()) || ClearFruitlessSearch() || Escape();
            game.Pass(0.5f);
            game.ThrowOnErrors();
        }

        Check();
    }

    /// <summary>In the tutorial, popups ignore Escape.</summary>
    bool ClosePopup() => UIWrapper.CurrentPopup is { } popup && ClickNamed($"{popup.GetType().Name}/closeButton");

    /// <summary>A player without a club must join one first.</summary>
    bool ClearFruitlessSearch() =>
        Gridora.Engine.World.FindAll<UITeamJoinPanel>().Any(panel => panel.IsOn && panel.noTeamsBanner.ActiveSelf) && Type("");

    /// <summary>By chance alone, hundreds of actions can pass without a spin.</summary>
    void SpinForAWhile()
    {
        _ = (random.Next(2) == 0 && ClickNamed("training_camp/menu_play")) || EnterPlay();
        for (var steps = 0; steps < SpinningSteps; steps++)
        {
            _ = Spin() || JoinPlay() || (UIWrapper.CurrentPopup is not null && Escape()) || Wait(1);
            game.ThrowOnErrors();
            CheckSometimes();
        }

        CheckSpin();
    }

    T? Pick<T>(IReadOnlyList<T> choices) => choices.Count == 0 ? default : choices[random.Next(choices.Count)];

    T PickWeighted<T>(IReadOnlyList<T> choices, Func<T, double> weight)
    {
        var draw = random.NextDouble() * choices.Sum(weight);
        return choices.FirstOrDefault(choice => (draw -= weight(choice)) < 0, choices[^1]);
    }

    void Note(string action)
    {
        var open = new UIObject?[] { UIWrapper.CurrentPage, UIWrapper.CurrentPopup }.OfType<UIObject>().Select(screen => screen.GetType().Name).ToList();
        screens.UnionWith(open);
        var line = $"  {string.Join(' ', open)} {GR_TutorialManager.Running?.CurrentStep?.Name}: {action}";
        // A player who is stuck repeats a few actions, which would push the cause out of the report.
        if (!history.TakeLast(4).Contains(line))
            history.Add(line);
    }
}
