namespace Foothold.Stage;

/// <summary>Something that makes sound audible. It is closed by whoever opened it.</summary>
public interface ISpeakers : IDisposable
{
    /// <summary>
    /// From now on asks for more whenever it needs it, on a thread of its own: left and right in turn, from -1 to 1, at the
    /// rate of recordings.
    /// </summary>
    void Begin(Action<Span<float>> fill);
}
