using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>
/// The texts that a player reads on each sample screen, in a file that is reviewed with every change. `./test texts` writes it again.
/// </summary>
static class ScreenTexts
{
    const string Indent = "    ";

    static readonly string file = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../ui/ScreenTexts.txt"));

    static readonly Lazy<Dictionary<string, string[]>> stored = new(() => Parse(File.ReadAllLines(file)));

    /// <summary>The stored texts of a sample, from top to bottom.</summary>
    public static string[] Of(ScreenSample sample) => stored.Value.GetValueOrDefault(sample.Name, []);

    /// <summary>What the sample shows now, except for the version line, which names this machine's processor. Lists hold rows beyond the window too.</summary>
    public static string[] Read(ScreenSample sample)
    {
        var screens = World.FindAll<UIObject>().FindAll(open => open.IsActive && open.GetType() == sample.Screen).Select(open => open.Node);
        return [.. (sample.Screen is null ? World.TopNodes : screens).SelectMany(NodeQuery.Texts).Select(InOneLine)
            .Where(text => text != "" && !text.StartsWith("Version ", StringComparison.Ordinal))];
    }

    /// <summary>Whether a time has a narrow space before "PM" depends on the version of the system's ICU library.</summary>
    static string InOneLine(string text) => text.ReplaceLineEndings(" ").Replace('\u202F', ' ').Trim();

    public static void Write()
    {
        var lines = new List<string>();
        foreach (var sample in ScreenSamples.All)
        {
            using var host = new HeadlessHost(before: CoreHooks.Register);
            UiHost.Start(host);
            Pictures.Show(host, sample);
            lines.Add(sample.Name);
            lines.AddRange(Read(sample).Select(text => Indent + text));
        }

        File.WriteAllLines(file, lines);
        Console.WriteLine($"{file}: {lines.Count} lines");
    }

    static Dictionary<string, string[]> Parse(string[] lines)
    {
        var texts = new Dictionary<string, string[]>();
        for (var i = 0; i < lines.Length;)
        {
            var own = lines[(i + 1)..].TakeWhile(line => line.StartsWith(Indent, StringComparison.Ordinal)).Select(line => line[Indent.Length..]).ToArray();
            texts[lines[i]] = own;
            i += own.Length + 1;
        }

        return texts;
    }
}
