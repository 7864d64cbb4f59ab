/*
 * Plays the first visit of a player as one fixed sequence, with a checkpoint at each stage. The
 * steps depend on each other: each click needs the screen that the step before it has opened or
 * left. Values that must survive a change, such as the title and the player's id, are read before
 * it and compared after it.
 */
using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Settings;

namespace Gridora.Tests.Session;

/// <summary>A new player signs in as a guest, changes the language, sees a match go live, and is recognised after a restart.</summary>
public sealed class NewPlayerSession : SessionScript
{
    protected override GameHostOptions Options => new() { SignIn = false };

    protected override void Play(GameHost game)
    {
        game.Checkpoint("login");
        game.SignIn();
        game.Checkpoint("home");
        Assert.Equal("50/50", game.Text("UIHeader/energy"));

        game.Click("UIHeader/avatar");
        game.Click("settingsButton");
        game.Checkpoint("settings");
        var english = game.Text("settings_title");
        game.Click("options_language/simpleButton");
        // Both entries are found by the language's own name, which stays the same when the texts
        // around it change.
        game.Click("العربية/menu_select");
        game.Checkpoint("arabic");
        Assert.False(game.Shows("Home"));
        game.Click("English/menu_select");
        game.PressEscape();
        game.WaitFor<UISettingsPopup>();
        Assert.Equal(english, game.Text("settings_title"));
        game.Click("Close");
        game.PressEscape();

        var top = game.Find("UIMainPage/top").Rect;
        // The rectangle is read again after the drag, so the old height must be kept as a number.
        // Y grows upwards.
        var before = top.ScreenCentre.Y;
        game.Drag("UIMainPage/List", 0, -200);
        game.Checkpoint("scrolled");
        Assert.True(top.ScreenCentre.Y > before);
        game.Click("UIFooter/home");
        game.PassUntil(() => World.FindAll<UIMatchItem>().Exists(row => row.live.Node.Active), atMost: 130);
        game.Checkpoint("live");

        var player = game.PlayerId;
        // No SignIn follows, so the same id shows that the game recognised the player itself.
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        game.Checkpoint("recognised");
        Assert.Equal(player, game.PlayerId);
    }
}
