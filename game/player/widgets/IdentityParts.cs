/*
 * Builds the node trees for avatars, flags, levels, names and crests, and wires each tree's images
 * and labels into the component that later fills them. The builders only lay out and connect:
 * apart from the local team's crest, a widget gets its content when its Setup is called with a
 * player's or team's data. Avatars and team crests share Loadable for their pictures, while both
 * kinds of name use UILoadableLabel. OnlineDot and SetRing work on an avatar that PlayerPic has
 * already built.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Player;

/// <summary>Layout helpers that build the player and team widgets.</summary>
public static class IdentityParts
{
    const int MaxDaysAway = 31;

    /// <summary>A round avatar with a ring: yellow for the local player and captains, otherwise the default chalk colour.</summary>
    public static UIPlayerPic PlayerPic(this Node parent, float x, float y, float size, SKColor ring = default, bool opensProfile = true)
    {
        var node = parent.At(x, y, size, size, "Avatar");
        // At size 100 the border is 5.5, so the shape is inset by 2.75 a side to 94.5, and a
        // corner of 47.25, half of that, makes the mask a circle.
        var border = size * 0.055f;
        var shape = node.Fill(border / 2, border / 2, border / 2, border / 2, "Shape");
        shape.Add<Mask>().Corner = (size - border) / 2;
        var picture = shape.Fill(name: "Picture").Loadable();
        var edge = node.Fill(name: "Ring").Show(new Plate(default, size / 2) { Border = new(border, ring == default ? Palette.Chalk : ring) });
        // Without a button UIPlayerPic adds no click listener, so the picture leads nowhere.
        var button = opensProfile ? node.Clickable() : null;
        return node.Add<UIPlayerPic>(pic => (pic.picture, pic.ring, pic.profileBtn) = (picture, edge, button));
    }

    /// <summary>Adds the online dot to the lower left edge of a picture.</summary>
    public static UIOnlineDot OnlineDot(this UIPlayerPic picture)
    {
        var size = picture.Rect.Width;
        // The ring is 5% of the picture's width, capped at 4.5 from a width of 90 up.
        var look = new Badge(Palette.Green.Light) { Ring = new(Math.Min(4.5f, size * 0.05f), Palette.Ink) };
        var dot = picture.Node.Picture(look, size * 0.01f, size * 0.715f, size * 0.24f, "Online").Node;
        // Hidden until UIOnlineDot learns that its player is online.
        dot.SetActive(false);
        return picture.Node.Add<UIOnlineDot>(made => made.dot = dot);
    }

    /// <summary>Shows "Online", or how long ago the player was last seen.</summary>
    public static void ShowLastSeen(this LocalizedRichText label, bool isOnline, DateTime lastOnline)
    {
        if (isOnline)
            label.SetLocalizationId("menu_online");
        else
            label.ShowAge(lastOnline, MaxDaysAway);
    }

    public static void SetRing(this UIPlayerPic picture, SKColor colour)
    {
        // The cast needs the Plate that PlayerPic puts here; copying it with a new colour keeps
        // the corner and the border width.
        var ring = (Plate)picture.ring.Sprite!.Picture;
        picture.ring.Sprite = ring with { Border = ring.Border with { Colour = colour } };
    }

    public static UIPlayerName PlayerName(this Node parent, TextStyle style, float x, float y, float width, SKColor colour = default)
    {
        var text = parent.Label("", style, x, y, width, colour: colour, name: "Name").ShrinkingFurther();
        // Gives the name its waiting dots, which UIPlayerName starts while it has no value.
        var label = text.Node.Add<UILoadableLabel>(made => made.text = text);
        return text.Node.Add<UIPlayerName>(name => name.label = label);
    }

    public static UIPlayerFlag PlayerFlag(this Node parent, float x, float y, float width)
    {
        var image = parent.Picture(null, x, y, width, width * 0.75f, "Flag");
        return image.Node.Add<UIPlayerFlag>(flag => flag.flag = image);
    }

    public static UIPlayerLevel PlayerLevel(this Node parent, TextStyle style, float x, float y, float width)
    {
        // Needs no loading label, as UIPlayerLevel shows a dash instead of dots.
        var text = parent.Label("", style, x, y, width, name: "Level");
        return text.Node.Add<UIPlayerLevel>(level => level.level = text);
    }

    /// <summary>The crest's aspect ratio is 6:7.</summary>
    public static UITeamPic TeamPic(this Node parent, float x, float y, float width)
    {
        var node = parent.At(x, y, width, width * 7 / 6, "Crest");
        var picture = node.Fill(name: "Picture").Loadable();
        return node.Add<UITeamPic>(pic => pic.picture = picture);
    }

    /// <summary>The crest of the local player's team. It sets itself up when enabled.</summary>
    public static UILocalTeamPic LocalTeamPic(this Node parent, float x, float y, float width)
    {
        // The empty crest stays until a joined team is found, because UILocalTeamPic leaves the
        // sprite alone without one.
        var image = parent.Picture(new EmptyCrest(), x, y, width, width * 7 / 6, "Crest");
        return image.Node.Add<UILocalTeamPic>(pic => (pic.TeamPic, pic.autoSetup) = (image, true));
    }

    public static UITeamName TeamName(this Node parent, TextStyle style, float x, float y, float width, SKColor colour = default)
    {
        var text = parent.Label("", style, x, y, width, colour: colour, name: "Team").ShrinkingFurther();
        var label = text.Node.Add<UILoadableLabel>(made => made.text = text);
        return text.Node.Add<UITeamName>(name => name.label = label);
    }

    /// <summary>Shows a spinner while the picture loads, instead of fading it in.</summary>
    public static void AddSpinner(this UILoadablePic picture) => picture.loadingPanel = picture.Node.Parent!.Loading(picture.Rect.Width * 0.6f);

    static UILoadablePic Loadable(this Node node)
    {
        var image = node.Show(null);
        // Starts transparent, because UILoadablePic raises the alpha only once there is a sprite.
        var group = node.Add<Group>(made => made.Alpha = 0);
        return node.Add<UILoadablePic>(picture => (picture.image, picture.group) = (image, group));
    }
}
