/*
 * Turns scopes, user ids and domains into the short names by which a store tells its data apart.
 * LocalPersistenceService joins them into a path, so domain "shop" of user "42" becomes
 * "shop/u42". Changing a prefix or placeholder here would therefore detach the values already
 * saved under the old names.
 */
namespace Gridora.Core;

/// <summary>Base class of the domain stores. It defines the names of scopes and domains.</summary>
public abstract class AbstractPersistenceService : IPersistenceService, IServiceImplementation
{
    const string DeviceScope = "d";
    const string UserScopePrefix = "u";

    /// <summary>A number for the caller's own migrations; -1 until it is set.</summary>
    public abstract int DataVersion { get; set; }

    /// <summary>
    /// The user id is ignored for the device scope, which is "d" whoever is logged in.
    /// </summary>
    public static string GetScopeName(PersistenceScope scope, string? userId) => scope == PersistenceScope.User ? GetUserScopeName(userId) : DeviceScope;

    /// <summary>
    /// User "42" gives "u42"; null and the empty string both give "u_", so values can be kept
    /// without a user id.
    /// </summary>
    public static string GetUserScopeName(string? userId) => UserScopePrefix + (string.IsNullOrEmpty(userId) ? "_" : userId);

    /// <summary>Null for the device scope.</summary>
    public static string? GetUserIdFromScopeName(string scopeName) =>
        scopeName.StartsWith(UserScopePrefix, StringComparison.Ordinal) ? scopeName[UserScopePrefix.Length..] : null;

    /// <summary>
    /// Null, the empty string and "_" itself all lead to the same domain.
    /// </summary>
    public static string GetSanitizedDomain(string? domain) => string.IsNullOrEmpty(domain) ? "_" : domain;

    public abstract T? Get<T>(string key, string? domain, PersistenceScope scope, string? userId, T? defaultValue);

    public abstract void Set<T>(string key, T? value, string? domain, PersistenceScope scope, string? userId);

    public abstract void Delete(string key, string? domain, PersistenceScope scope, string? userId);

    public abstract void DeleteDomain(string? domain, PersistenceScope scope, string? userId);

    public abstract IReadOnlyCollection<string> GetDomains(PersistenceScope scope, string? userId);

    public abstract IReadOnlyCollection<string> GetDomainKeys(string? domain, PersistenceScope scope, string? userId);

    /// <summary>The users that have values here.</summary>
    public abstract IReadOnlyCollection<string> GetPersistedUserIds();

    /// <summary>
    /// Goes through the static setter, so later calls to PersistenceService reach this store.
    /// </summary>
    public void SetSelfAsImplementation() => PersistenceService.Implementation = this;

    public virtual void OnSetAsImplementation(object? previousImplementation) { }

    public virtual void OnRemovedAsImplementation() { }

    /// <summary>
    /// The device scope maps to null, which OfType drops, and a bare "u" to an empty id, which
    /// Where drops. Distinct is needed because a user's scope name recurs in each domain: "d",
    /// "u42", "u42" give just "42".
    /// </summary>
    protected static IReadOnlyCollection<string> UserIdsOf(IEnumerable<string> scopeNames) =>
        [.. scopeNames.Select(GetUserIdFromScopeName).OfType<string>().Where(id => id.Length > 0).Distinct()];
}
