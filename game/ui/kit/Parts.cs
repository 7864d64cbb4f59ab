using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Builders for composite widgets that many screens use.</summary>
public static class Parts
{
    /// <summary>A dimmed stadium behind a page's title, with a chalk line below it.</summary>
    public static void StadiumBanner(this Node root, float top, float bottom, Stadium stadium)
    {
        var banner = root.Across(top, bottom - top, "Stadium");
        banner.Add<Mask>();
        banner.Fill().Show(stadium with { Uprights = false });
        banner.Fill(name: "Shade").Show(new Plate(Palette.Night.Fade(0.4f), 0));
        root.Across(bottom, 6, "Line").Show(new Plate(Palette.Chalk, 0));
    }

    /// <summary>A small coloured label that fits its text and grows to the right.</summary>
    public static LocalizedRichText Tag(this Node parent, Tag look, [Names(NamesAttribute.Text)] string textId, float x, float y, SKColor ink)
    {
        const float height = 46;
        var dot = look.Dot.Alpha > 0;
        var tag = parent.At(x, y, 100, height, "Tag");
        tag.GrowRight();
        // The dot is always drawn at the left end, so the tag must not be mirrored.
        RightToLeftMirror.Exclude(tag);
        tag.Show(look);
        tag.Add<HorizontalGroup>(group =>
        {
            group.Padding = new Margins(dot ? 37 : 16, 0, 16, 0);
            group.Alignment = new(0, 0.5f);
        });
        tag.Add<SizeFitter>().Width = Fit.Preferred;
        // Keep the height when placed in a layout group.
        tag.Add<LayoutElement>().PreferredHeight = height;
        return tag.Fill(name: "Text").Write(textId, Styles.Label.Sized(34) with { Tracking = 0 }, ink);
    }

    /// <summary>A round count badge for the corner of an element. Callers deactivate it while there is nothing new.</summary>
    public static LocalizedRichText Badge(this Node parent, float x, float y, float size = 48)
    {
        var badge = parent.Plate(Look.Badge.News, x, y, size, size, "Badge");
        return badge.Fill(name: "Text").Write("", Styles.Label.Sized(32).Centred() with { Tracking = 0 }, SKColors.White);
    }

    /// <summary>Shows an active bonus: an icon with a percentage below it.</summary>
    public static UIGenericContainer BonusSlot(this Node parent, float x, float y)
    {
        const float size = 96;
        var slot = parent.Plate(new Well(24), x, y, size, size, "Bonus");
        return slot.Add<UIGenericContainer>(made =>
        {
            made.image = slot.Icon("progression", Palette.Orange.Light, 28, 12, 40);
            made.name = slot.Label("", Styles.Label.Sized(34).Centred() with { Tracking = 0 }, 2, 50, size - 4);
        });
    }

    /// <summary>A heading inside a list or a popup, with a line to the right edge.</summary>
    public static LocalizedRichText SectionLine(this Node parent, [Names(NamesAttribute.Text)] string textId, float x, float y, float width, SKColor colour = default)
    {
        colour = colour == default ? Palette.Yellow.Light : colour;
        var line = parent.At(x, y, width, 40, "Section");
        line.Add<HorizontalGroup>(group =>
        {
            group.Spacing = 16;
            group.Alignment = new(0, 0.5f);
        });
        var text = line.Fill(name: "Text").Write(textId, Styles.Label.Sized(38) with { Tracking = 0.05f }, colour);
        var rule = line.At(0, 0, 100, 4, "Line");
        rule.Show(new Plain(colour.Fade(0.3f)));
        rule.Add<LayoutElement>(element => (element.FlexibleWidth, element.PreferredHeight) = (1, 4));
        return text;
    }

    /// <summary>Covers a node while it loads, with a spinner or a short message.</summary>
    public static UILoadingPanel Loading(this Node parent, float size = 130)
    {
        var cover = parent.Fill(name: "Loading");
        var panel = cover.Fill(name: "Panel");
        panel.Add<NonDrawingGraphic>();
        var spinner = panel.Middle(size, size, name: "Spinner");
        spinner.Show(new ConnectionRing(0));
        var words = panel.Fill(40, 0, 40, 0, "Text").Write("", Styles.Body.Sized(40).Centred() with { Place = TextPlace.Middle }, Palette.SecondText);
        var ball = panel.Middle(size * 3, size * 1.4f, name: "Ball");
        var moving = ball.Picture(new Ball(-30), size, size * 0.1f, size, size * 0.63f).Node.Playing(Motions.Waiting);
        var caption = ball.Label("", Styles.Line.Centred(), 0, size, size * 3, colour: Palette.SecondText);
        return cover.Add<UILoadingPanel>(made =>
        {
            (made.panel, made.loadingSpinner, made.description) = (panel, spinner, words);
            (made.loadingBall, made.anim, made.ballConnecting) = (ball, moving.Get<ClipPlayer>(), caption);
        });
    }

    /// <summary>
    /// A check mark with a label that replaces a used button, vertically centred on y. It is right-aligned, unless
    /// <paramref name="align"/> places it elsewhere in its width.
    /// </summary>
    public static Node CheckedWord(this Node parent, [Names(NamesAttribute.Text)] string textId, float right, float y, SKColor colour, float width = 360, float align = 1)
    {
        var line = parent.At(right - width, y - 24, width, 48, "Checked");
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (14, new(align, 0.5f)));
        line.Icon("check", colour, 0, 0, 34);
        line.Fill(name: "Text").Write(textId, Styles.Line.Sized(34) with { Weight = 800 }, colour);
        return line;
    }

    /// <summary>An on/off toggle.</summary>
    public static Toggle Switch(this Node parent, float x, float y)
    {
        var ground = parent.Picture(new Switch(false), x, y, 150, 70, "Switch");
        ground.TakesHits = true;
        var node = ground.Node;
        RightToLeftMirror.Exclude(node);
        var style = Styles.Label.Sized(32).Centred() with { Tracking = 0 };
        var on = node.Label("menu_on", style, 10, 19, 70, colour: Palette.InkOnGreen);
        var off = node.Label("menu_off", style, 70, 19, 70, colour: Palette.SecondText);
        var toggle = node.Add<Toggle>();
        node.Add<UIToggleSwitch>(view => (view.toggle, view.ground, view.on, view.off) = (toggle, ground, on, off));
        return toggle;
    }

    /// <summary>
    /// The background of a list row, alternating by index. The player's own row is a chalk plate, 12 units wider on each side.
    /// </summary>
    public static Picture RowGround(int index, bool own = false)
    {
        var settings = Databases.GetSetting<UISettings>();
        return own ? settings.SelectedBgSprite : settings.baseBgSprite with { Face = settings.GetRowColor(index) };
    }

    /// <summary>The background of a club's or player's header, in the colours of the player's own club or of another.</summary>
    public static ClubHeader ClubGround(bool own, Corners corners = default)
    {
        var settings = Databases.GetSetting<UISettings>();
        Ramp face = own ? new(settings.JoinedTeamStartColor, settings.JoinedTeamEndColor) : new(settings.OpponentTeamStartColor, settings.OpponentTeamEndColor);
        return new ClubHeader(face) { Corners = corners };
    }

    /// <summary>A progress bar in a recessed track.</summary>
    public static BarSetupper Bar(
        this Node parent, Ramp colours, float x, float y, float width, float height, int parts = 10, SKColor well = default)
    {
        var ground = parent.Plate(new Well(BarSetupper.Corner) { Colour = well == default ? Palette.Well : well }, x, y, width, height, "Bar");
        var look = new ProgressBar(0, colours) { Parts = parts };
        var fill = ground.Fill(name: "Fill").Show(look);
        RightToLeftMirror.Flip(fill.Node);
        return ground.Add<BarSetupper>(bar => (bar.foreground, bar.background, bar.look) = (fill, ground.Get<Image>(), look));
    }

    /// <summary>
    /// A strip of equally wide tabs. The group and its tabs may be screen-specific subclasses. Add the tabs in display order with
    /// <see cref="Tab{T}"/>.
    /// </summary>
    public static TGroup Tabs<TGroup>(this Node parent, float x, float y, float width, float height = 104) where TGroup : UITabSections, new()
    {
        var strip = parent.Plate(Look.Tabs.Strip, x, y, width, height, "Tabs");
        strip.Add<HorizontalGroup>(group =>
        {
            group.Padding = new Margins(8, 8, 8, 8);
            group.ExpandWidth = group.ExpandHeight = true;
        });
        strip.Add<RightToLeftMirror>();
        return strip.Add<TGroup>();
    }

    public static T Tab<T>(this UITabSections group, [Names(NamesAttribute.Text)] string textId, string? icon = null) where T : UITab, new()
    {
        var node = group.Node.Fill(name: textId);
        // All tabs get the same width, regardless of their text.
        node.Add<LayoutElement>(element => element.PreferredWidth = element.PreferredHeight = 0);
        var chosen = node.Fill(name: "Chosen");
        chosen.Show(Look.Tabs.Chosen);
        var content = node.Fill(name: "Content");
        content.Add<HorizontalGroup>(line =>
        {
            line.Spacing = 12;
            line.Alignment = new(0.5f);
        });
        var image = icon is null ? null : content.Icon(icon, Palette.SecondText, 0, 0, 44);
        var text = content.Fill(name: "Text").Write(textId, Styles.Label.Sized(44), Palette.SecondText);
        var wrapper = node.Clickable(shrinks: false);
        var tab = node.Add<T>(made =>
        {
            made.name = text;
            made.icon = image;
            made.tabButton = wrapper.buttonComponent;
            made.selectedContainer = chosen;
            made.TabHandler = group;
        });
        group.tabs.Add(tab);
        return tab;
    }

    /// <summary>Moves the pivot to the left edge, so that the node grows to the right when its width changes.</summary>
    public static void GrowRight(this Node node)
    {
        var left = node.Rect.Position.X - node.Rect.SizeDelta.X * node.Rect.Pivot.X;
        node.Rect.Pivot = node.Rect.Pivot with { X = 0 };
        node.Rect.Position = node.Rect.Position with { X = left };
    }

    /// <summary>Moves the pivot to the right edge, so that the node grows to the left when its width changes.</summary>
    public static void GrowLeft(this Node node)
    {
        var right = node.Rect.Position.X + node.Rect.SizeDelta.X * (1 - node.Rect.Pivot.X);
        node.Rect.Pivot = node.Rect.Pivot with { X = 1 };
        node.Rect.Position = node.Rect.Position with { X = right };
    }
}
