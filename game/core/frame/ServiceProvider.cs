using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>An implementation of a service that is told when it begins and ceases to be the active one.</summary>
public interface IServiceImplementation
{
    void OnSetAsImplementation(object? previousImplementation);

    void OnRemovedAsImplementation();
}

/// <summary>The active implementation of a service; none until one is installed.</summary>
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

    /// <summary>Setting none installs the default one.</summary>
    [AllowNull]
    public static TService Implementation
    {
        get => ServiceImplementationHolder<TService>.Implementation ??= DefaultImplementation;
        set => ServiceImplementationHolder<TService>.Implementation = value ?? DefaultImplementation;
    }
}
