using Gridora.Home;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Bench;

/// <summary>Starts the game for a benchmark: against the real server, with every feature switched on.</summary>
static class WholeGame
{
    /// <summary>Its break lasts an hour and each play a quarter of one, and the match is long enough for 2,000 spins.</summary>
    static readonly GameHostOptions longDay = GameHostOptions.Everything with { MatchDay = TimeSpan.FromHours(4) };

    /// <summary>The home page, after the popups of a first visit.</summary>
    public static GameHost AtHome(GameHostOptions? options = null)
    {
        var game = new GameHost(options ?? longDay);
        for (var quiet = 0; quiet < 10; quiet++)
        {
            if (UIWrapper.CurrentPopup is not null || UIWrapper.CurrentPage is not UIMainPage)
            {
                game.PressEscape();
                quiet = 0;
            }

            game.Pass(1);
        }

        return game;
    }

    /// <summary>The play screen of a live match, with auto-attack running. The level is high, so that level-ups are rare.</summary>
    public static GameHost InLongPlay(bool paints = true)
    {
        var game = AtHome(longDay with { PaintsEveryFrame = paints });
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Level = 20);
        game.Skip(longDay.MatchDay / 4);
        game.Pass(5);
        new SteadyPlayer(game).StartAutoAttack();
        return game;
    }
}
