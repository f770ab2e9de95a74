using System.Runtime.InteropServices;
using Foothold.Stage;

namespace Foothold;

/// <summary>Makes Ctrl+C, the end of the desktop session and a closed terminal end the game in an orderly way.</summary>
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
                    world.ShutDown();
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
