using System.Security.Cryptography;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// Stores secrets such as login tokens. They are encrypted in one file, next to a random key for this installation; only the current user
/// can read either. This protects against other users and careless copies, not against the user's own programs. Both files are kept twice,
/// and one that cannot be read is renamed, never overwritten.
/// </summary>
public static class Secrets
{
    const int KeySize = 32;

    static Dictionary<string, string>? values;
    static byte[]? key;
    static bool changed;

    static Secrets() => Statics.OnReset(() =>
    {
        values = null;
        key = null;
        changed = false;
    });

    /// <summary>
    /// Whether secrets are stored but no copy can be opened. The files stay untouched until a secret is stored, so the cause can be repaired.
    /// </summary>
    public static bool IsUnreadable => Values is not null && key is null && FilePaths.Any(File.Exists);

    static string[] FilePaths => CopiesOf("secrets");

    static string[] KeyPaths => CopiesOf("secrets.key");

    static Dictionary<string, string> Values => values ??= Load();

    /// <summary>The secret of that name, or null.</summary>
    public static string? Get(string name) => Values.GetValueOrDefault(name);

    /// <summary>Stores a secret. True if it was written to disk.</summary>
    public static bool Set(string name, string secret)
    {
        changed |= Get(name) != secret;
        Values[name] = secret;
        return Save();
    }

    /// <summary>Removes a secret. False if it is still on disk.</summary>
    public static bool Delete(string name)
    {
        changed |= Values.Remove(name);
        return Save();
    }

    /// <summary>Copies the encrypted secrets and their key into a backup folder. False if a file can't be written.</summary>
    public static bool CopyTo(string folder) =>
        FilePaths.Concat(KeyPaths).All(path => Files.Read(path) is not { } bytes || Files.Write(Path.Combine(folder, Path.GetFileName(path)), bytes, ownerOnly: true));

    static string[] CopiesOf(string name) => [Path.Combine(Files.Data, name), Path.Combine(Files.Data, name + ".copy")];

    static bool Save()
    {
        if (!changed)
            return true;
        key ??= CreateKey();
        if (key is null)
            return false;

        var plain = JsonSerializer.SerializeToUtf8Bytes(Values);
        var file = new byte[Sealed.Extra + plain.Length];
        var parts = new Sealed(file);
        RandomNumberGenerator.Fill(parts.Nonce);
        using var cipher = new AesGcm(key, parts.Tag.Length);
        cipher.Encrypt(parts.Nonce, plain, parts.Ciphertext, parts.Tag);
        changed = !Files.Write(FilePaths[0], file, ownerOnly: true);
        if (!changed)
            Files.Write(FilePaths[1], file, ownerOnly: true);
        return !changed;
    }

    /// <summary>Sets aside whatever files exist, and writes a new key. Null on failure.</summary>
    static byte[]? CreateKey()
    {
        var created = RandomNumberGenerator.GetBytes(KeySize);
        var isClear = FilePaths.Concat(KeyPaths).Where(File.Exists).All(Files.SetAside);
        return isClear && KeyPaths.All(path => Files.Write(path, created, ownerOnly: true)) ? created : null;
    }

    static Dictionary<string, string> Load()
    {
        var keys = KeyPaths.Select(Files.Read).OfType<byte[]>().Where(bytes => bytes.Length == KeySize).ToList();
        foreach (var file in FilePaths.Select(Files.Read).OfType<byte[]>())
            foreach (var candidate in keys)
                if (Decrypt(file, candidate) is { } stored)
                {
                    key = candidate;
                    Repair(KeyPaths, candidate, copy => copy.AsSpan().SequenceEqual(candidate));
                    Repair(FilePaths, file, copy => Decrypt(copy, candidate) is not null);
                    return stored;
                }

        if (FilePaths.Any(File.Exists))
            Log.Warning($"No copy of {FilePaths[0]} can be opened");
        else if (keys is [var only, ..])
        {
            key = only;
            Repair(KeyPaths, only, copy => copy.AsSpan().SequenceEqual(only));
        }

        return [];
    }

    /// <summary>Makes all copies equal to the good one. A copy that is intact, only older, is simply replaced.</summary>
    static void Repair(string[] paths, byte[] good, Func<byte[], bool> isIntact)
    {
        foreach (var path in paths)
        {
            var copy = Files.Read(path);
            if (!good.AsSpan().SequenceEqual(copy) && (!File.Exists(path) || (copy is not null && isIntact(copy)) || Files.SetAside(path)))
                Files.Write(path, good, ownerOnly: true);
        }
    }

    static Dictionary<string, string>? Decrypt(byte[] file, byte[] withKey)
    {
        if (file.Length < Sealed.Extra)
            return null;
        try
        {
            var parts = new Sealed(file);
            var plain = new byte[parts.Ciphertext.Length];
            using var cipher = new AesGcm(withKey, parts.Tag.Length);
            cipher.Decrypt(parts.Nonce, parts.Ciphertext, parts.Tag, plain);
            return JsonSerializer.Deserialize<Dictionary<string, string>>(plain);
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    /// <summary>The file layout: nonce, authentication tag, ciphertext.</summary>
    readonly ref struct Sealed(Span<byte> file)
    {
        internal const int Extra = 12 + 16;

        internal Span<byte> Nonce { get; } = file[..12];

        internal Span<byte> Tag { get; } = file[12..Extra];

        internal Span<byte> Ciphertext { get; } = file[Extra..];
    }
}
