using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Service implementations that are installed together.</summary>
[Data]
public sealed class ServiceImplementationsContainer
{
    public List<object?> services = [];

    /// <summary>Installs them in list order, skipping objects that are not service implementations.</summary>
    public void RegisterServices()
    {
        foreach (var service in services.OfType<IServiceImplementation>())
            service.SetSelfAsImplementation();
    }
}

/// <summary>A shipped list of service implementations.</summary>
public sealed class ServicesRegistererAsset : Asset
{
    public ServiceImplementationsContainer services = new();

    public void RegisterServices() => services.RegisterServices();
}

/// <summary>A scene's list of service implementations.</summary>
public sealed class ServicesRegistererBehaviour : Component
{
    public bool registerOnStart;
    public ServiceImplementationsContainer services = new();

    public void RegisterServices() => services.RegisterServices();

    protected override void OnStarted()
    {
        if (registerOnStart)
            RegisterServices();
    }
}
