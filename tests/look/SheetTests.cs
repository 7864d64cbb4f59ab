using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Tests.Look;

/// <summary>
/// Draws whole pages out of the kit, for people to look at: the pictures stand in the folder "sheets" beside the tests.
/// </summary>
public class SheetTests
{
    static readonly string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "sheets")).FullName;

    public static TheoryData<string> Pages => ["home", "play-screen"];

    [Theory, MemberData(nameof(Pages))]
    public void A_page_is_covered_from_edge_to_edge(string page)
    {
        using var sheet = new Sheet();
        if (page == "home")
            HomeSheet.Draw(sheet);
        else
            PlaySheet.Draw(sheet);
        sheet.Save(Path.Combine(folder, page + ".png"));
        using var pixels = sheet.Pixels();
        var bytes = pixels.Bytes;
        Assert.True(Enumerable.Range(0, bytes.Length / 4).All(i => bytes[i * 4 + 3] == 255));
    }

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
