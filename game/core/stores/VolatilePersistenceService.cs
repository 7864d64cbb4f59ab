/*
 * Values live in a two-level map: the scope name and sanitized domain select an inner map, and the
 * key selects the value in it. The reads, writes and deletions find that inner map through KeyOf,
 * so a change to KeyOf moves them together. Both levels are concurrent dictionaries, and no lock
 * spans the two lookups.
 */
using System.Collections.Concurrent;

namespace Gridora.Core;

/// <summary>A domain store that keeps its values in memory, for one run. Thread-safe.</summary>
public sealed class VolatilePersistenceService : AbstractPersistenceService
{
    readonly ConcurrentDictionary<(string Scope, string Domain), ConcurrentDictionary<string, object>> domains = [];

    public override int DataVersion { get; set; } = -1;

    /// <summary>A value of another type is converted if a primitive type is requested.</summary>
    public override T? Get<T>(string key, string? domain, PersistenceScope scope, string? userId, T? defaultValue) where T : default
    {
        var value = domains.GetValueOrDefault(KeyOf(domain, scope, userId))?.GetValueOrDefault(key);
        if (value is T same)
            return same;
        // TryConvert returns false for null, so a missing key ends in the default here. A stored
        // int 5 read as long gives 5, while the same value read as string gives the default,
        // because string is not a primitive type.
        return typeof(T).IsPrimitive && Conversion.TryConvert(value, out T? converted) ? converted : defaultValue;
    }

    public override void Set<T>(string key, T? value, string? domain, PersistenceScope scope, string? userId) where T : default
    {
        // Null removes the key, so GetDomainKeys does not list it afterwards.
        if (value is null)
            Delete(key, domain, scope, userId);
        else
            domains.GetOrAdd(KeyOf(domain, scope, userId), _ => [])[key] = value;
    }

    public override void Delete(string key, string? domain, PersistenceScope scope, string? userId) =>
        domains.GetValueOrDefault(KeyOf(domain, scope, userId))?.TryRemove(key, out _);

    public override void DeleteDomain(string? domain, PersistenceScope scope, string? userId) => domains.TryRemove(KeyOf(domain, scope, userId), out _);

    /// <summary>Includes domains whose keys have all been deleted.</summary>
    public override IReadOnlyCollection<string> GetDomains(PersistenceScope scope, string? userId) =>
        [.. domains.Keys.Where(key => key.Scope == GetScopeName(scope, userId)).Select(key => key.Domain)];

    /// <summary>
    /// Copies the keys, so the result does not follow later changes. An unknown domain gives an
    /// empty collection.
    /// </summary>
    public override IReadOnlyCollection<string> GetDomainKeys(string? domain, PersistenceScope scope, string? userId) =>
        [.. domains.GetValueOrDefault(KeyOf(domain, scope, userId))?.Keys ?? []];

    public override IReadOnlyCollection<string> GetPersistedUserIds() => UserIdsOf(domains.Keys.Select(key => key.Scope));

    static (string, string) KeyOf(string? domain, PersistenceScope scope, string? userId) => (GetScopeName(scope, userId), GetSanitizedDomain(domain));
}
