using System.Diagnostics;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>Something that the player does, and the line in the log by which the game answers, if it does.</summary>
public sealed record SessionStep(string Name, string Mark, Action<IPlayedGame>? Do = null)
{
    /// <summary>
    /// A new player becomes a guest, looks around, and sees a match go live. The same steps are played in a window and drawn
    /// into pictures: in those the places to click on can be read.
    /// </summary>
    public static readonly SessionStep[] First =
    [
        new("login", "UILoginPage is open"),
        new("guest", "UIGuestConfirmationPopup is open", game => game.Click(800, 1645)),
        new("home", "UIMainPage is open", game => game.Click(540, 1326)),
        new("settings", "UISettingsPopup is open", game => game.Click(71, 73)),
        new("languages", "UILanguagePopup is open", game => game.Click(905, 897)),
        new("arabic", "The game speaks ar", game => game.Click(905, 1319)),
        new("english", "The game speaks en", game => game.Click(175, 811)),
        new("escape", "UILanguagePopup is closed", game => game.PressEscape()),
        new("closed", "UISettingsPopup is closed", game => game.Click(978, 246)),
        new("scrolled", "", game => game.Drag(540, 1500, 540, 1100)) { Moves = new SKRectI(300, 180, 780, 420) },
        // Home, which is where one is, leads back to the top.
        new("live", "goes live", game => game.Click(108, 1840)) { ComesByItself = true },
    ];

    public static readonly SessionStep[] Return =
    [
        new("known-again", "UIMainPage is open"),
    ];

    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    /// <summary>A part of the page that looks another way afterwards.</summary>
    public SKRectI Moves { get; init; }

    /// <summary>The mark may have come before the step.</summary>
    public bool ComesByItself { get; init; }

    public void Play(IPlayedGame game)
    {
        try
        {
            var before = game.Look(Moves);
            Do?.Invoke(game);
            if (Mark.Length > 0)
                game.WaitFor(Mark, ComesByItself);
            for (var began = Stopwatch.GetTimestamp(); !Moves.IsEmpty && game.Look(Moves).SequenceEqual(before);)
                if (Stopwatch.GetElapsedTime(began) > patience)
                    throw new TimeoutException("Nothing moves.");
        }
        catch (TimeoutException problem)
        {
            throw new TimeoutException($"The step \"{Name}\" did not come. {problem.Message}");
        }

        if (game.Errors is [var first, ..])
            throw new InvalidOperationException($"The step \"{Name}\" brought an error: {first}");
    }
}
