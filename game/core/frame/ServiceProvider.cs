using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>A service implementation that is notified when it becomes active and when it is replaced.</summary>
public interface IServiceImplementation
{
    void SetSelfAsImplementation();

    void OnSetAsImplementation(object? previousImplementation);

    void OnRemovedAsImplementation();
}

/// <summary>Holds the active implementation of a service; null until one is set.</summary>
public static class ServiceImplementationHolder<TService> where TService : class
{
    static TService? implementation;

    static ServiceImplementationHolder() => Statics.OnReset(() => implementation = null);

    public static TService? Implementation
    {
        get => implementation;
        set
        {
            if (value is null || value == implementation)
                return;
            var previous = implementation;
            implementation = value;
            (previous as IServiceImplementation)?.OnRemovedAsImplementation();
            (value as IServiceImplementation)?.OnSetAsImplementation(previous);
        }
    }
}

/// <summary>A service that always has an implementation: unless another one is installed, the default one.</summary>
public static class ServiceProvider<TService, TDefault>
    where TService : class
    where TDefault : class, TService, new()
{
    static TDefault? defaultImplementation;

    static ServiceProvider() => Statics.OnReset(() => defaultImplementation = null);

    public static TDefault DefaultImplementation => defaultImplementation ??= new TDefault();

    /// <summary>Setting null installs the default implementation.</summary>
    [AllowNull]
    public static TService Implementation
    {
        get => ServiceImplementationHolder<TService>.Implementation ??= DefaultImplementation;
        set => ServiceImplementationHolder<TService>.Implementation = value ?? DefaultImplementation;
    }
}
