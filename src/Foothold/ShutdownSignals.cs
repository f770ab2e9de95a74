using System.Runtime.InteropServices;

namespace Foothold;

/// <summary>Makes Ctrl+C, the end of the desktop session and a closed terminal end the game in an orderly way.</summary>
sealed class ShutdownSignals(Action end) : IDisposable
{
    readonly PosixSignalRegistration[] signals =
    [
        .. ((PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP]).Select(signal =>
            PosixSignalRegistration.Create(
                signal,
                heard =>
                {
                    heard.Cancel = true;
                    end();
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
