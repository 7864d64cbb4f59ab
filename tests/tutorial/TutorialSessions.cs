/*
 * Plays the tutorial from end to end in a hosted game, with a scripted TutorialPlayer doing the
 * tapping. The sessions share the host options and the Finish helper of their base class; each
 * overrides Play to cover one route: the scripted match, the academy, or an academy training that
 * is left and resumed. Game state is read through the managers and PlayerData, and server state
 * through OnServer. What a click causes can arrive later, so the scripts wait for a condition
 * before they go on.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Shop;
using Gridora.Tests.Analytics;
using Gridora.Tests.Session;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Tutorial;

public abstract class TutorialSession : SessionScript
{
    protected override GameHostOptions Options => TutorialPlayer.Options;

    /// <summary>Plays to the end with a checkpoint at each new sight, and returns those sights.</summary>
    private protected static List<string> Finish(GameHost game, TutorialPlayer player)
    {
        List<string> seen = [];
        player.Finish(() =>
        {
            var sight = TutorialPlayer.Situation;
            // A sight that returns is skipped, so the list keeps the order of first appearance and
            // no checkpoint name is used twice here.
            if (seen.Contains(sight))
                return;
            seen.Add(sight);
            game.Checkpoint(sight);
        });
        return seen;
    }
}

/// <summary>A new guest is led through the scripted match into a real one.</summary>
public sealed class TutorialMatchSession : TutorialSession
{
    protected override void Play(GameHost game)
    {
        var player = new TutorialPlayer(game);
        Assert.Equal("", PlayerData.UserInfo.TeamId);
        // These sights must occur, but others may occur too, and their order is not checked.
        Assert.Superset(
            new HashSet<string>
            {
                "TeamWelcomePopup-UIWelcomePopup", "Slotting_Tip-UIMinigamePage", "Touchdown-UISlotsPage", "MatchReward-UIMatchRewardPopup",
                "LevelUp-UILevelProgressionPopup", "Chat-UIClubPage", "NextMatch-UIMainPage",
            },
            Finish(game, player).ToHashSet());
        player.AssertPaid(level: 2, experience: 30, energy: 62, gold: 24, helmets: 3);
        Assert.Equal("Robin", PlayerData.UserInfo.DisplayName);
        game.Checkpoint("real-play");
        // Seven is the number of steps in the string below. Waiting for them keeps the comparison
        // from running too early; the comparison itself also fails on an extra step or a different
        // order.
        game.WaitForEvent("ftue", 7);
        Assert.Equal(
            "Login|Player Profile Edit|Team Join|Rookie Game|Rookie Game - Player's Play|Rookie Game - Player's Play - Slot Rolls 1, 2 & 3|Game rewards & New Team",
            string.Join('|', game.Events("ftue").Select(step => step.Values("step"))));

        var actions = Managers.Get<ActionsManager>()!;
        Assert.True(actions.GetAction()!.IsPlayerOwner(game.PlayerId));
        game.Click("attackButton");
        // The roll counts once the player's own entry in the team has points, which happens some
        // time after the click.
        game.PassUntil(() => actions.GetAction()!.GetTeam(PlayerData.UserInfo.TeamId)!.TeamPlayers.Exists(own => own.Id == game.PlayerId && own.Points > 0));

        var page = game.WaitFor<UISlotsPage>();
        while (PlayerData.UserInfo.SlotCounter > 0)
        {
            // Tested before each remaining roll: the multiplier stays locked until the counter has
            // reached 0. The wait below lets the previous roll finish before the next click.
            Assert.False(page.energyMultiplierButton.Interactable);
            game.PassUntil(() => !page.IsSlotsFlowActive);
            game.Click("attackButton");
        }

        game.PassUntil(() => game.Shows("tutorial_slot_multiplier"));
        game.Pass(1);
        game.Checkpoint("multiplier");
        Assert.True(page.energyMultiplierButton.Interactable);
    }
}

/// <summary>A new guest plays the three trainings of the academy, which unlock the real matches.</summary>
public sealed class TutorialAcademySession : TutorialSession
{
    protected override void Play(GameHost game)
    {
        var player = new TutorialPlayer(game, "v3");
        var lockSounds = 0;
        // Subscribed before the tutorial is played, because the unlock happens on the way to the
        // ended popup and would otherwise be missed.
        VXEventDispatcher.Get().Subscribe(UILockAnimationEvents.Event.OnUnlockCompleted, () => lockSounds++);
        Finish(game, player);
        game.WaitFor<UITutorialEndedPopup>();
        Assert.Equal(1, lockSounds);
        game.Checkpoint("ended");
        game.Click("menu_ok");
        player.AssertPaid(level: 4, experience: 40, energy: 63, gold: 27, helmets: 3);
        // Read from the server's own record, since the wallet amounts above would not show how
        // many gifts were sent.
        Assert.Equal(1, game.OnServer(world => world.Records.Get<Gridora.Server.TutorialState>(game.PlayerId).GiftsSent));
        game.Checkpoint("home");
        Assert.Superset(new HashSet<string> { "Login", "Academy I", "Academy II", "Academy III 1", "Academy III 2", "Post FTUE" }, game.Events("ftue").Select(step => step.Values("step")).ToHashSet());
        game.Click("UIMainPage/training_camp/menu_play");
        game.WaitFor<UISlotsPage>();
    }
}

/// <summary>A player who leaves an academy training is pointed back to it, and learns about energy when it runs out.</summary>
public sealed class TutorialDetourSession : TutorialSession
{
    protected override void Play(GameHost game)
    {
        var player = new TutorialPlayer(game, "v3");
        player.PlayUntil(() => TutorialPlayer.Situation == "AcademySlotting-UISlotsPage");
        // At each place the pointer must still be absent after Pass(3) and then appear within a
        // further wait of at most 10. Clicking it leads back to the slots page, except from the
        // club, which comes last and where no return is awaited.
        foreach (var place in new[] { "home", "competitions", "notifications", "club" })
        {
            game.Click($"UIFooter/{place}");
            game.Pass(3);
            Assert.Empty(Pointers());
            game.PassUntil(() => Pointers().Count > 0, atMost: 10);
            game.Pass(0.5f);
            game.Checkpoint($"pointer-{place}");
            // Single also fails if two pointers are shown at once.
            game.ClickAt(Assert.Single(Pointers()).Rect.ScreenCentre);
            if (place != "club")
                game.WaitFor<UISlotsPage>();
        }

        // A watched match can be gone by the time its plays are requested.
        var gone = new MatchScoreData(new Varnu.Tournaments.Match { Id = "gone", League = new() }, new());
        Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(gone);
        // With the actions page open, the failed request is reported in a feedback popup, which
        // has to be closed before the script can go on.
        UIWrapper.OpenPage<UIActionsPage>();
        game.WaitFor<UIGenericFeedbackPopup>();
        game.Click("menu_ok");

        // A late answer, or that to a reconnection, must not end the training.
        game.Click("UIFooter/play");
        game.WaitFor<UISlotsPage>();
        // The same request is made from the slots page this time. After a pause for the answer,
        // that page must still be the current one.
        Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(gone);
        game.Pass(1);
        Assert.IsType<UISlotsPage>(UIWrapper.CurrentPage);
        // A negative amount takes away exactly what the wallet holds. The wait is needed because
        // the client learns of the change later.
        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=-{PlayerData.UserWallet.Energy}");
        game.PassUntil(() => PlayerData.UserWallet.Energy == 0);
        // Without energy, holding the attack button opens the shop. On the first visit the dark
        // panel is on and the free product's canvas has its own order; on the second neither is
        // so, and there is no shade to click away.
        foreach (var isFirstVisit in new[] { true, false })
        {
            game.Hold("attackButton", 2);
            var shop = game.WaitFor<UIShopPopup>();
            game.Pass(1);
            game.Checkpoint(isFirstVisit ? "shop-explained" : "shop");
            Assert.Equal((isFirstVisit, isFirstVisit), (shop.tutorialDarkPanel.IsOn, shop.energyFreeProduct.Get<Canvas>()!.OwnOrder));
            if (isFirstVisit)
                game.Click("Tutorial shade");
            game.Click("UIShopPopup/Close");
        }

        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=20");
        game.PassUntil(() => PlayerData.UserWallet.Energy >= 20);
        // The last turn is recognised by the hidden back button of the slots page.
        player.PlayUntil(() => UIWrapper.CurrentPage is UISlotsPage { backButton.IsOn: false });
        game.Pass(0.5f);
        game.Checkpoint("last-turn");
        player.PlayUntil(() => UIWrapper.CurrentPopup is UITrainingTutorialCompletePopup);
    }

    /// <summary>
    /// A pointer may exist with its hand hidden, so the filter counts just those whose hand is
    /// active.
    /// </summary>
    static List<TutorialPointer> Pointers() => World.FindAll<TutorialPointer>().FindAll(pointer => pointer.tutorialHand.Active);
}
