using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Home;

/// <summary>Reads beside the game what else would hold it up when a screen first shows it.</summary>
static class ReadingAhead
{
    static bool hasBegun;

    internal static void Begin()
    {
        if (hasBegun)
            return;
        hasBegun = true;
        FontFace[] faces = [.. Fonts.All];
        Task.Run(() =>
        {
            // The first question opens the font: those with thousands of signs take their time.
            foreach (var face in faces)
                face.Has(' ');
            Flag.ReadAll();
        });
    }
}
