using System.Globalization;
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Competitions;

/// <summary>A trophy, with the division that it was won in.</summary>
public sealed class UICupPrefabData : Component
{
    const float Size = 88;

    static readonly PinScheme[] places = [PinScheme.Gold, PinScheme.Silver, PinScheme.Bronze];
    static readonly (string Id, string Icon)[] cups = [("main_league", "league"), ("gridora_cup", "cup"), ("rankings_world", "trophy")];

    public LocalizedRichText divisionText = null!;
    public UIGrayScale grayScale = null!;
    public Image icon = null!;

    /// <summary>For each cup, its icon under the cup's id, and the trophies for the first three places under the id and the place.</summary>
    public static IEnumerable<Template> All => cups.SelectMany(cup => places
        .Select((place, i) => Build($"{cup.Id}_{(i + 1).ToString(CultureInfo.InvariantCulture)}", cup.Icon, place))
        .Append(Build(cup.Id, cup.Icon, PinScheme.Gold)));

    /// <summary>The trophy for unknown cups.</summary>
    public static Template Default => Build("cup", "trophy", PinScheme.Gold);

    public void SetColor(SKColor colour) => icon.Color = colour;

    /// <summary>A picture is rendered at the size of its rectangle, so scaling the trophy alone would blur it.</summary>
    public void RenderForScale(float scale) => (icon.Rect.SizeDelta, icon.Rect.Scale) = (new Vector2(Size * scale), new Vector3(1 / scale));

    static Template Build(string name, string icon, PinScheme place) => Template.Of(name, root =>
    {
        root.Rect.SizeDelta = new(Size);
        var pin = root.Picture(new EnamelPin(icon, place), 0, 0, Size);
        var text = root.Label("", Styles.Label.Sized(30).Centred(), 0, Size - 26, Size);
        root.Add<UICupPrefabData>(cup =>
        {
            (cup.icon, cup.divisionText) = (pin, text);
            cup.grayScale = root.Add<UIGrayScale>(grey => grey.objects.Add(pin));
        });
    });
}
