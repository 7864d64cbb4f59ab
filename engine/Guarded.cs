namespace Gridora.Engine;

/// <summary>Runs a call whose failure must not end anything else.</summary>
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
