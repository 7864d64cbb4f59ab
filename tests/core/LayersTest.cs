/*
 * Enforces the layering of the game's source by searching it as text. Reflection lists the
 * namespaces and types a folder may not name, and a regular expression built from them is run over
 * its files. Comments and strings are searched as well.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Gridora.Start;

namespace Gridora.Tests.Core;

public class LayersTest
{
    [Theory]
    [InlineData("core", "Core")]
    [InlineData("connection", "Core Connection Config")]
    [InlineData("config", "Core Connection Config")]
    [InlineData("ui", "Core Connection Config Ui")]
    public void A_base_layer_names_no_feature_namespace(string folder, string allowed)
    {
        // Only the part after "Gridora" decides, so nested namespaces follow their parent.
        // Splitting at the backtick removes the arity from generic names.
        var forbidden = typeof(Features).Assembly.GetTypes()
            .Where(type => type.Namespace?.Split('.') is ["Gridora", var name, ..] && !allowed.Split(' ').Contains(name))
            .ToLookup(type => type.Namespace!["Gridora.".Length..], type => type.Name.Split('`')[0]);
        // Code in a namespace below Gridora can also write "Home.UIMainPage".
        var types = forbidden.Select(feature => $@"{Regex.Escape(feature.Key)}\.({string.Join('|', feature.Distinct().Select(Regex.Escape))})");
        var mention = new Regex($@"\bGridora\.({string.Join('|', forbidden.Select(feature => Regex.Escape(feature.Key)))})\b|(?<![.\w])({string.Join('|', types)})\b");
        var files = Directory.GetFiles(Path.Combine(GameFolder(), folder), "*.cs", SearchOption.AllDirectories);

        // Without this, a wrong folder would pass, because no files means no matches.
        Assert.NotEmpty(files);
        Assert.Empty(files.SelectMany(file => mention.Matches(File.ReadAllText(file)).Select(found => $"{Path.GetFileName(file)}: {found}")));
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the tests must run where the sources
    /// are.
    /// </summary>
    static string GameFolder([CallerFilePath] string thisFile = "") => Path.Combine(Path.GetDirectoryName(thisFile)!, "..", "..", "game");
}
