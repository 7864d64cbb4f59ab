using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Tests.Look;

/// <summary>
/// Draws all pieces of the kit side by side, for people to look at: the picture stands in the folder "sheets" beside the tests.
/// </summary>
public class SheetTests
{
    static readonly string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "sheets")).FullName;

    [Fact]
    public void The_gallery_shows_every_piece()
    {
        using var gallery = Gallery.Draw();
        gallery.Save(Path.Combine(folder, "gallery.png"));
        var shown = Gallery.Pieces().Select(piece => piece.Picture.GetType()).ToHashSet();
        var all = typeof(Palette).Assembly.GetTypes()
            .Where(type => type.Namespace == "Gridora.Ui.Look" && type.IsSubclassOf(typeof(Picture)) && !type.IsAbstract);
        Assert.Empty(all.Except(shown));
    }
}
