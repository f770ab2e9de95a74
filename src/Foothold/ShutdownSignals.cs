using System.Runtime.InteropServices;
using Foothold.Stage;

namespace Foothold;

/// <summary>Makes Ctrl+C and the system's termination request close the game normally.</summary>
sealed class ShutdownSignals(World world) : IDisposable
{
    readonly PosixSignalRegistration[] signals =
    [
        .. ((PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP]).Select(signal =>
            PosixSignalRegistration.Create(
                signal,
                heard =>
                {
                    heard.Cancel = true;
                    world.Quit();
                }
            )
        ),
    ];

    public void Dispose()
    {
        foreach (var signal in signals)
            signal.Dispose();
    }
}
