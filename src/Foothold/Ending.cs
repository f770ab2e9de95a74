using System.Runtime.InteropServices;
using Foothold.Stage;

namespace Foothold;

/// <summary>Ctrl+C and the system's "please end" close the game as if it had closed itself.</summary>
sealed class Ending(World world) : IDisposable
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
