/*
 * Compares what the client holds and shows with what the server stores, and notices a game that is
 * stuck. Each fault method returns a sentence or null, and the table pairs it with the seconds for
 * which the fault may last. Check goes through the table and lets game time pass until a fault
 * ends or its seconds are used up, while CheckSometimes calls it only when a fault is already
 * visible. CheckSpin stands outside the table because it clicks instead of only looking. Except
 * for WaitingFault, faults are looked for only while the player is signed in.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Server;
using Gridora.Settings;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.Lobby;
using World = Gridora.Engine.World;

namespace Gridora.Tests.Session;

// What must be true of the game whatever the player has done.
sealed partial class RandomPlayer
{
    /// <summary>Each returns what is wrong now, or null. It may stay wrong for that many seconds, in which replies and animations end.</summary>
    static readonly (int Seconds, Func<RandomPlayer, string?> Fault)[] checks =
    [
        (20, player => player.WalletFault()),
        (12, player => player.HeaderFault()),
        (15, player => player.BallFault()),
        (30, _ => WaitingFault()),
        (10, player => player.ClubFault()),
        (2, player => player.IdentityFault()),
    ];

    static bool IsTutorial => GR_TutorialManager.Running is not null;

    /// <summary>The account as the server stores it.</summary>
    T Account<T>(Func<Gridora.Server.Player, T> read) => game.OnServer(world => read(world.Records.Get<Gridora.Server.Player>(game.PlayerId)));

    /// <summary>An impatient player mostly goes on before a delayed reply or an animation has ended.</summary>
    void CheckSometimes()
    {
        // The number is drawn only when some fault exists, so a clean state costs no random number
        // and leaves the sequence of the seed as it was.
        if (checks.Any(check => check.Fault(this) is not null) && random.Next(3) == 0)
            Check();
    }

    /// <summary>
    /// Runs the checks one after another, each with its own count of seconds. Time spent waiting
    /// for one check also passes for those after it, but a check that has passed is not repeated.
    /// </summary>
    void Check()
    {
        foreach (var (seconds, fault) in checks)
            for (var waited = 0; fault(this) is { } found; waited++)
            {
                // With a limit of 2, the fault is looked for at 0, 1 and 2 seconds, and the third
                // find throws. Any text counts as the same fault, even if its numbers have changed
                // meanwhile.
                if (waited == seconds)
                    throw new InvalidOperationException($"For {seconds} s: {found}");
                game.Pass(1);
                game.ThrowOnErrors();
            }
    }

    /// <summary>The tutorial keeps a wallet of its own.</summary>
    string? WalletFault()
    {
        if (IsTutorial || !IsSignedIn)
            return null;
        var (wallet, skill) = (PlayerData.UserWallet, PlayerData.UserSkill);
        var client = new Balances(wallet.Energy, wallet.HardCurrency, wallet.Defense, skill.Level, skill.Experience);
        // Both sides become Balances, so that one comparison covers all five values. The server
        // keeps experience among the goods but the level in a field of its own.
        var server = Account(player =>
        {
            // A product that the player never had has no entry and counts as 0.
            uint Amount(string product) => player.Goods.GetValueOrDefault(product);
            return new Balances(Amount(Products.Energy), Amount(Products.Gold), Amount(Products.Helmets), player.Level, Amount(Products.Experience));
        });
        return client == server ? null : $"the wallet is {client}, but the server has {server}.";
    }

    /// <summary>A popup may still be about to hand over its goods.</summary>
    string? HeaderFault()
    {
        // Compares only when the header can be expected to be up to date: on a page at rest that
        // has one, with no popup, no minigame and no automatic attack.
        if (IsTutorial || !IsSignedIn || UIWrapper.CurrentPopup is not null || UIWrapper.CurrentPage is not { HasHeader: true, IsAnimating: false }
            || UIWrapper.CurrentPage is UIMinigamePage or UISlotsPage { attackButton.IsAutoAttackEnabled: true }
            || World.FindAll<UIHeader>().FirstOrDefault()?.GetActiveHeader() is not { IsEnabled: true } header)
            return null;
        var (wallet, skill) = (PlayerData.UserWallet, PlayerData.UserSkill);
        var (bar, helmets) = (header.GetModule<UIHeaderExpBar>()!, header.GetModule<UIHeaderHelmets>()!.helmets);
        // Both arrays must keep the same order, because they are compared place by place: energy,
        // gold, helmets, level, experience.
        string[] shown =
        [
            Digits(header.GetModule<UIHeaderEnergy>()!.QuantityTxt.Text.Split('<')[0]), Digits(header.GetModule<UIHeaderHardCurrency>()!.QuantityTxt.Text),
            $"{helmets.Count(helmet => helmet.ActiveSelf)}", Digits(bar.LevelTxt.Text), bar.AmountTxt.Text.Split('/')[0],
        ];
        // The header has a fixed row of helmets, so a larger defence shows as a full row: with 3
        // helmets, a defence of 5 is expected as 3. Experience goes through the shortening
        // formula, because the bar's text is compared without reducing it to digits.
        string[] owned =
        [
            $"{wallet.Energy}", $"{wallet.HardCurrency}", $"{Math.Min(wallet.Defense, helmets.Count)}", $"{skill.Level}",
            GrammaticalUtils.ConvertToThousandsShortenFormula(skill.Experience, 10, skill.Experience > 999_999, false),
        ];
        return shown.SequenceEqual(owned) ? null : $"the header shows {string.Join(' ', shown)}, but the player has {string.Join(' ', owned)}.";

        // Drops separators and other decoration, so "1,234" becomes "1234".
        static string Digits(string text) => string.Concat(text.Where(char.IsAsciiDigit));
    }

    string? BallFault() => CanSpin && UIWrapper.CurrentPage is UISlotsPage { IsSlotsFlowActive: true } or UISlotsPage { attackButton.CurrentStatus: UIAttackButton.Status.Locked }
        ? "the play is open, but the ball is locked."
        : null;

    /// <summary>An unlocked ball must also spin. It may refuse while the last popup or reveal is still ending.</summary>
    void CheckSpin()
    {
        const int mostClicks = 6;
        // Ends without a fault as soon as spinning is no longer possible or a spin is under way.
        for (var clicks = 0; CanSpin && UIWrapper.CurrentPage is UISlotsPage { IsSlotsFlowActive: false } page; clicks++)
        {
            // Reached after six clicks, each followed by a second of game time, have started
            // nothing.
            if (clicks == mostClicks)
                throw new InvalidOperationException("The play is open, but clicks on the ball start no spin.");
            // The result of the click is ignored, since only the active flow proves that a spin
            // has started.
            _ = ClickOneOf([page.attackButton.Node]);
            if (page.IsSlotsFlowActive)
                return;
            game.Pass(1);
            game.ThrowOnErrors();
        }
    }

    /// <summary>On an open play or training, with enough energy and nothing in the way.</summary>
    bool CanSpin => !IsTutorial && UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is UISlotsPage { IsAnimating: false, attackButton.IsAutoAttackEnabled: false }
        && IsSignedIn && Managers.Get<SlotsManager>()!.CanAttack(out _)
        && (Managers.Get<GR_NavigationManager>()!.IsTrainingSlot()
            ? Managers.Get<TrainingManager>()!.GetTraining() is { IsOpen: true, IsLive: true }
            : Managers.Get<ActionsManager>()!.GetAction() is { IsActive: true });

    /// <summary>The server is always up when this is called.</summary>
    static string? WaitingFault()
    {
        // A popup hides the page, so only the popup is searched while one is open. With neither
        // open, there is no fault.
        UIObject? top = UIWrapper.CurrentPopup ?? (UIObject?)UIWrapper.CurrentPage;
        return top?.Node.AllBelow<UILoadingPanel>().Find(panel => panel is { IsOn: true, IsLoading: true }) is { } panel ? $"{panel.Node.Path} is loading."
            : top?.Node.AllBelow<SearchingBall>().Find(ball => ball is { IsOn: true, IsSearching: true }) is { } ball ? $"{ball.Node.Path} is searching."
            : null;
    }

    /// <summary>
    /// The team selection and club info pages are exempt, because a player without a club may
    /// rightly be there. The server is asked last, after the cheaper conditions.
    /// </summary>
    string? ClubFault() =>
        !IsTutorial && UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is not (null or UITeamSelectionPage or UIClubInfoPage)
            && IsSignedIn && Account(player => player.ClubId) is null
            ? "the player has no club, but is not asked to join one."
            : null;

    string? IdentityFault()
    {
        if (UIWrapper.CurrentPopup is not UISettingsPopup { IsAnimating: false } popup || !IsSignedIn)
            return null;
        var linked = Account(player => player.Services.ToHashSet());
        var shown = popup.Node.AllBelow<UISettingsItem>().FindAll(row => row.IsOn && row.signedIn.Active).ConvertAll(row => row.description.localizationId);
        // Works in one direction only: a row shown as signed in must be linked on the server,
        // while a linked identity that is not shown is no fault.
        return (shown.Contains("options_loginfacebook") && !linked.Contains(AccountLoginRealm.Facebook))
            || (shown.Contains("options_logingoogle") && !linked.Contains(AccountLoginRealm.Google))
            ? $"the settings show an identity as signed in that is not linked. {string.Join(' ', shown)}"
            : null;
    }

    /// <summary>
    /// Being a record, it compares by value and prints its fields by name in the fault message.
    /// </summary>
    readonly record struct Balances(uint Energy, uint Gold, uint Helmets, uint Level, ulong Experience);
}
