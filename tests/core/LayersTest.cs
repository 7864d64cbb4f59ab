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
        var forbidden = typeof(Features).Assembly.GetTypes()
            .Select(type => type.Namespace?.Split('.') is ["Gridora", var name, ..] ? name : null)
            .OfType<string>()
            .Except(allowed.Split(' '));
        var mention = new Regex($@"\bGridora\.({string.Join('|', forbidden)})\b");
        var files = Directory.GetFiles(Path.Combine(GameFolder(), folder), "*.cs", SearchOption.AllDirectories);

        Assert.NotEmpty(files);
        Assert.Empty(files.SelectMany(file => mention.Matches(File.ReadAllText(file)).Select(found => $"{Path.GetFileName(file)}: {found}")));
    }

    static string GameFolder([CallerFilePath] string thisFile = "") => Path.Combine(Path.GetDirectoryName(thisFile)!, "..", "..", "game");
}
