/*
 * Lays out a row with a picture on the left, a heading, a line for stadium and bonus, a place
 * badge with a note, and a play button. Build first calls BuildGround, which other rows can use by
 * itself, and then adds the parts that change to the card's fields. ShowPlace later updates the
 * badge and its number together.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Home;

/// <summary>The card of a training event on the home page.</summary>
public sealed class TrainingCard : Component
{
    /// <summary>
    /// BuildGround makes the picture exactly this tall but does not size the row, so a row of
    /// another height would not match it.
    /// </summary>
    public const float Height = 204;

    static readonly Badge plainBadge = new(Palette.Grey.Lighter) { Ring = default };

    public LocalizedRichText title = null!;
    public Node live = null!;

    /// <summary>The player's current stadium in the event; <see cref="bonus"/> follows it with the multiplier.</summary>
    public LocalizedRichText stadium = null!;
    public LocalizedRichText bonus = null!;
    public Image placeBadge = null!;
    public LocalizedRichText place = null!;
    public LocalizedRichText note = null!;
    public UIButtonWrapper button = null!;

    public static TrainingCard Build(Node row)
    {
        BuildGround(row);
        return row.Add<TrainingCard>(card =>
        {
            var head = row.At(266, 20, 500, 64, "Heading");
            head.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (18, new(0, 0.5f)));
            card.title = head.Fill(name: "Title").Write("training_camp", Styles.Heading.Sized(56));
            // Tag returns the text, so its parent is kept here to show or hide the whole tag and
            // not only the words.
            card.live = head.Tag(Tag.Live, "match_live", 0, 0, Palette.InkOnOrange).Node.Parent!;
            var line = row.At(266, 88, 500, 46, "Line");
            line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new(0, 0.5f)));
            card.stadium = line.Fill(name: "Stadium").Write("training_stadium", Styles.Line.Sized(34), Palette.SecondText).Taking("$");
            // Widens the space before the icon: with the group's spacing on both sides it is 12 +
            // 2 + 12 = 26 instead of 12.
            line.At(0, 0, 2, 2, "Gap");
            line.Icon("experience", Palette.Green.Light, 0, 0, 32);
            card.bonus = line.Fill(name: "Bonus").Write("training_bonus", Styles.Line.Sized(34) with { Weight = 700 }, Palette.Green.Light).Taking("$");
            card.placeBadge = row.Picture(plainBadge, 266, 140, 46, 46, "Place");
            card.place = card.placeBadge.Node.Fill(name: "Text").Write("", Styles.Label.Sized(34).Centred() with { Tracking = 0 }, Palette.Ink);
            card.note = row.Label("", Styles.Line.Sized(34), 326, 145, 440).Taking("$");
            card.button = row.Button(ButtonKind.Chalk, "menu_play", 782, 46, 206, 104).CoversRow(row);
        });
    }

    /// <summary>The plate with the picture at its left end. The academy's rows have the same.</summary>
    public static void BuildGround(Node row)
    {
        row.Fill(name: "Ground").Show(Plate.Slab);
        // The mask spans the whole row while the picture covers only the left 236, so the picture
        // is rounded at its left corners and straight on the right.
        var round = row.Fill(name: "Picture");
        round.Add<Mask>().Corner = 32;
        round.Picture(YardWash.Training, 0, 0, 236, Height);
        row.Picture(new EnamelPin("training"), 41, 23, 154);
    }

    /// <summary>
    /// Ranks 2 and 3 have their own look, the rest up to 3 take the first-place look, and from 4 on
    /// the plain badge returns. Corners of 23 are half the badge's 46, which makes the plate a
    /// circle.
    /// </summary>
    public void ShowPlace(uint rank)
    {
        place.Text = $"{rank}";
        if (rank <= 3)
            placeBadge.Sprite = (rank switch { 2 => Rows.Second, 3 => Rows.Third, _ => Rows.First }) with { Corners = 23 };
        else
            placeBadge.Sprite = plainBadge;
    }
}
