namespace Gridora.Engine;

/// <summary>Keeps the folders of bundle categories up to date with their sources. Thread-safe.</summary>
/// <param name="version">Identifies the code and files that the content is made from.</param>
public sealed class BundlePacker(IEnumerable<BundleSource> sources, string version)
{
    const string StampFile = "packed.txt";

    readonly Dictionary<string, Category> categories = sources.ToDictionary(source => $"{Device.Platform}_{source.Category}", source => new Category(source));

    /// <summary>Packs the category that the folder is named after, unless there is none or the folder holds its current edition.</summary>
    /// <exception cref="IOException">The folder can't be written.</exception>
    public void Pack(string folder, DateTimeOffset now)
    {
        if (!categories.TryGetValue(Path.GetFileName(folder), out var category))
            return;
        var stamp = $"{version} {category.Source.Edition(now)}";
        var stampFile = Path.Combine(folder, StampFile);
        lock (category)
        {
            if (Files.ReadText(stampFile) is { } packed && packed == Describe(folder, stamp))
                return;
            if (category.Filled?.Stamp != stamp)
            {
                var bundles = new BundleBuilder();
                category.Source.Fill(bundles, now);
                category.Filled = (stamp, bundles);
            }

            category.Filled.Value.Bundles.Write(folder);
            Files.WriteText(stampFile, Describe(folder, stamp));
        }
    }

    /// <summary>The hashes reveal files that were cut or damaged after they had been written.</summary>
    static string Describe(string folder, string stamp) => string.Join('\n',
        (Files.List(folder) ?? []).Where(file => Path.GetFileName(file) != StampFile).Order(StringComparer.Ordinal)
            .Select(file => $"{Path.GetFileName(file)} {BundleHash.Of(Files.Read(file))}").Prepend(stamp));

    sealed class Category(BundleSource source)
    {
        public BundleSource Source => source;

        /// <summary>Kept because drawing is slow, and tests start many servers in one process.</summary>
        public (string Stamp, BundleBuilder Bundles)? Filled { get; set; }
    }
}
