using System.Security.Cryptography;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// Stores secrets such as login tokens. They are encrypted in one file, next to a random key for this installation; only the current user
/// can read either. This protects against other users and careless copies, not against the user's own programs.
/// </summary>
public static class Secrets
{
    const int KeySize = 32;

    static Dictionary<string, string>? values;
    static bool changed;

    static Secrets() => Statics.OnReset(() =>
    {
        values = null;
        changed = false;
    });

    static string FilePath => Path.Combine(Files.Data, "secrets");

    static string KeyPath => Path.Combine(Files.Data, "secrets.key");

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

    static bool Save()
    {
        if (!changed)
            return true;
        if (ReadKey() is not { } key)
        {
            key = RandomNumberGenerator.GetBytes(KeySize);
            if (!Files.Write(KeyPath, key, ownerOnly: true))
                return false;
        }

        var plain = JsonSerializer.SerializeToUtf8Bytes(Values);
        var file = new byte[Sealed.Extra + plain.Length];
        var parts = new Sealed(file);
        RandomNumberGenerator.Fill(parts.Nonce);
        using var cipher = new AesGcm(key, parts.Tag.Length);
        cipher.Encrypt(parts.Nonce, plain, parts.Ciphertext, parts.Tag);
        changed = !Files.Write(FilePath, file, ownerOnly: true);
        return !changed;
    }

    static Dictionary<string, string> Load()
    {
        if (!File.Exists(FilePath))
            return [];
        try
        {
            if (ReadKey() is { } key && Files.Read(FilePath) is { Length: >= Sealed.Extra } file)
            {
                var parts = new Sealed(file);
                var plain = new byte[parts.Ciphertext.Length];
                using var cipher = new AesGcm(key, parts.Tag.Length);
                cipher.Decrypt(parts.Nonce, parts.Ciphertext, parts.Tag, plain);
                return JsonSerializer.Deserialize<Dictionary<string, string>>(plain)!;
            }
        }
        catch (CryptographicException)
        {
        }

        Files.SetAside(FilePath);
        return [];
    }

    static byte[]? ReadKey() => Files.Read(KeyPath) is { Length: KeySize } key ? key : null;

    /// <summary>The file layout: nonce, authentication tag, ciphertext.</summary>
    readonly ref struct Sealed(Span<byte> file)
    {
        internal const int Extra = 12 + 16;

        internal Span<byte> Nonce { get; } = file[..12];

        internal Span<byte> Tag { get; } = file[12..Extra];

        internal Span<byte> Ciphertext { get; } = file[Extra..];
    }
}
