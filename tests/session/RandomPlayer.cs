using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Server;
using Gridora.Ui;

namespace Gridora.Tests.Session;

/// <summary>
/// Plays the whole game at random, with every feature switched on. It fails on a logged error, when the home page cannot be
/// reached any more, and when the wallet differs from the server's once things are quiet.
/// </summary>
sealed class RandomPlayer
{
    const int ActionsBetweenChecks = 150;
    const int MostStepsHome = 400;

    static readonly string[] typedTexts =
        ["", "Juno", "hello all", "Otters", "<size=900><b>", "مرحبا Go 日本", "../..", "  ", new('W', 400)];

    readonly GameHost game;
    readonly Random random;
    readonly (int Weight, Action Act)[] actions;
    readonly Queue<string> history = [];

    RandomPlayer(GameHost game, int seed)
    {
        this.game = game;
        random = new Random(seed);
        actions =
        [
            (700, () => Click(0.05f)),
            (50, () => Click(1.5f)),
            (40, Type),
            (50, Drag),
            (60, Escape),
            (70, () => Wait(random.Next(1, 6))),
            (50, game.Paint),
            (10, () => Wait(random.Next(20, 90))),
            (6, Minimise),
            (4, ChangeLanguage),
            (6, LoseConnection),
            (1, Restart),
        ];
    }

    public static void Play(int seed, int actionCount)
    {
        using var game = new GameHost(GameHostOptions.Everything with { Seed = seed, PaintsEveryFrame = false });
        Chance.Seed = seed;
        var player = new RandomPlayer(game, seed);
        var done = 0;
        try
        {
            while (done++ < actionCount)
            {
                player.Act();
                if (done % ActionsBetweenChecks == 0)
                    player.Check();
            }
        }
        catch (Exception error)
        {
            Log.ClearErrors();
            throw new InvalidOperationException($"Seed {seed} failed at action {done}, after:\n{string.Join('\n', player.history)}", error);
        }
    }

    void Act()
    {
        var draw = random.Next(actions.Sum(action => action.Weight));
        actions.First(action => (draw -= action.Weight) < 0).Act();
        game.ThrowOnErrors();
    }

    void Check()
    {
        GoHome();
        Wait(8);
        var wallet = PlayerData.UserWallet;
        var goods = game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Goods.ToDictionary());
        Assert.Equal(
            (goods.GetValueOrDefault(Products.Energy), goods.GetValueOrDefault(Products.Gold), goods.GetValueOrDefault(Products.Helmets)),
            (wallet.Energy, wallet.HardCurrency, wallet.Defense));
    }

    /// <summary>Uses the home button where it can, and otherwise tries Escape and whatever can be clicked.</summary>
    void GoHome()
    {
        for (var steps = 0; UIWrapper.CurrentPage is not UIMainPage || UIWrapper.CurrentPopup is not null; steps++)
        {
            if (steps == MostStepsHome)
                throw new InvalidOperationException($"The home page cannot be reached. {NodeQuery.DescribeScreen()}");
            if (steps % 3 == 0 && NodeQuery.Find("UIFooter/home").Find(node => NodeQuery.WhyNotClickable(node) is null) is { } home)
                Hold(home, 0.05f);
            else if (steps % 3 == 1)
                Escape();
            else
                Click(0.05f);
            game.Pass(0.5f);
            game.ThrowOnErrors();
        }
    }

    void Click(float seconds)
    {
        // Its only other button would end the game.
        if (UIWrapper.CurrentPopup is UIQuitPopup)
            Escape();
        else if (Pick(NodeQuery.Clickable()) is { } node)
            Hold(node, seconds);
        else
            Wait(1);
    }

    void Hold(Node node, float seconds)
    {
        Note($"hold {node.Path} for {seconds} s");
        game.HoldAt(node.Rect.ScreenCentre, () => game.Pass(seconds));
    }

    void Type()
    {
        if (Pick(NodeQuery.Clickable().FindAll(node => node.Get<InputField>() is not null)) is not { } field)
            return;
        Hold(field, 0.05f);
        game.Host.Type(Pick(typedTexts)!);
        game.Press(Key.Enter);
    }

    void Drag()
    {
        if (Pick(NodeQuery.Draggable()) is not { } node)
            return;
        Note($"drag {node.Path}");
        game.DragFrom(node.Rect.ScreenCentre, random.Next(-300, 300), random.Next(-900, 900));
    }

    void Escape()
    {
        Note("Escape");
        game.Host.Back();
        game.Pass(0.1f);
    }

    void Wait(int seconds)
    {
        Note($"wait {seconds} s");
        game.Pass(seconds);
    }

    void Minimise()
    {
        Note("minimise");
        game.Minimise();
        Wait(random.Next(1, 30));
        game.Resume();
    }

    void ChangeLanguage()
    {
        var texts = Managers.Get<LocalizationManager>()!;
        var language = Pick(texts.GetAvailableLanguageData())!.ID;
        Note($"change the language to {language}");
        texts.ChangeLanguage(language);
    }

    void LoseConnection()
    {
        Note("stop the server");
        game.StopServer();
        Wait(random.Next(1, 5));
        game.StartServer();
    }

    void Restart()
    {
        Note("restart the game");
        game.RestartGame();
    }

    T? Pick<T>(IReadOnlyList<T> choices) => choices.Count == 0 ? default : choices[random.Next(choices.Count)];

    void Note(string action)
    {
        history.Enqueue($"  {UIWrapper.CurrentPage?.GetType().Name} {UIWrapper.CurrentPopup?.GetType().Name}: {action}");
        if (history.Count > 20)
            history.Dequeue();
    }
}
