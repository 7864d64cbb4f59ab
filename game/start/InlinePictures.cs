using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui.Look;

namespace Gridora.Start;

/// <summary>The sprites that can be embedded in text: products by id, and a few symbols by number.</summary>
public static class InlinePictures
{
    static readonly Dictionary<int, Sprite> symbols = new()
    {
        [0] = new Icon("plus", Palette.Green.Light),
        [1] = new Icon("logout", Palette.Red.Light),
        [5] = new EnamelPin("gold"),
        [12] = new Icon("captain", Palette.Yellow.Neutral),
    };

    public static void Use()
    {
        SpriteSource.ByNumber = symbols.GetValueOrDefault;
        SpriteSource.ByName = name => name == "pass_points" ? new EnamelPin("season-pass") : GoodsSprites.Get(name);
    }
}
