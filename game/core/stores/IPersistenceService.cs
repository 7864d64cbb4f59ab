namespace Gridora.Core;

/// <summary>Whether values belong to the device or to a user.</summary>
public enum PersistenceScope
{
    Device,
    User,
}

/// <summary>A key-value store divided into domains. Each domain exists once for the device and once per user.</summary>
public interface IPersistenceService
{
    /// <summary>Returns the value, or the default if it is missing or of another type.</summary>
    T? Get<T>(string key, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null, T? defaultValue = default);

    /// <summary>Stores a value; null deletes the key.</summary>
    void Set<T>(string key, T? value, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null);

    IReadOnlyCollection<string> GetDomains(PersistenceScope scope = PersistenceScope.User, string? userId = null);

    void Delete(string key, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null);

    void DeleteDomain(string? domain, PersistenceScope scope = PersistenceScope.User, string? userId = null);
}
