namespace Foothold.Stage;

/// <summary>A recording being played. The game sets the levels, the speakers' thread does the rest.</summary>
sealed class Track(Recording recording, bool loops)
{
    readonly float[] pairs = new float[2 * Packing.Block];
    int block;
    int at;
    int end;
    float left;
    float right;
    volatile float nextLeft;
    volatile float nextRight;
    volatile bool isStopped;

    public void SetLevels(float toLeft, float toRight) => (nextLeft, nextRight) = (toLeft, toRight);

    public void Stop() => isStopped = true;

    /// <summary>
    /// Adds the track's next samples. Levels change gradually to avoid clicks. Returns false once the track is over.
    /// </summary>
    public bool Add(Span<float> sum)
    {
        var (toLeft, toRight) = isStopped ? (0, 0) : (nextLeft, nextRight);
        if (end == 0)
            (left, right) = (toLeft, toRight);
        var stepLeft = (toLeft - left) * 2 / sum.Length;
        var stepRight = (toRight - right) * 2 / sum.Length;
        for (var i = 0; i < sum.Length; i += 2, at += 2)
        {
            if (at == end && !ReadNextBlock())
                return false;
            left += stepLeft;
            right += stepRight;
            sum[i] += pairs[at] * left;
            sum[i + 1] += pairs[at + 1] * right;
        }
        (left, right) = (toLeft, toRight);
        return !isStopped;
    }

    bool ReadNextBlock()
    {
        if (loops && block * Packing.Block >= recording.Length)
            block = 0;
        at = 0;
        end = 2 * recording.Unpack(block++, pairs);
        return end > 0;
    }
}
