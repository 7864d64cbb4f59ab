namespace Gridora.Tests.Session;

public sealed record GameHostOptions
{
    /// <summary>The game as players get it: everything that interrupts a scripted session is switched on.</summary>
    public static GameHostOptions Everything => new() { LiveReward = true, Minigames = true, Prompts = true, Offers = true };

    /// <summary>Whether the host starts with a guest on the home page. Otherwise it starts on the login page.</summary>
    public bool SignIn { get; init; } = true;

    /// <summary>Shorter than a player's by default, which saves time. The pause between two plays is five seconds.</summary>
    public TimeSpan MatchDay { get; init; } = TimeSpan.FromMinutes(8);

    /// <summary>Whether the server offers the live reward, whose popup opens by itself at each kick-off.</summary>
    public bool LiveReward { get; init; }

    /// <summary>Whether spins win minigames by chance. Then bots also throw at the player and send gifts.</summary>
    public bool Minigames { get; init; }

    /// <summary>If false, only checkpoints are painted, which makes a long session several times faster.</summary>
    public bool PaintsEveryFrame { get; init; } = true;

    /// <summary>Whether the rating prompt, what's new, and the announcements of a new season open by themselves.</summary>
    public bool Prompts { get; init; }

    /// <summary>Whether new accounts start in the tutorial. Turn <see cref="SignIn"/> off with it.</summary>
    public bool Tutorial { get; init; }

    /// <summary>Whether the server delivers campaigns, whose popups open by themselves.</summary>
    public bool Offers { get; init; }

    /// <summary>With <see cref="Offers"/>, a folder of campaign files to deliver instead of the shipped ones.</summary>
    public string? CampaignFolder { get; init; }

    /// <summary>Runs at every start of the game, before it has read anything.</summary>
    public Action? BeforeScenes { get; init; }

    public int Seed { get; init; } = 3;

    /// <summary>Pixels.</summary>
    public int Width { get; init; } = 540;

    /// <summary>Pixels. By default it follows from the width and the page's 9:16 format.</summary>
    public int? Height { get; init; }

    /// <summary>Checkpoints save pictures to files whose paths begin with this.</summary>
    internal string? PicturePrefix { get; init; }

    /// <summary>A window that shows the game and through which all input passes.</summary>
    internal SessionWindow? Window { get; init; }
}
