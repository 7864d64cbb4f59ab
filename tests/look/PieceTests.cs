using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Look;

public class PieceTests
{
    /// <summary>What a shadow may leave outside its room without anybody seeing where it is cut.</summary>
    const byte unseen = 6;

    /// <summary>The engine keeps pixels of the rectangle and the bleed: what is drawn beyond would be cut off.</summary>
    [Fact]
    public void Pieces_stay_within_their_room()
    {
        var faults = new List<string>();
        foreach (var (picture, width, height) in Gallery.Pieces())
        {
            const int margin = 240;
            using var sheet = new Sheet(width + margin * 2, height + margin * 2);
            sheet.Put(picture, margin, margin, width, height);
            var bleed = picture.Bleed;
            var room = new SKRect(margin - bleed.Left, margin - bleed.Top, margin + width + bleed.Right, margin + height + bleed.Bottom);
            if (Outside(sheet, room) is { } at)
                faults.Add($"{picture.GetType().Name} {width}x{height} at {at.X - margin}, {at.Y - margin}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Equal pieces share their pixels: a list or an object of its own in one of them would draw it again and again.</summary>
    [Fact]
    public void Pieces_made_alike_are_one()
    {
        var different = Gallery.Pieces().Zip(Gallery.Pieces())
            .Where(pair => pair.First.Picture != pair.Second.Picture || pair.First.Picture.GetHashCode() != pair.Second.Picture.GetHashCode())
            .Select(pair => pair.First.Picture);
        Assert.Empty(different);
    }

    [Fact]
    public void Pieces_leave_the_canvas_as_it_was()
    {
        using var sheet = new Sheet(10, 10);
        foreach (var (picture, width, height) in Gallery.Pieces())
        {
            var (depth, matrix) = (sheet.Canvas.SaveCount, sheet.Canvas.TotalMatrix);
            picture.Draw(sheet.Canvas, new(width, height));
            Assert.True(sheet.Canvas.SaveCount == depth && sheet.Canvas.TotalMatrix == matrix, $"{picture} moved the canvas.");
        }
    }

    [Fact]
    public void A_country_is_never_a_path()
    {
        using var sheet = new Sheet(96, 36);
        sheet.Put(new Flag("../flags/ie"), 0, 0, 48, 36);
        sheet.Put(new Flag("zz"), 48, 0, 48, 36);
        using var pixels = sheet.Pixels();
        Assert.Equal(pixels.GetPixel(72, 18), pixels.GetPixel(24, 18));
    }

    [Fact]
    public void Players_keep_their_colours_and_differ()
    {
        var looks = Enumerable.Range(0, 200).Select(i => Avatar.For($"player-{i}")).ToArray();
        Assert.Equal(looks, Enumerable.Range(0, 200).Select(i => Avatar.For($"player-{i}")));
        Assert.True(looks.Distinct().Count() > 80);
    }

    static SKPointI? Outside(Sheet sheet, SKRect room)
    {
        using var pixels = sheet.Pixels();
        var bytes = pixels.GetPixelSpan();
        for (var y = 0; y < pixels.Height; y++)
        {
            var inside = y + 1 > room.Top && y < room.Bottom;
            for (var x = 0; x < pixels.Width; x++)
            {
                if (inside && x + 1 > room.Left && x < room.Right)
                    x = (int)MathF.Ceiling(room.Right);
                if (x < pixels.Width && bytes[y * pixels.RowBytes + x * 4 + 3] > unseen)
                    return new(x, y);
            }
        }
        return null;
    }
}
