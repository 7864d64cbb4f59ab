/*
 * Checks rules that the pictures in Gallery.Pieces must keep, by drawing them on a Sheet and
 * reading its pixels or the state of its canvas. They have to stay within their bounds and bleed,
 * be equal when built twice, and leave the canvas as they found it. Two further tests cover flags
 * with unusual country codes and avatars derived from a name.
 */
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Look;

public class PieceTests
{
    /// <summary>The highest alpha that a shadow may have outside its bounds without the clipping being visible.</summary>
    const byte invisibleAlpha = 6;

    /// <summary>The engine caches only the rectangle plus its bleed, so anything drawn beyond would be clipped.</summary>
    [Fact]
    public void Pictures_draw_within_their_bounds_and_bleed()
    {
        // Collected rather than asserted one by one, so that a failing run names each picture at
        // fault.
        var faults = new List<string>();
        foreach (var (picture, width, height) in Gallery.Pieces())
        {
            // Strays are found up to 240 units from the picture; anything farther out falls off
            // the sheet.
            const int margin = 240;
            using var sheet = new Sheet(width + margin * 2, height + margin * 2);
            sheet.Put(picture, margin, margin, width, height);
            var bleed = picture.Bleed;
            var bounds = new SKRect(margin - bleed.Left, margin - bleed.Top, margin + width + bleed.Right, margin + height + bleed.Bottom);
            if (Outside(sheet, bounds) is { } at)
                faults.Add($"{picture.GetType().Name} {width}x{height} at {at.X - margin}, {at.Y - margin}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Equal pictures share cached pixels. A member compared by reference, such as a list, would defeat the cache.</summary>
    [Fact]
    public void Pictures_with_the_same_parameters_are_equal()
    {
        var different = Gallery.Pieces().Zip(Gallery.Pieces())
            .Where(pair => pair.First.Picture != pair.Second.Picture || pair.First.Picture.GetHashCode() != pair.Second.Picture.GetHashCode())
            .Select(pair => pair.First.Picture);
        Assert.Empty(different);
    }

    [Fact]
    public void Pictures_restore_the_canvas_state()
    {
        using var sheet = new Sheet(10, 10);
        foreach (var (picture, width, height) in Gallery.Pieces())
        {
            var (depth, matrix) = (sheet.Canvas.SaveCount, sheet.Canvas.TotalMatrix);
            // Draws directly, since the Save and Restore in Sheet.Put would undo a stray
            // translation before it could be seen. The sheet can be tiny because only the state is
            // compared.
            picture.Draw(sheet.Canvas, new(width, height));
            Assert.True(sheet.Canvas.SaveCount == depth && sheet.Canvas.TotalMatrix == matrix, $"{picture} moved the canvas.");
        }
    }

    [Fact]
    public void A_country_code_cannot_be_used_as_a_file_path()
    {
        using var sheet = new Sheet(96, 36);
        sheet.Put(new Flag("../flags/ie"), 0, 0, 48, 36);
        sheet.Put(new Flag("zz"), 48, 0, 48, 36);
        using var pixels = sheet.Pixels();
        // Compares the middles of the two flags, which are 48 wide: 24 for the path and 48 + 24 =
        // 72 for the unknown code.
        Assert.Equal(pixels.GetPixel(72, 18), pixels.GetPixel(24, 18));
    }

    [Fact]
    public void Avatars_are_stable_per_player_and_varied()
    {
        var looks = Enumerable.Range(0, 200).Select(i => Avatar.For($"player-{i}")).ToArray();
        Assert.Equal(looks, Enumerable.Range(0, 200).Select(i => Avatar.For($"player-{i}")));
        Assert.True(looks.Distinct().Count() > 80);
    }

    /// <summary>
    /// Returns the first pixel, row by row, that is drawn beyond the bounds, or null. A pixel that
    /// the bounds cover in part counts as inside.
    /// </summary>
    static SKPointI? Outside(Sheet sheet, SKRect bounds)
    {
        using var pixels = sheet.Pixels();
        var bytes = pixels.GetPixelSpan();
        for (var y = 0; y < pixels.Height; y++)
        {
            var inside = y + 1 > bounds.Top && y < bounds.Bottom;
            for (var x = 0; x < pixels.Width; x++)
            {
                // Jumps over the inside of the row: with a right bound of 344.5 the scan goes on
                // at 345. A bleed above 240 would put that past the sheet, hence the width check
                // that follows.
                if (inside && x + 1 > bounds.Left && x < bounds.Right)
                    x = (int)MathF.Ceiling(bounds.Right);
                if (x < pixels.Width && bytes[y * pixels.RowBytes + x * 4 + 3] > invisibleAlpha)
                    return new(x, y);
            }
        }
        return null;
    }
}
