/*
 * Builds the header's node tree and fills the fields of UIHeader with the widgets it creates.
 * Build lays out the bar and its column, attaches the two helper components to the root, and
 * registers a single variant under UIHeader.MainId, the id that EnableHeader looks for.
 * Experience, Energy, Helmets and Gold each place one part in the column and return the module
 * that the variant switches and sets up. Energy and Gold share Counter for their common look.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Services;
using Gridora.Shop;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Home;

sealed class UIHeaderLayout : ScreenLayout<UIHeader>
{
    public const float Height = 148;

    protected override void Build(Node root, UIHeader header)
    {
        var bar = root.Across(0, Height, "Bar");
        // Block taps from reaching what is behind the header.
        bar.Show(new HeaderGround()).TakesHits = true;
        // The root must already have a Group. HeaderAbovePopups turns off its hits while the
        // header is lifted above a popup.
        root.Add<HeaderAbovePopups>(lift => (lift.header, lift.group) = (header, root.Get<Group>()!));
        root.Add<HeaderCatchUp>(catchUp => catchUp.header = header);
        var column = bar.Column();
        // The clip moves the column while the player sits on the bar, so the rectangle that
        // HeaderAbovePopups reads from header.anim stays still during the animation.
        header.anim = bar.Add<ClipPlayer>(player => player.Clip = Clip.Of("header enters", 0.26f).Move("Column", new(0, Height), default, Ease.OutCubic));
        var avatar = column.PlayerPic(20, 22, 102, Palette.Yellow.Neutral);
        header.avatar = avatar.profileBtn!;
        UICareerNotification.Build(avatar.Node, 68, -10, 42);
        column.At(134, 14, 184, 120, "Profile").Add<UIRedirectToProfile>(redirect => redirect.button = redirect.Node.Clickable());
        // UIHeaderBase switches the blocker off in OnCreated, so the field must be set by then.
        var main = column.Add<UIHeaderBase>(made => (made.Id, made.inputBlocker) = (UIHeader.MainId, bar.Fill(name: "Input blocker")));
        main.inputBlocker.Add<NonDrawingGraphic>();
        // Enable switches the nodes in this list, and Refresh sets them up in this order. The news
        // button and the profile area are placed in the column without being listed, so they are
        // not switched with the variant.
        main.headerScripts = [avatar, Experience(column), Energy(column), Helmets(column), Gold(column)];
        header.news = UIHeaderNewsfeedButton.Build(column, 968, 30);
        header.headers = [main];
        root.Add<DependantModuleContainer>(container => container.target = header);
    }

    static UIModule Experience(Node column)
    {
        var part = column.At(134, 26, 196, 84, "Experience");
        var level = part.Label("", Styles.Heading.Sized(42), 3, 0, 84);
        level.genericReplacementValue = "[Level]";
        // From level 4 on, both numbers have four digits.
        var amount = part.Label("", Styles.Heading.Sized(32).AtRight(), 92, 8, 102, colour: Palette.QuietText).ShrinkingTo(18);
        var bar = part.Bar(ProgressBar.Experience, 0, 48, 196, 34, 5, Well.OnHeader);
        bar.update = bar.Node.Fill(name: "Ahead").Show(null);
        bar.update.Color = Palette.Chalk.Fade(0.5f);
        // First among its siblings, the paler fill is drawn behind the main one and shows only
        // where it is ahead.
        bar.update.Node.SetIndex(0);
        // AddQuantity plays this clip when experience arrives, so it must not also start when the
        // header is enabled.
        var pulse = bar.Node.Add<ClipPlayer>(player => (player.Clip, player.PlaysWhenEnabled) = (Motions.Received, false));
        return part.Add<UIHeaderExpBar>(module =>
        {
            (module.barScript, module.LevelTxt, module.AmountTxt) = (bar, level, amount);
            (module.animation, module.isFeedbackReceiver) = (pulse, true);
        });
    }

    static UIModule Energy(Node column)
    {
        var (part, icon, amount, more) = Counter(column, "energy", 352, 224);
        more.LinkToShop(UIShopPopup.EnergyTab, "Energy");
        return part.Add<UIHeaderEnergy>(module => (module.icon, module.QuantityTxt) = (icon, amount));
    }

    static UIModule Gold(Node column)
    {
        var (part, icon, amount, more) = Counter(column, "gold", 718, 224);
        more.LinkToShop(UIShopPopup.GoldTab, "Gems");
        column.OffersBadge(912, 18);
        return part.Add<UIHeaderHardCurrency>(module => (module.icon, module.QuantityTxt) = (icon, amount));
    }

    static UIModule Helmets(Node column)
    {
        var part = column.At(590, 27, 102, 94, "Helmets");
        var helmets = new List<Node>();
        for (var i = 0; i < 4; i++)
        {
            // Fills two rows of two: index 3 gives column 1 and row 1, so x 54 and y 46.
            var (x, y) = (i % 2 * 54, i / 2 * 46);
            part.Picture(new EmptyPlace("helmet"), x, y, 48);
            helmets.Add(part.Picture(Helmet.Own, x, y, 48, "Helmet").Node);
        }

        var button = part.Clickable();
        // x 641 is the middle of the part: 590 plus half of its width of 102.
        var balloon = column.Balloon(641, 136, above: false);
        return part.Add<UIHeaderHelmets>(module => (module.helmets, module.button, module.balloon) = (helmets, button, balloon));
    }

    static (Node Part, Image Icon, LocalizedRichText Amount, UIButtonWrapper More) Counter(Node column, string goods, float x, float width)
    {
        var part = column.Plate(new Well(36) { Colour = Well.OnHeader }, x, 36, width, 72, goods);
        var icon = part.Picture(new EnamelPin(goods), -14, -8, 88);
        // With a width of 224 the label runs from 70 to 158, which leaves 6 before the button at
        // 164.
        var amount = part.Label("", Styles.Heading.Sized(46).Centred(), 70, 12, width - 136).ShrinkingTo(20);
        // The offsets of the hit area below follow from this place. With a width of 224 the button
        // spans 164 to 216, so 164 more on the left and 8 on the right reach the counter's edges.
        var more = part.IconButton(ButtonKind.Ok, "plus", width - 60, 10, 52, 26, "More");
        more.look!.lip = 5;
        // Extend the button's hit area over the whole counter.
        more.Node.Fill(60 - width, -10, -8, -10, "Counter").Add<NonDrawingGraphic>();
        return (part, icon, amount, more);
    }
}
