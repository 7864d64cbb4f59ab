/*
 * Keeps the environment of each service in memory and writes each change to the shared preferences
 * too. While the manager is enabled, every load of the shared data sets all services back to Live,
 * so a choice made earlier does not outlast it.
 */
namespace Gridora.Core;

/// <summary>Whether each external service uses its live or its development environment. Every run starts with the live ones.</summary>
public sealed class ServicesEnvironments : BaseManager
{
    public enum Service
    {
        ADS,
        GDPR,
        Firebase,
    }

    public enum ServiceEnvironment
    {
        /// <summary>
        /// Must keep the value zero: GetEnvironment falls back to the enum's default for a service
        /// without an entry.
        /// </summary>
        Live,
        Development,
    }

    const string KeySuffix = "_ppk_env";

    readonly Dictionary<Service, ServiceEnvironment> environments = [];

    public bool IsForSureNotLive => false;

    public ServiceEnvironment GetEnvironment(Service service) => environments.GetValueOrDefault(service);

    public IReadOnlyDictionary<Service, ServiceEnvironment> GetAllServicesStatus() => environments;

    public void SetEnvironmentForService(Service service, ServiceEnvironment environment)
    {
        environments[service] = environment;
        // Setting ADS to Development stores "Development" under the key "ads_ppk_env", so renaming
        // an enum member changes what is stored.
        PlayerPrefWrapper.SaveSharedString(service.ToString().ToLowerInvariant() + KeySuffix, environment.ToString());
        PlayerPrefWrapper.SaveSharedData();
    }

    protected override void OnEnabled() => PlayerPrefWrapper.OnSharedDataLoaded += ResetToLive;

    protected override void OnDisabled() => PlayerPrefWrapper.OnSharedDataLoaded -= ResetToLive;

    void ResetToLive()
    {
        foreach (var service in Enum.GetValues<Service>())
            environments[service] = ServiceEnvironment.Live;
    }
}
