using System.Security.Cryptography;

namespace Gridora.Engine;

/// <summary>The hash of a bundle file: 128 bits, as 32 hexadecimal digits.</summary>
public static class BundleHash
{
    public static string Of(ReadOnlySpan<byte> bundle) => Convert.ToHexStringLower(SHA256.HashData(bundle).AsSpan(0, 16));

    public static bool Matches(ReadOnlySpan<byte> bundle, string? hash) => Of(bundle).Equals(hash, StringComparison.OrdinalIgnoreCase);

    /// <summary>A hash of only zeros is invalid.</summary>
    public static bool IsValid(string? hash) => hash is { Length: 32 } && hash.All(char.IsAsciiHexDigit) && hash.Any(digit => digit != '0');
}
