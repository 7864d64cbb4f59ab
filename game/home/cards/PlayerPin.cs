using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Home;

/// <summary>A marker on the field for a player who gains yards. Wide markers also show the name.</summary>
public sealed class PlayerPin : Component
{
    public Image plate = null!;
    public UIPlayerPic picture = null!;

    /// <summary>Visible while the player is online.</summary>
    public Node online = null!;
    public LocalizedRichText? playerName;
    public LocalizedRichText yards = null!;

    /// <summary>Builds a pin whose tip is at (<paramref name="x"/>, <paramref name="foot"/>).</summary>
    public static PlayerPin Build(Node field, float x, float foot, float width, bool isAtRight, bool isNamed)
    {
        var height = width * (isNamed ? 1.5f : 1.36f);
        var plate = field.Picture(isAtRight ? FieldPin.Other : FieldPin.Own, x - width / 2, foot - FieldPin.Point * width - height, width, height, "Pin");
        var node = plate.Node;
        return node.Add<PlayerPin>(pin =>
        {
            pin.plate = plate;
            var size = width * 0.72f;
            pin.picture = node.PlayerPic(width * 0.14f, width * 0.08f, size);
            // Mirror the picture so that it faces the opposing team.
            if (isAtRight)
                pin.picture.Rect.Scale = new Vector3(-1, 1, 1);
            var dot = pin.picture.Node.Picture(new Badge(Palette.Green.Light) { Ring = new(4.5f, Palette.Ink) }, size * 0.01f, size * 0.715f, size * 0.24f, "Online");
            pin.online = dot.Node;
            if (isNamed)
                pin.playerName = node.Label("", Styles.Small.Sized(29).Centred(), 6, height - width * 0.54f - 14, width - 12);
            pin.yards = node.Label("", Styles.Heading.Sized(isNamed ? 42 : 36).Centred(), 4, height - (isNamed ? width * 0.285f + 21 : 42), width - 8);
        });
    }

    public void ShowSide(bool isOwn) => plate.Sprite = isOwn ? FieldPin.Own : FieldPin.Other;

    /// <summary>Highlights the local player with a yellow ring.</summary>
    public void MarkOwn(bool isOwnPlayer)
    {
        var ring = (Plate)picture.ring.Sprite!.Picture;
        picture.ring.Sprite = ring with { Border = new(ring.Border.Width, isOwnPlayer ? Palette.Yellow.Neutral : Palette.Chalk) };
    }
}
