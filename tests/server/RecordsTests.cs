using Gridora.Server;

namespace Gridora.Tests.Server;

public class RecordsTests
{
    [Fact]
    public void What_a_step_changed_is_there_after_opening_the_file_again()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        using (var records = new Records(path))
        {
            foreach (var id in new[] { "stays", "changes", "goes" }) records.Add(new Club { Id = id, Name = "first" });
            records.Keep();
            records.Get<Club>("changes").Name = "second";
            records.Remove<Club>("goes");
            records.Keep();
            records.Get<Club>("stays").Name = "never kept";
        }

        using var again = new Records(path);
        Assert.Equal(["second", "first"], again.All<Club>().OrderBy(club => club.Id).Select(club => club.Name));
    }

    [Fact]
    public void A_forgotten_step_leaves_nothing_behind()
    {
        using var folder = new TestFolder();
        using var records = new Records(Path.Combine(folder.Path, "records.db"));
        records.Add(new Club { Id = "old", Name = "first" });
        records.Add(new Club { Id = "removed" });
        records.Keep();

        records.Get<Club>("old").Name = "second";
        records.Remove<Club>("removed");
        records.Add(new Club { Id = "new" });
        records.Forget();
        records.Keep();

        Assert.Equal(["old", "removed"], records.All<Club>().Select(club => club.Id).Order());
        Assert.Equal("first", records.Get<Club>("old").Name);
    }

    [Fact]
    public void A_folder_belongs_to_one_server_at_a_time()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        using var first = new Records(path);

        Assert.Throws<IOException>(() => new Records(path));
    }

    [Fact]
    public void A_file_that_is_none_of_ours_is_refused_and_left_as_it_is()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        File.WriteAllText(path, new string('?', 5000));

        Assert.Throws<IOException>(() => new Records(path));
        Assert.Equal(new string('?', 5000), File.ReadAllText(path));
    }
}
