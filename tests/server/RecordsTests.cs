/*
 * Exercises Records, which keeps typed objects in an SQLite file: commit and rollback, sole use of
 * the file, damage, the classes it accepts, and file versions. Each test works on records.db in a
 * folder of its own. What was saved is checked through a second Records on the same path, and the
 * first must be disposed before that, because an open file is refused to others.
 */
using Gridora.Server;
using Microsoft.Data.Sqlite;
using Varnu.Teams;
using Record = Gridora.Server.Record;

namespace Gridora.Tests.Server;

public class RecordsTests
{
    [Fact]
    public void Committed_changes_are_there_after_opening_the_file_again()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        using (var records = new Records(path))
        {
            foreach (var id in new[] { "stays", "changes", "goes" })
                records.Add(new Club { Id = id, Name = "first" });
            records.Commit();
            // Objects from Get are changed in place; Commit finds the change without being told of
            // it.
            records.Get<Club>("changes").Name = "second";
            records.Remove<Club>("goes");
            records.Commit();
            // Leaving the block disposes the records without a commit, so this name must not reach
            // the file.
            records.Get<Club>("stays").Name = "never committed";
        }

        using var again = new Records(path);
        Assert.Equal(["second", "first"], again.All<Club>().OrderBy(club => club.Id).Select(club => club.Name));
    }

    [Fact]
    public void A_rollback_leaves_nothing_behind()
    {
        using var folder = new TestFolder();
        using var records = new Records(Path.Combine(folder.Path, "records.db"));
        records.Add(new Club { Id = "old", Name = "first" });
        records.Add(new Club { Id = "removed" });
        records.Commit();

        records.Get<Club>("old").Name = "second";
        records.Remove<Club>("removed");
        records.Add(new Club { Id = "new" });
        records.Rollback();
        // A commit after the rollback would write whatever change, removal or addition was still
        // pending.
        records.Commit();

        Assert.Equal(["old", "removed"], records.All<Club>().Select(club => club.Id).Order());
        Assert.Equal("first", records.Get<Club>("old").Name);
    }

    [Fact]
    public void A_folder_belongs_to_one_server_at_a_time()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        using var first = new Records(path);

        // Assert.Throws wants exactly this type, so a file in use must not be reported as a
        // damaged one.
        Assert.Throws<IOException>(() => new Records(path));
    }

    [Fact]
    public void A_file_that_is_none_of_ours_is_refused_and_left_as_it_is()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        File.WriteAllText(path, new string('?', 5000));

        Assert.Throws<DamagedWorldException>(() => new Records(path));
        Assert.Equal(new string('?', 5000), File.ReadAllText(path));
    }

    [Fact]
    public void A_changed_bit_or_character_is_noticed_or_changes_nothing()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        // Opens the file anew on each call, so the list comes from the bytes on disk and not from
        // objects in memory.
        List<string> Clubs()
        {
            using var records = new Records(path);
            return [.. records.All<Club>().Select(club => club.Id + club.Name)];
        }
        using (var records = new Records(path))
        {
            for (var i = 0; i < 60; i++)
                records.Add(new Club { Id = $"club{i}", Name = $"The {i} Herons" });
            records.Commit();
        }
        // The tuple is evaluated from left to right, so the bytes are copied before Clubs opens
        // the file. The fixed seed repeats the same damage in each run.
        var (saved, clubs, random, noticed) = (File.ReadAllBytes(path), Clubs(), new Random(5), 0);

        for (var i = 0; i < 200; i++)
        {
            var bytes = (byte[])saved.Clone();
            // Behind the file's header.
            ref var damaged = ref bytes[random.Next(100, bytes.Length)];
            // Even rounds flip one bit. Odd rounds write a printable character, which still looks
            // like text and may even equal the old one, so an unchanged result is allowed.
            damaged = i % 2 == 0 ? (byte)(damaged ^ (1 << random.Next(8))) : (byte)random.Next(' ', '~');
            File.WriteAllBytes(path, bytes);
            // Only two outcomes pass: the same clubs as before or a DamagedWorldException. Another
            // exception or a different list fails the test.
            try
            {
                Assert.Equal(clubs, Clubs());
            }
            catch (DamagedWorldException)
            {
                noticed++;
            }
        }
        // Without this the loop would also pass if no damage were ever noticed.
        Assert.NotEqual(0, noticed);
    }

    [Fact]
    public void Protobuf_messages_come_back_also_after_the_class_is_renamed()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        var message = new ChatMessageExt { Notification = new() { Join = new() { PlayerId = "newcomer" } } };
        using (var records = new Records(path))
        {
            records.Add(new Holder<List<ChatMessageExt>> { Id = "chat", Value = [message] });
            records.Commit();
            // Both classes are stored as "Holder", and one Records takes only one class for a
            // name. The rename therefore works only in the newly opened one below.
            Assert.Throws<NotSupportedException>(() => records.Find<RenamedHolder>("chat"));
        }

        using var again = new Records(path);
        Assert.Equal([message], again.Get<RenamedHolder>("chat").Value);
    }

    [Fact]
    public void State_that_would_be_lost_is_rejected_at_first_use()
    {
        using var folder = new TestFolder();
        using var records = new Records(Path.Combine(folder.Path, "records.db"));
        // No record "any" exists; the class itself is refused, before there is anything to lose.
        // The message must name the culprit.
        void Rejects<T>(string culprit) where T : Record =>
            Assert.Contains(culprit, Assert.Throws<NotSupportedException>(() => records.Find<T>("any")).Message);

        Rejects<Unnamed>("[StoredAs]");
        // The space after the name makes sure that the path ends there. Dictionaries and arrays
        // add nothing to it: the Count inside both is reported as Value.Count.
        Rejects<Holder<GetOnlyList>>("Value.Items ");
        Rejects<Holder<Dictionary<string, PrivateSetter[]>>>("Value.Count ");
        Rejects<Holder<(int, int)>>("Value.Item1 ");
        Rejects<Holder<List<object>>>("Object is neither");
        Rejects<Holder<UnboundConstructor>>("constructor");
    }

    [Fact]
    public void A_file_without_a_version_opens_and_one_from_a_newer_version_is_refused()
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "records.db");
        object? Sql(string text)
        {
            // Without pooling, disposing the connection really closes the file, so that Records
            // can open it next.
            using var file = new SqliteConnection($"Data Source={path};Pooling=false");
            file.Open();
            return new SqliteCommand(text, file).ExecuteScalar();
        }
        // This table has no checksum column and the file's user_version is still 0, SQLite's
        // default.
        Sql("""
            create table records (kind text, id text, body blob, primary key (kind, id)) without rowid;
            insert into records values ('Club', 'old', cast('{"Name":"Herons","Id":"old"}' as blob))
            """);

        using (var records = new Records(path))
            Assert.Equal("Herons", records.Get<Club>("old").Name);

        // The column exists by now because opening the file added it. The body is valid JSON, but
        // has a number where Name is text.
        Sql("""update records set checksum = null, body = cast('{"Name":7,"Id":"old"}' as blob)""");
        Assert.Throws<DamagedWorldException>(() => new Records(path));

        // Opening has also set a version, and one above it must be refused with an IOException,
        // not as damage.
        var version = (long)Sql("pragma user_version")!;
        Assert.NotEqual(0, version);
        Sql($"pragma user_version = {version + 1}");
        Assert.Contains("newer", Assert.Throws<IOException>(() => new Records(path)).Message);
    }

    [StoredAs("Holder")]
    sealed class Holder<T> : Record
    {
        public T? Value { get; set; }
    }

    [StoredAs("Holder")]
    sealed class RenamedHolder : Record
    {
        public List<ChatMessageExt> Value { get; set; } = [];
    }

    sealed class Unnamed : Record;

    sealed class GetOnlyList
    {
        public List<string> Items { get; } = [];
    }

    sealed class PrivateSetter
    {
        public int Count { get; private set; }
    }

    /// <summary>
    /// The parameter has no property of its name to be filled from: a half of 3 is kept only as a
    /// Count of 6.
    /// </summary>
    sealed class UnboundConstructor(int half)
    {
        public int Count { get; set; } = half * 2;
    }
}
