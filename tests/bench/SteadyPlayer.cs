using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Bench;

/// <summary>
/// Plays the whole game by clicking, for hours: auto-attack in every play of the club's matches, the minigames, and between matches
/// the usual screens and a training. Popups are accepted or closed. Energy is given when it runs out.
/// </summary>
sealed class SteadyPlayer(GameHost game)
{
    /// <summary>Each visit starts on the home page. A button that is not there at the time is skipped.</summary>
    static readonly string[][] visits =
    [
        ["UIMainPage/live/button"],
        ["UIFooter/competitions", "UILeaguesPage/item_0/menu_view", "leagues_tab_matches", "leagues_tab_standings"],
        ["UIFooter/club"],
        ["UIFooter/notifications", "inbox_claim", "collect_label"],
        ["UIHeader/energy/More", "free_energy/Collect"],
        ["Top/Season"],
        ["UIHeader/avatar", "Tabs/profile_trophies"],
        ["UIFooter/competitions", "UILeaguesPage/item_2/menu_view"],
        ["UIHeader/News"],
        ["UIMainPage/menu_play"],
    ];

    static readonly string[] acceptButtons = ["collect_label", "level_up_continue", "menu_ok", "confirmButton"];

    int visited;
    double trainingEnd;

    static bool IsMatchLive => Managers.Get<MatchesManager>()!.GetMatches<MatchData>().Any(match => match.IsLive);

    /// <summary>Does the next thing, which takes about a second of game time, or a few for a visit.</summary>
    public void Act()
    {
        if (UIWrapper.CurrentPopup is not null)
            ClickOrEscape(acceptButtons);
        else
            switch (UIWrapper.CurrentPage)
            {
                case UIMinigamePage:
                    ClickAny("collect_label", "Targets/Target[1]", "Gifting/Card[1]");
                    break;
                case UISlotsPage page:
                    Spin(page);
                    break;
                case UIActionsPage when IsMatchLive:
                    Join();
                    break;
                case UIMainPage when IsMatchLive:
                    ClickAny("UIFooter/play");
                    break;
                case UIMainPage:
                    Visit(visits[visited++ % visits.Length]);
                    break;
                default:
                    ClickOrEscape("collect_label", "UIFooter/home");
                    break;
            }

        Look();
    }

    /// <summary>Acts until the play screen is on top with auto-attack running.</summary>
    public UISlotsPage StartAutoAttack()
    {
        for (var acts = 0; acts < 100; acts++, Act())
            if (UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is UISlotsPage { attackButton.IsAutoAttackEnabled: true } page)
                return page;
        throw new InvalidOperationException($"Auto-attack does not start. {NodeQuery.DescribeScreen()}");
    }

    void Spin(UISlotsPage page)
    {
        if (PlayerData.UserWallet.Energy < 5)
            game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=40");
        if (Managers.Get<ActionsManager>()!.GetAction() is not { IsActive: true } && Time.Real > trainingEnd)
        {
            game.Pass(2);
            Look();
            game.PressEscape();
        }
        else if (page.attackButton.CurrentStatus == UIAttackButton.Status.Active)
            game.HoldAt(page.attackButton.Rect.ScreenCentre, () => game.Pass(1.2f));
    }

    void Join()
    {
        var running = Managers.Get<ActionsManager>()!.GetActions().FirstOrDefault(play => play.IsActive)?.Id;
        if (World.FindAll<UIActionItem>().Find(row => row.ActionID == running)?.detailed.playButton.Node is { Active: true } join)
            game.ClickAt(join.Rect.ScreenCentre);
    }

    void Visit(string[] buttons)
    {
        foreach (var button in buttons)
        {
            ClickAny(button);
            Look();
        }

        trainingEnd = Time.Real + 15;
    }

    void ClickOrEscape(params string[] buttons)
    {
        if (!ClickAny(buttons))
            game.PressEscape();
    }

    bool ClickAny(params string[] buttons)
    {
        var button = buttons.SelectMany(NodeQuery.Find).FirstOrDefault(node => NodeQuery.WhyNotClickable(node) is null);
        if (button is not null)
            game.ClickAt(button.Rect.ScreenCentre);
        return button is not null;
    }

    void Look()
    {
        game.Pass(1);
        game.Paint();
    }
}
