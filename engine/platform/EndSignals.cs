using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>Turns SIGINT and SIGTERM into a callback, so that the game can save before it exits.</summary>
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration[] signals;

    /// <summary><paramref name="end"/> is called on a background thread.</summary>
    public EndSignals(Action end)
    {
        void OnSignal(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end();
        }

        signals = [PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal), PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal)];
    }

    public void Dispose()
    {
        foreach (var signal in signals)
            signal.Dispose();
    }
}
