/*
 * Converts values to UTF-8 JSON bytes and back, and keeps them in the persistence service under a
 * key, a domain and the current user id. Saving and loading go through Serialize and Deserialize,
 * which share the options of PromoJson, so both directions follow the same rules.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Gridora.Core;

namespace Gridora.Promotions;

/// <summary>The engine's records in the current user's scope of the encrypted store, each as JSON.</summary>
public static class StorageUtils
{
    static string? UserId => PromoManager.PersistenceDelegate.UserId;

    /// <summary>
    /// The value is serialized before the store is called, so a value that JSON refuses leaves the
    /// existing record as it was.
    /// </summary>
    public static void SaveToDisk<T>(T value, string key, string domain) => PersistenceService.Set(key, Serialize(value), domain, userId: UserId);

    /// <exception cref="JsonException">The record is damaged.</exception>
    public static bool LoadFromDisk<T>(string key, string domain, [MaybeNullWhen(false)] out T value) =>
        Deserialize(PersistenceService.Get<byte[]>(key, domain, userId: UserId), out value);

    /// <summary>
    /// Looks only for stored bytes and does not parse them, so a record that exists can still fail
    /// to load.
    /// </summary>
    public static bool Exists(string key, string domain) => PersistenceService.Get<byte[]>(key, domain, userId: UserId) is not null;

    /// <summary>Writes all changes now. Otherwise a change is written within a second.</summary>
    public static void Flush() => (PersistenceService.Implementation as LocalPersistenceService)?.SyncPendingChanges();

    public static void DeleteFromDisk(string key, string domain) => PersistenceService.Delete(key, domain, userId: UserId);

    public static void DeleteDomainFromDisk(string domain) => PersistenceService.DeleteDomain(domain, userId: UserId);

    public static IReadOnlyCollection<string> GetDomains() => PersistenceService.GetDomains(userId: UserId);

    public static byte[] Serialize<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, PromoJson.Options);

    /// <exception cref="JsonException">The record is damaged.</exception>
    public static bool Deserialize<T>(byte[]? bytes, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        // A missing or empty record is an ordinary false, unlike a damaged one, which throws.
        if (bytes is not { Length: > 0 })
            return false;
        try
        {
            value = JsonSerializer.Deserialize<T>(bytes, PromoJson.Options);
            return value is not null;
        }
        catch (NotSupportedException e)
        {
            // The serializer reports an abstract Trigger without a kind this way. Converting it
            // lets callers handle all damage as JsonException.
            throw new JsonException("A trigger does not name its kind", e);
        }
    }
}
