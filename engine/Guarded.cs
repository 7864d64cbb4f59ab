namespace Gridora.Engine;

/// <summary>Runs an action and logs any exception instead of letting it propagate.</summary>
public static class Guarded
{
    /// <summary>Raises an event. A subscriber that throws is logged, and the later subscribers are still called.</summary>
    public static void Raise<T>(Action<T>? subscribers, T argument)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers))
            try
            {
                subscriber(argument);
            }
            catch (Exception e)
            {
                Log.Error(e, Describe(subscriber));
            }
    }

    /// <inheritdoc cref="Raise{T}"/>
    public static void Raise(Action? subscribers)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers))
            try
            {
                subscriber();
            }
            catch (Exception e)
            {
                Log.Error(e, Describe(subscriber));
            }
    }

    internal static void Run(Action action, string what)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error(e, what);
        }
    }

    static string Describe(Delegate subscriber) => $"{subscriber.Method.DeclaringType}.{subscriber.Method.Name}";
}
