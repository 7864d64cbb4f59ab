namespace Gridora.Core;

/// <summary>Whose values they are.</summary>
public enum PersistenceScope
{
    Device,
    User,
}

/// <summary>Values by key, in domains; each domain exists once for the device and once for every user.</summary>
public interface IPersistenceService
{
    /// <summary>The value; the default when there is none or it is of another kind.</summary>
    T? Get<T>(string key, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null, T? defaultValue = default);

    /// <summary>Keeps a value; null deletes the key.</summary>
    void Set<T>(string key, T? value, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null);

    IReadOnlyCollection<string> GetDomains(PersistenceScope scope = PersistenceScope.User, string? userId = null);

    void Delete(string key, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null);

    void DeleteDomain(string? domain, PersistenceScope scope = PersistenceScope.User, string? userId = null);
}
