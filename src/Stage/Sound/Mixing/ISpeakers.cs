namespace Foothold.Stage;

/// <summary>An audio output. The code that opened it has to close it.</summary>
public interface ISpeakers : IDisposable
{
    /// <summary>
    /// From now on requests samples whenever it needs them, on its own thread: alternating left and right, from -1 to 1, at
    /// the recordings' sample rate.
    /// </summary>
    void Begin(Action<Span<float>> fill);
}
