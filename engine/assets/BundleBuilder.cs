using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Gridora.Engine;

/// <summary>
/// Builds a category of bundles. Each source folder becomes a bundle of the same name; its "dependencies.txt" lists the bundles it needs,
/// one per line. The output is deterministic.
/// </summary>
public static class BundleBuilder
{
    const string DependencyFile = "dependencies.txt";

    /// <summary>
    /// Writes the bundles, a text manifest for each, and a bundle named after the target folder that holds the overall manifest.
    /// </summary>
    public static void Build(string source, string target)
    {
        var manifest = new BundleManifest();
        foreach (var folder in Directory.GetDirectories(source).Order(StringComparer.Ordinal))
        {
            var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
                .ToDictionary(f => Path.GetRelativePath(folder, f).Replace('\\', '/'), File.ReadAllBytes);
            var needs = files.Remove(DependencyFile, out var lines)
                ? Encoding.UTF8.GetString(lines).Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                : [];
            var name = Path.GetFileName(folder);
            var bundle = Zip(files);
            var hash = Convert.ToHexStringLower(SHA256.HashData(bundle).AsSpan(0, 16));
            manifest.Bundles[name] = new BundleManifest.Entry(hash, needs);
            Write(name, bundle);
            Write(name + ".manifest", Encoding.UTF8.GetBytes(Describe(name, hash, needs)));
        }

        var json = manifest.ToJson();
        Write(Path.GetFileName(Path.GetFullPath(target)), Zip(new() { ["manifest.json"] = Encoding.UTF8.GetBytes(json) }));

        void Write(string name, byte[] bytes)
        {
            if (!Files.Write(Path.Combine(target, name), bytes))
                throw new IOException($"{name} can't be written to {target}");
        }
    }

    static byte[] Zip(Dictionary<string, byte[]> files)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
            foreach (var (path, bytes) in files.OrderBy(f => f.Key, StringComparer.Ordinal))
            {
                var entry = zip.CreateEntry(path);
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(bytes);
            }

        return memory.ToArray();
    }

    static string Describe(string name, string hash, string[] needs) =>
        $"""
        Bundle: {name}
        Hashes:
          AssetFileHash:
            Version: 1
            Hash: {hash}
        Dependencies:
        {string.Join('\n', needs.Select(n => "- " + n))}

        """.ReplaceLineEndings("\n");
}
