using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>The sprites of energy, gold and the other goods.</summary>
public static class GoodsSprites
{
    /// <summary>Product ids and their icons. Some goods have several ids.</summary>
    static readonly (string Id, string Icon)[] goods =
    [
        ("xp", "experience"),
        ("experience_1", "experience"),
        ("experience_3", "experience"),
        ("energy", "energy"),
        ("energy_1", "energy"),
        ("gold", "gold"),
        ("hard_currency", "gold"),
        ("gift", "gift"),
        ("attack", "attack"),
        ("defence", "helmet"),
        ("helmet", "helmet"),
        ("progression", "progression"),
        ("season_track_points", "season-pass"),
    ];

    /// <summary>The icon's name for a product id, or null.</summary>
    public static string? IconOf(string id) => goods.FirstOrDefault(g => g.Id == id).Icon;

    /// <summary>The sprite for a product id, or null.</summary>
    public static Sprite? Get(string id) => IconOf(id) is { } icon ? (Sprite)new EnamelPin(icon) : null;

    public static IEnumerable<Sprite> Pins() => goods.Select(g => new Sprite($"sp_slot_{g.Id}", new EnamelPin(g.Icon)));

    public static IEnumerable<Sprite> Combos() => goods.Select(g => new Sprite($"sp_slot_{g.Id}_combo", new GoodsPicture(g.Icon, 3)));
}
