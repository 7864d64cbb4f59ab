/*
 * Forwards static calls to one replaceable store. Implementation is looked up anew on each call,
 * so a newly installed store serves the next one and callers need not keep a reference.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gridora.Core;

/// <summary>The active store of values by domain: the encrypted one, unless another is installed.</summary>
public static class PersistenceService
{
    /// <summary>Setting null restores the default implementation.</summary>
    [AllowNull]
    public static IPersistenceService Implementation
    {
        get => ServiceProvider<IPersistenceService, LocalPersistenceService>.Implementation;
        // AllowNull permits assigning null, although the getter's type is not nullable.
        set => ServiceProvider<IPersistenceService, LocalPersistenceService>.Implementation = value;
    }

    /// <summary>
    /// The defaults match those of IPersistenceService and should change together with them. With a
    /// key alone, LocalPersistenceService looks in "_/u_": the unnamed domain of the user scope
    /// without an id.
    /// </summary>
    public static T? Get<T>(
        string key, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null, T? defaultValue = default) =>
        Implementation.Get(key, domain, scope, userId, defaultValue);

    public static void Set<T>(
        string key, T? value, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null) =>
        Implementation.Set(key, value, domain, scope, userId);

    public static IReadOnlyCollection<string> GetDomains(PersistenceScope scope = PersistenceScope.User, string? userId = null) =>
        Implementation.GetDomains(scope, userId);

    public static void Delete(string key, string? domain = null, PersistenceScope scope = PersistenceScope.User, string? userId = null) =>
        Implementation.Delete(key, domain, scope, userId);

    /// <summary>
    /// The domain has no default, so a caller must name what is to be emptied.
    /// </summary>
    public static void DeleteDomain(string? domain, PersistenceScope scope = PersistenceScope.User, string? userId = null) =>
        Implementation.DeleteDomain(domain, scope, userId);
}
