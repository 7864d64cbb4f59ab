using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Gridora.Engine;
using MessagePack;

namespace Gridora.Core;

/// <summary>
/// The file format of a domain: signature, version, salt and the encrypted map of values. The key is derived from the domain's
/// name, so this is obfuscation, not security. Do not store secrets here.
/// </summary>
static class DomainFile
{
    const ushort DataFormatVersion = 1;
    const int SaltOffset = 6;
    const int SaltSize = 16;
    const int KeySize = 16;

    static ReadOnlySpan<byte> Signature => [0x22, 0x02, 0x20, 0x19];

    internal static byte[] Write(byte[] values, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltSize);
        var version = new byte[2];
        BinaryPrimitives.WriteUInt16LittleEndian(version, DataFormatVersion);
        using var cipher = CreateCipher(password, salt, out var iv);
        return [.. Signature, .. version, .. salt, .. cipher.EncryptCbc(values, iv)];
    }

    /// <summary>Returns the values, or null if the file is corrupt.</summary>
    internal static Dictionary<string, byte[]>? Read(byte[] file, string password, MessagePackSerializerOptions options)
    {
        if (file.Length < SaltOffset + SaltSize || !file.AsSpan().StartsWith(Signature))
        {
            Log.Warning($"Failed to read format version from save file. ({password})");
            return null;
        }

        if (BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(Signature.Length)) != DataFormatVersion)
            Log.Error("Data version does not match current vxpersistence version!");
        try
        {
            using var cipher = CreateCipher(password, file[SaltOffset..(SaltOffset + SaltSize)], out var iv);
            return MessagePackSerializer.Deserialize<Dictionary<string, byte[]>>(cipher.DecryptCbc(file.AsSpan(SaltOffset + SaltSize), iv), options);
        }
        catch (Exception e) when (e is CryptographicException or MessagePackSerializationException)
        {
            Log.Warning($"Failed to decrypt {password}");
            return null;
        }
    }

    static Aes CreateCipher(string password, byte[] salt, out byte[] iv)
    {
        var derived = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, 1000, HashAlgorithmName.SHA1, 2 * KeySize);
        iv = derived[KeySize..];
        var cipher = Aes.Create();
        cipher.Key = derived[..KeySize];
        return cipher;
    }
}
