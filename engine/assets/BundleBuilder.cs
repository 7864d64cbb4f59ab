using System.IO.Compression;
using System.Text;

namespace Gridora.Engine;

/// <summary>Builds a category of bundles. The output is deterministic, so unchanged content keeps its hash.</summary>
public sealed class BundleBuilder
{
    readonly SortedDictionary<string, BundleContent> bundles = new(StringComparer.Ordinal);

    /// <summary>The bundle of that name, which is created on first use.</summary>
    public BundleContent this[string name] => bundles.TryGetValue(name, out var bundle) ? bundle : bundles[name] = new BundleContent();

    /// <summary>
    /// Writes the bundles, a text manifest for each, and last a bundle named after the folder that holds the overall manifest.
    /// </summary>
    /// <exception cref="IOException">A file can't be written.</exception>
    public void Write(string folder)
    {
        var manifest = new BundleManifest();
        foreach (var (name, content) in bundles)
        {
            var bundle = Zip(content);
            var entry = manifest.Bundles[name] = new BundleManifest.Entry(BundleHash.Of(bundle), [.. content.Dependencies]);
            WriteFile(name, bundle);
            WriteFile(name + ".manifest", Encoding.UTF8.GetBytes(Describe(name, entry)));
        }

        var container = new BundleContent();
        container.AddSettings(BundleManifest.AssetName, manifest);
        WriteFile(Path.GetFileName(Path.GetFullPath(folder)), Zip(container));

        void WriteFile(string name, byte[] bytes)
        {
            if (SafePath.Join(folder, name) is not { } path || !Files.Write(path, bytes))
                throw new IOException($"{name} can't be written to {folder}");
        }
    }

    static byte[] Zip(BundleContent content)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
            foreach (var (path, bytes) in content.Files)
            {
                var isCompressed = path.EndsWith(".png", StringComparison.Ordinal);
                var entry = zip.CreateEntry(path, isCompressed ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(bytes);
            }

        return memory.ToArray();
    }

    static string Describe(string name, BundleManifest.Entry entry) =>
        $"""
        Bundle: {name}
        Hashes:
          AssetFileHash:
            Version: 1
            Hash: {entry.Hash}
        Dependencies:
        {string.Join('\n', entry.Dependencies.Select(n => "- " + n))}

        """.ReplaceLineEndings("\n");
}
