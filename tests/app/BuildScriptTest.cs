/*
 * Runs the real build script in a temporary folder, with a Bash function in place of the dotnet
 * command, to check that leftovers of a failed build are removed before the next one.
 */
using System.Diagnostics;
using Gridora.Tests.Server;

namespace Gridora.Tests.App;

public class BuildScriptTest
{
    /// <summary>Replaces the SDK. The first build fails after it has written a file, as on a full disk; the next one writes nothing.</summary>
    const string Dotnet = """
        () {
            [[ ! -e app/obj ]] || return 0
            mkdir app/obj
            touch -d "1 second" app/obj/half-written
            return 1
        }
        """;

    [Fact]
    public void Files_of_an_interrupted_build_are_deleted_before_the_next_one()
    {
        using var folder = new TestFolder();
        foreach (var name in new[] { "scripts", "engine", "protocol", "game", "server", "app", "bench" })
            Directory.CreateDirectory(Path.Combine(folder.Path, name));
        foreach (var name in new[] { "Directory.Build.props", "global.json", ".editorconfig" })
            File.WriteAllText(Path.Combine(folder.Path, name), "");
        // The script is started directly, so it must stay executable; File.Copy keeps the mode on
        // Unix.
        File.Copy(Path.Combine(AppContext.BaseDirectory, "../../../../scripts/build"), Path.Combine(folder.Path, "scripts/build"));

        // The function fails only while app/obj is missing. The second build therefore succeeds
        // only if the script empties that folder without deleting it, which GetFiles below also
        // needs.
        Assert.Equal(1, Build(folder));
        Assert.Equal(0, Build(folder));

        Assert.Empty(Directory.GetFiles(Path.Combine(folder.Path, "app/obj")));
    }

    static int Build(TestFolder folder)
    {
        var start = new ProcessStartInfo(Path.Combine(folder.Path, "scripts/build"), "app") { RedirectStandardOutput = true, RedirectStandardError = true };
        // Bash defines functions from such variables.
        start.Environment["BASH_FUNC_dotnet%%"] = Dotnet;
        using var build = Process.Start(start)!;
        build.WaitForExit();
        return build.ExitCode;
    }
}
