using System.Text.RegularExpressions;

namespace Gridora.Tests.Session;

/// <summary>
/// A feature's main path, played in the whole game. Every subclass is a test, is drawn by <c>./test pictures</c> and can be
/// played by <c>./test window</c>; nothing else lists it.
/// </summary>
[Collection("host")]
public abstract class SessionScript
{
    protected virtual GameHostOptions Options => new();

    [Fact]
    public void Plays_to_the_end() => Run(options => options with { PaintsEveryFrame = false });

    internal static SessionScript[] Matching(string pattern) =>
    [
        .. typeof(SessionScript).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(SessionScript)) && !type.IsAbstract && Regex.IsMatch(type.Name, pattern, RegexOptions.IgnoreCase))
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (SessionScript)Activator.CreateInstance(type)!),
    ];

    internal void Run(Func<GameHostOptions, GameHostOptions> configure)
    {
        using var game = new GameHost(configure(Options));
        try
        {
            Play(game);
        }
        catch
        {
            game.SaveNumberedPicture("failed");
            throw;
        }
    }

    protected abstract void Play(GameHost game);
}
