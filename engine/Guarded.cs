namespace Gridora.Engine;

/// <summary>Runs an action and logs any exception instead of letting it propagate.</summary>
static class Guarded
{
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
}
