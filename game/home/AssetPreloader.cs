using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Home;

/// <summary>Loads fonts and flags on a background thread, so that their first use does not stall a frame.</summary>
static class AssetPreloader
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
            // The first glyph query loads the font, which is slow for fonts with thousands of characters.
            foreach (var face in faces)
                face.Has(' ');
            Flag.ReadAll();
        });
    }
}
