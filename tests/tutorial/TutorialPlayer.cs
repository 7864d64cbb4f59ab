/*
 * Plays the tutorial through the screen, as a new guest would. The constructor chooses the
 * variant, signs in and stops at the page for the player's details. PlayUntil then repeats one
 * round until its condition holds: it waits while the screen animates, and otherwise Move enters
 * the name or clicks what NextControl returns. NextControl tries the cover of a tap step first,
 * then a pointing hand, then the control that Offer names for the current popup or page. Tests use
 * Situation to stop at a certain moment.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Teams;
using Gridora.Tests.Session;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Tutorial;

/// <summary>A new player who does only what the screen offers: taps where the hand points, confirms popups, and otherwise waits.</summary>
sealed class TutorialPlayer
{
    /// <summary>
    /// The host does not sign in, because the constructor does so with clicks.
    /// </summary>
    public static readonly GameHostOptions Options = new() { SignIn = false, Tutorial = true, PaintsEveryFrame = false };

    readonly GameHost game;
    readonly string variant;

    public TutorialPlayer(GameHost game, string variant = "v4")
    {
        (this.game, this.variant) = (game, variant);
        // Has to come before the login clicks, so that the tutorial starts with this variant.
        ChooseVariant(variant);
        game.Click("login_guest");
        game.Click("guest_continue");
        game.WaitFor<UIEditPlayerDetailsPage>();
    }

    /// <summary>Where the player has clicked in which step.</summary>
    public List<(string Step, Vector2 At)> Clicks { get; } = [];

    /// <summary>The step, with the screen that the player sees in it.</summary>
    public static string Situation =>
        $"{GR_TutorialManager.Running?.CurrentStep?.Name}-{(UIWrapper.CurrentPopup ?? (UIObject?)UIWrapper.CurrentPage)?.GetType().Name}"
        + (UIWrapper.CurrentPage is UISlotsPage { tutorial.trainingTutorialInteractableBalloon.IsOn: true } ? "-balloon" : "");

    /// <summary>
    /// A null Running also occurs before the tutorial has started, so the main scene and one of the
    /// two pages are required as well.
    /// </summary>
    public static bool IsDone => GR_TutorialManager.Running is null && Scenes.Active == Preloader.MainScene && UIWrapper.CurrentPage is UIMainPage or UISlotsPage;

    /// <summary>What the tutorial wants clicked now, if anything.</summary>
    public static Node? NextControl()
    {
        // Such a step ends with a tap anywhere on its cover. A popup lies above it and has to be
        // dealt with first.
        if (UIWrapper.CurrentPopup is null && GR_TutorialManager.Running is { CurrentStep.EndOnTap: true })
            return NodeQuery.Find("UITutorialPanel/Cover").FirstOrDefault();
        if (World.FindAll<TutorialInteractableElement>().Find(IsPointedAt) is { } element)
            return element.Node;
        // Null while the control is off or cannot be clicked; Move then only lets time pass.
        return Offer() is { IsOn: true } control && NodeQuery.WhyNotClickable(control.Node) is null ? control.Node : null;
    }

    /// <summary>Replaces the variant each time that the shipped sheet is read.</summary>
    public static void ChooseVariant(string variant)
    {
        var reader = ConfigurationManager.Handler<FtueGenericsReader>();
        var sheets = File.ReadAllText(Path.Combine(Files.Shipped, "configuration", ConfigurationDownloadManager.ConfigurationFile));
        // Parses the shipped sheet with each quoted "v4" exchanged for the variant. For "v4"
        // itself the text stays as it is.
        var file = SpreadsheetFileParser.Read(sheets.Replace("\"v4\"", $"\"{variant}\""), new ConfigurationAbTests())!;
        reader.OnParsingComplete += Replace;
        Replace();

        void Replace()
        {
            // Parsing that raises OnParsingComplete again would call Replace from within itself.
            // The second call finds the variant in place and stops there.
            if (reader.GetString("activeFtue", "v4") != variant)
                reader.OnConfigFileParsed(file);
        }
    }

    public void RestartGame(Action? beforeScenes = null)
    {
        // The variant is chosen again before the scenes start, and the caller's own preparation
        // follows it.
        game.RestartGame(beforeScenes: () =>
        {
            ChooseVariant(variant);
            beforeScenes?.Invoke();
        });
        // Returns only when the player has a user id again, so callers can go on at once.
        game.PassUntil(() => PlayerData.UserInfo.UserId.Length > 0);
    }

    /// <summary>Plays to the end, and calls back before each move.</summary>
    public void Finish(Action? beforeMove = null) => PlayUntil(() => IsDone, beforeMove);

    public void PlayUntil(Func<bool> isReached, Action? beforeMove = null)
    {
        const int MostMoves = 1500;
        // A round passes 0.3 or 0.5 seconds besides what its clicks take, so 1500 rounds are up to
        // about 12 minutes of waiting. A player who is stuck then fails with a description of the
        // screen and does not loop for ever.
        for (var moves = 0; !isReached(); moves++)
        {
            if (moves == MostMoves)
                Assert.Fail($"Stuck at {Situation}. {NodeQuery.DescribeScreen()}");
            // Also called in rounds that only wait for an animation, so a callback that should act
            // once has to remember that it did.
            beforeMove?.Invoke();
            // The callback may have reached the goal itself, for example by a restart. Another
            // click would then go past it.
            if (isReached())
                return;
            if (NodeQuery.IsScreenAnimating)
                game.Pass(0.3f);
            else
                Move();
        }
    }

    /// <summary>The header, the client's wallet and the server's wallet agree, and the server considers the tutorial done.</summary>
    /// <param name="energy">Null if refills may have added to it.</param>
    public void AssertPaid(uint level, uint experience, uint? energy, uint gold, uint helmets)
    {
        game.Pass(3);
        var (skill, wallet) = (PlayerData.UserSkill, PlayerData.UserWallet);
        // Without an expected energy the client's own value is used. The client check then passes
        // for energy, but the server must still hold the same amount.
        var expected = (level, experience, energy ?? wallet.Energy, gold, helmets);
        Assert.Equal(expected, (skill.Level, (uint)skill.Experience, wallet.Energy, wallet.HardCurrency, wallet.Defense));
        game.OnServer(world =>
        {
            var player = world.Records.Get<Gridora.Server.Player>(game.PlayerId);
            Assert.Equal(expected, (player.Level, player.Goods["xp"], player.Goods["energy"], player.Goods["hard_currency"], player.Goods["defence"]));
            Assert.False(Gridora.Server.Tutorial.IsRunning(world, player.Id));
        });
        // Below 100 the header shows the maximum too, as in "62/50"; from 100 on it shows the
        // amount alone, as in "112".
        Assert.Equal(wallet.Energy < 100 ? $"{wallet.Energy}/50" : $"{wallet.Energy}", game.Text("UIHeader/energy"));
        // The experience needed is 100 times the level squared, so level 2 with 30 points reads
        // "30/400".
        Assert.Contains($"{experience}/{level * level * 100}", game.Text("UIHeader"));
    }

    void Move()
    {
        // The name has to be typed, so this page cannot be passed by clicking alone. A popup above
        // it goes to NextControl first.
        if (UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is UIEditPlayerDetailsPage)
        {
            Click(game.Find("inputField"));
            game.Type("inputField", "Robin");
            Click(game.Find("menu_save"));
        }
        else if (NextControl() is { } control)
            Click(control);
        // Time passes even if there was nothing to click, since the next control may only appear
        // later.
        game.Pass(0.5f);
    }

    void Click(Node node)
    {
        // Noted before the click, because the click can already move the tutorial to its next
        // step.
        Clicks.Add(($"{GR_TutorialManager.Running?.CurrentStep?.Name}", node.Rect.ScreenCentre));
        game.ClickAt(node.Rect.ScreenCentre);
    }

    static bool IsPointedAt(TutorialInteractableElement element) => element.hand.Active && NodeQuery.WhyNotClickable(element.Node) is null;

    /// <summary>The control that leads on where no hand points anywhere.</summary>
    static Component? Offer() => (UIWrapper.CurrentPopup ?? (UIObject?)UIWrapper.CurrentPage) switch
    {
        UIWelcomePopup popup => popup.okButton,
        UITutorialEndedPopup popup => popup.okButton,
        AcademyPopup popup => popup.continueButton,
        UIQuitPopup popup => popup.cancelButton,
        UIPopup popup => popup.Get<RewardFrame>()?.button,
        UITutorialTeamSelectionPage page => page.teamJoinPanel.listAdapter.VisibleRow(0)?.Root.Get<UITeamItem>()?.buttons.joinButton,
        UIClubInfoPage page => page.Node.AllBelow<UIButtonWrapper>().Find(button => button.Node.Name == "Back"),
        UIMinigamePage page => page.Node.AllBelow<UIExtendedButton>().Find(button => NodeQuery.WhyNotClickable(button.Node) is null),
        UIMainPage page => page.Node.AllBelow<UITrainingTutorialMatchItem>().Find(row => row.joinButton.Node.Active)?.joinButton,
        UISlotsPage { tutorial.trainingTutorialInteractableBalloon: { IsOn: true } balloon } => balloon.okButton,
        UISlotsPage { IsSlotsFlowActive: false } page => page.attackButton,
        _ => null,
    };
}
