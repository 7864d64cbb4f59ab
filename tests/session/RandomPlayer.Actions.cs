/*
 * Holds the moves of a player who acts at random, and the weighted table from which Act draws
 * them. Act draws until a move reports that it was possible, then throws if the game has logged
 * errors. Moves that need a target take it from NodeQuery, note what they are about to do, and
 * then drive the game through GameHost or its host. Choices come from the shared random source, so
 * adding, removing or reordering draws changes the course of a run with a given seed.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Tests.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Session;

// What the random player does. An action returns false if it is not possible now; then another one is drawn.
sealed partial class RandomPlayer
{
    /// <summary>
    /// Weights are relative shares of the draws, not of the moves made: Click is drawn twenty times
    /// as often as ClickTwice, but the tutorial and spin entries are refused on most screens and
    /// then cost nothing.
    /// </summary>
    static readonly (int Weight, Func<RandomPlayer, bool> Try)[] actions =
    [
        (600, player => player.Click()),
        (25, player => player.Click(seconds: 1.5f)),
        (30, player => player.ClickTwice()),
        (60, player => player.DoubleClick()),
        (25, player => player.ClickAnywhere()),
        (500, player => player.FollowTutorial()),
        (500, player => player.Spin()),
        (15, player => player.EnterPlay()),
        (150, player => player.Type()),
        (50, player => player.Drag()),
        (50, player => player.TurnWheel()),
        (40, player => player.Escape()),
        (40, player => player.Wait(player.random.Next(1, 4))),
        (2, player => player.Wait(player.random.Next(10, 40))),
        (25, player => player.UseSwitchboard()),
        (2, player => player.BeKickedOrPromoted()),
        (4, player => player.ApproachNextLevel()),
        (4, player => player.EarnRatingPrompt()),
        (15, player => player.OfferGoldPass()),
        (1, player => player.PublishConfiguration()),
        (1, player => player.ReportOutage()),
        (8, player => player.Minimise()),
        (12, player => player.InterruptRequest()),
        (12, player => player.ClickWithoutConnection()),
        (12, player => player.ClickWhatAppears()),
        (2, player => player.Sleep()),
        (4, player => player.ChangeLanguage()),
        (2, player => player.Resize()),
        (2, player => player.DropConnection()),
        (2, player => player.StopServer()),
        (1, player => player.Restart()),
        (1, player => player.StartOver()),
    ];

    /// <summary>
    /// Besides plain words, these cover empty and blank input, rich text tags, format braces,
    /// right-to-left script, joined emoji, path characters and a text far too wide for a field.
    /// </summary>
    static readonly string[] typedTexts =
        ["", "Juno", "hello all", "Otters", "e", "12", "<size=900><b>", "{0} {", "مرحبا Go 日本", "🏈👩‍👩‍👧", "../..", "  ", new('W', 400)];

    static readonly string[] links =
    [
        "openPage=ShopPopup", "openPage=ActionsPage", "openPage=NotificationsPage", "openPage=ClubPage", "openPage=SocialPopup",
        "openPage=LeaguesPage&reward=preseason", "reward=kickoff",
    ];

    /// <summary>How often each kind of control was clicked.</summary>
    readonly Dictionary<string, int> clicks = [];

    void Act()
    {
        // A refused move returns false and leads to another draw. The loop comes to an end because
        // some moves, such as Wait, are possible on any screen.
        while (!PickWeighted(actions, action => action.Weight).Try(this))
        {
        }

        // Checked after every move, so an error is reported close to the move that was noted last.
        game.ThrowOnErrors();
    }

    /// <summary>Prefers controls that were rarely clicked.</summary>
    bool Click(float seconds = 0.05f) => PickControl() is { } node && Hold(node, seconds);

    /// <summary>
    /// A control never clicked weighs 1, one clicked three times 1 / 4^1.5 = 0.125. Frequent
    /// controls thus become rare but are never ruled out. Null when nothing can be clicked.
    /// </summary>
    Node? PickControl() =>
        Controls() is [_, ..] nodes ? PickWeighted(nodes, node => 1 / Math.Pow(1 + clicks.GetValueOrDefault(KindOf(node)), 1.5)) : null;

    /// <summary>The rows of a list share their paths, so the caption tells a row that can be claimed from a locked one.</summary>
    static string KindOf(Node control) => $"{control.Path} {control.AllBelow<LocalizedRichText>().Find(text => text.IsOn)?.localizationId}";

    /// <summary>The quit popup is left with Escape, because its button would end the game.</summary>
    static List<Node> Controls() => UIWrapper.CurrentPopup is UIQuitPopup ? [] : NodeQuery.Clickable();

    /// <summary>The second click comes before the server's reply to the first.</summary>
    bool ClickTwice()
    {
        if (PickControl() is not { } node)
            return false;
        Note($"click {node.Path} twice");
        CountClick(node);
        // The place is fixed before the first tap, since that tap may move or remove the node.
        var at = node.Rect.ScreenCentre;
        game.BeforeReplies(() =>
        {
            game.Host.Tap(at);
            // Moves the clock on by the buttons' own interval between the two taps, while still
            // inside BeforeReplies.
            game.Host.Platform.Advance(UIExtendedButton.deltaBetweenClicks);
            game.Host.Tap(at);
        });
        game.Pass(UIExtendedButton.deltaBetweenClicks);
        return true;
    }

    /// <summary>The second click hits what the first one has brought under the pointer. It must act on nothing else.</summary>
    bool DoubleClick()
    {
        if (PickControl() is not { } node)
            return false;
        Note($"double click {node.Path}");
        CountClick(node);
        var (at, clicked) = (node.Rect.ScreenCentre, new List<Node>());
        // Delegates are immutable, so this keeps the handlers as they were, and assigning it back
        // below removes the recorder.
        var before = ExtendedButtonEventContainer.OnButtonClick;
        ExtendedButtonEventContainer.OnButtonClick += clicked.Add;
        game.ClickAt(at);
        game.Pass(random.NextSingle() * 0.2f);
        game.ClickAt(at);
        ExtendedButtonEventContainer.OnButtonClick = before;
        // No hit, or the same node hit twice, is fine. Two different nodes mean that the second
        // click set off something the player had not aimed at.
        return clicked.Distinct().Count() < 2 ? true : throw new InvalidOperationException($"A double click hit {string.Join(" and ", clicked.Select(hit => hit.Path))}.");
    }

    bool ClickAnywhere()
    {
        if (UIWrapper.CurrentPopup is UIQuitPopup)
            return false;
        var at = new Vector2(random.NextSingle(), random.NextSingle()) * Screen.Pixels;
        Note($"click at {at} on {Input.Hits(at).FirstOrDefault()?.Node.Path}");
        game.ClickAt(at);
        return true;
    }

    bool ClickNamed(string name) => ClickOneOf(NodeQuery.Find(name));

    /// <summary>
    /// Filters before picking, so a node that is covered or disabled is not chosen while another
    /// would do. False if none is left.
    /// </summary>
    bool ClickOneOf(IEnumerable<Node> nodes) => Pick([.. nodes.Where(node => NodeQuery.WhyNotClickable(node) is null)]) is { } node && Hold(node, 0.05f);

    bool Hold(Node node, float seconds)
    {
        Note($"hold {node.Path} for {seconds} s");
        // Counted before the press, while the node still has the path and caption by which it was
        // picked; the click may change both.
        CountClick(node);
        game.HoldAt(node.Rect.ScreenCentre, () => game.Pass(seconds));
        return true;
    }

    void CountClick(Node node) => clicks[KindOf(node)] = clicks.GetValueOrDefault(KindOf(node)) + 1;

    bool FollowTutorial()
    {
        if (!IsTutorial)
            return false;
        // The details page is handled here by entering a name and saving it. Elsewhere
        // TutorialPlayer names the next control, and with none the move is refused.
        if (UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is UIEditPlayerDetailsPage)
            return Type("Robin") && ClickNamed("menu_save");
        return TutorialPlayer.NextControl() is { } node && Hold(node, 0.05f);
    }

    /// <summary>
    /// While a spin is under way, waiting for a second counts as the move; otherwise the button is
    /// pressed if it can be clicked.
    /// </summary>
    bool Spin() =>
        UIWrapper.CurrentPage is UISlotsPage page && UIWrapper.CurrentPopup is null && (page.IsSlotsFlowActive ? Wait(1) : ClickOneOf([page.attackButton.Node]));

    bool EnterPlay() => ClickNamed("UIFooter/play");

    bool JoinPlay() => ClickOneOf(World.FindAll<UIActionItem>().Select(row => row.detailed.playButton.Node));

    bool Type() => Type(Pick(typedTexts)!);

    bool Type(string text)
    {
        // The click gives the field the focus that the keys below need. Without a clickable field
        // nothing is typed.
        if (!ClickOneOf(World.FindAll<InputField>().Select(field => field.Node)))
            return false;
        Note($"type \"{text[..Math.Min(text.Length, 20)]}\"");
        // In three cases of four all is selected, so Backspace clears the field. In the fourth it
        // deletes at most one character and the new text joins the old.
        if (random.Next(4) > 0)
            game.Press(Key.A, KeyModifiers.Control);
        game.Press(Key.Backspace);
        game.Host.Type(text);
        game.Press(Key.Enter);
        return true;
    }

    bool Drag()
    {
        if (Pick(NodeQuery.Draggable()) is not { } node)
            return false;
        Note($"drag {node.Path}");
        game.DragFrom(node.Rect.ScreenCentre, random.Next(-600, 600), random.Next(-900, 900), 0.1f);
        return true;
    }

    bool TurnWheel()
    {
        if (Pick(NodeQuery.Draggable()) is not { } node)
            return false;
        Note($"turn the wheel over {node.Path}");
        // The upper bound is exclusive, so the amount runs from -15 to 9 and is more often
        // negative.
        game.Host.Wheel(node.Rect.ScreenCentre, random.Next(-15, 10));
        game.Pass(0.25f);
        return true;
    }

    bool Escape()
    {
        Note("Escape");
        game.Host.Back();
        game.Pass(0.1f);
        return true;
    }

    bool Wait(int seconds)
    {
        Note($"wait {seconds} s");
        game.Pass(seconds);
        return true;
    }

    /// <summary>Often for long enough that matches, trainings and seasons end meanwhile.</summary>
    bool Minimise()
    {
        var span = TimeAway();
        Note($"minimise for {span}");
        game.Minimise();
        game.Skip(span);
        game.Resume();
        return true;
    }

    /// <summary>
    /// Draws a limit first and then a time below it, so short absences stay common: a limit of 10
    /// gives 1 to 9 seconds, one of 900 up to 899.
    /// </summary>
    TimeSpan TimeAway() => TimeSpan.FromSeconds(random.Next(1, Pick([10, 60, 300, 900])));

    bool ChangeLanguage()
    {
        var texts = Managers.Get<LocalizationManager>()!;
        var language = Pick(texts.GetAvailableLanguageData())!.ID;
        Note($"change the language to {language}");
        // Goes straight to the manager, so it works on any screen, even in the middle of a popup.
        texts.ChangeLanguage(language);
        return true;
    }

    bool Resize()
    {
        var (width, height) = Pick([(360, 640), (540, 960), (960, 540), (400, 1000)]);
        Note($"resize to {width} x {height}");
        game.Host.Resize(width, height);
        return true;
    }

    /// <summary>The player keeps clicking while the server is down. Sometimes a request is in flight when it stops.</summary>
    bool StopServer()
    {
        if (random.Next(2) == 0 && PickControl() is { } node)
        {
            Note($"stop the server while clicking {node.Path}");
            // The server stops inside the callback, between press and release, so the click is
            // completed without it.
            game.HoldAt(node.Rect.ScreenCentre, game.StopServer);
        }
        else
        {
            Note("stop the server");
            game.StopServer();
        }

        ClickAround();
        Note("start the server");
        // Must follow before the move ends, since later moves expect a running server.
        game.StartServer();
        return true;
    }

    /// <summary>Another new player on the same server, so that a long run meets the guided start often.</summary>
    bool StartOver()
    {
        if (IsTutorial)
            return false;
        Note("start over with a new account");
        game.StartOver();
        return true;
    }

    void ClickAround()
    {
        // Between none and five rounds. Each clicks something or, when there is nothing to click,
        // waits three seconds.
        for (var i = random.Next(6); i > 0; i--)
            _ = Click() || Wait(3);
    }

    bool Restart()
    {
        // Both are drawn before the case is known, though no case uses both.
        var (span, link) = (TimeAway(), Pick(links));
        switch (random.Next(3))
        {
            case 0:
                return Kill();
            case 1:
                Note($"restart the game after {span}");
                game.RestartGame(span);
                break;
            default:
                Note($"restart the game from the link {link}");
                // The link is set before the scenes start, so that the new game finds it there as
                // if it had been opened from outside.
                game.RestartGame(beforeScenes: () => Utils.AppLinks.AppLinkReward = $"gridora://home?{link}");
                break;
        }

        return true;
    }
}
