using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>
/// A running game as its player has it: something to see, to click on and to press keys for. Places are told as in its
/// pictures: 1080 units wide, from the upper left corner.
/// </summary>
public interface IPlayedGame
{
    /// <summary>All that the game has logged as errors.</summary>
    string[] Errors { get; }

    /// <summary>
    /// Gives the next line of the log that holds the mark, after the one found last or, with <paramref name="ever"/>, since the
    /// game began. Fails when it does not come.
    /// </summary>
    string WaitFor(string mark, bool ever = false);

    void Click(float x, float y);

    void Drag(float fromX, float fromY, float toX, float toY);

    void PressEscape();

    /// <summary>The pixels of a part of the page, as they are now.</summary>
    byte[] Look(SKRectI part);
}
