namespace Foothold.Stage;

/// <summary>An audio output. The code that opened it has to close it.</summary>
public interface ISpeakers : IDisposable
{
    /// <summary>
    /// Starts the output. From now on it requests samples whenever it needs them, on its own thread: alternating left and
    /// right, from -1 to 1, at the recordings' sample rate.
    /// </summary>
    void Begin(Action<Span<float>> fill);
}
