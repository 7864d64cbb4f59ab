using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Tests.Look;

/// <summary>Draws all picture types side by side for visual review, into the folder "sheets" next to the test assembly.</summary>
public class SheetTests
{
    static readonly string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "sheets")).FullName;

    [Fact]
    public void The_gallery_shows_every_picture_type()
    {
        using var gallery = Gallery.Draw();
        gallery.Save(Path.Combine(folder, "gallery.png"));
        var shown = Gallery.Pieces().Select(piece => piece.Picture.GetType()).ToHashSet();
        var all = typeof(Palette).Assembly.GetTypes()
            .Where(type => type.Namespace == "Gridora.Ui.Look" && type.IsSubclassOf(typeof(Picture)) && !type.IsAbstract);
        Assert.Empty(all.Except(shown));
    }
}
