/*
 * Loads or creates the collector's key pair and checks requests against it. ReadOrCreate returns
 * the pair in the file if both keys are non-empty, and otherwise writes a new one. Accepts then
 * compares the sent API key and checksum with the expected values.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Gridora.Server;

/// <summary>The key pair that clients sign their analytics events with. It is generated per world, into a file that the game reads.</summary>
public sealed record CollectorKeys(string ApiKey, string HmacKey)
{
    public static string FileIn(string dataFolder) => Path.Combine(dataFolder, "collector-keys.json");

    /// <summary>Replaces a missing or damaged file.</summary>
    internal static CollectorKeys ReadOrCreate(string dataFolder)
    {
        var file = FileIn(dataFolder);
        try
        {
            if (JsonSerializer.Deserialize<CollectorKeys>(File.ReadAllText(file), JsonSerializerOptions.Web) is { ApiKey.Length: > 0, HmacKey.Length: > 0 } known)
                return known;
        }
        catch (Exception error) when (error is FileNotFoundException or JsonException)
        {
        }

        // A new pair makes signatures with the old one fail, so clients must read the file again.
        var keys = new CollectorKeys(RandomNumberGenerator.GetHexString(32, lowercase: true), RandomNumberGenerator.GetHexString(64, lowercase: true));
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        // Setting UnixCreateMode throws on Windows.
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var stream = new FileStream(file, options);
        JsonSerializer.Serialize(stream, keys, JsonSerializerOptions.Web);
        return keys;
    }

    /// <summary>
    /// The checksum is the Base64 text of an HMAC-SHA1 over the exact body bytes, 28 characters
    /// long. HmacKey is used as text, not decoded from hex. The single &amp; evaluates both
    /// comparisons even if the first fails.
    /// </summary>
    internal bool Accepts(string apiKey, string checksum, byte[] body) =>
        AreEqual(apiKey, ApiKey) & AreEqual(checksum, Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(HmacKey), body)));

    static bool AreEqual(string a, string b) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(a), Encoding.UTF8.GetBytes(b));
}
