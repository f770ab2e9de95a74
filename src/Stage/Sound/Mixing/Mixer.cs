namespace Foothold.Stage;

/// <summary>Adds up all tracks, one block at a time, for as many samples as the speakers request.</summary>
sealed class Mixer
{
    /// <summary>Samples per channel in a block: 8 ms, which is also the duration of volume fades.</summary>
    const int Pairs = 256;

    readonly List<Track> tracks = [];
    readonly float[] block = new float[2 * Pairs];
    readonly Limiter limiter = new(2 * Pairs);
    int given = 2 * Pairs;
    float open = 1;
    volatile bool isQuiet;

    /// <summary>Whether the mixer is muted. All tracks are then paused.</summary>
    public bool IsQuiet
    {
        set => isQuiet = value;
    }

    public void Add(Track track)
    {
        lock (tracks)
            tracks.Add(track);
    }

    public void Fill(Span<float> pairs)
    {
        while (pairs.Length > 0)
        {
            if (given == block.Length)
                Mix();
            var part = block.AsSpan(given, Math.Min(pairs.Length, block.Length - given));
            part.CopyTo(pairs);
            pairs = pairs[part.Length..];
            given += part.Length;
        }
    }

    void Mix()
    {
        given = 0;
        Array.Clear(block);
        var to = isQuiet ? 0f : 1f;
        if (open == 0 && to == 0)
            return;
        lock (tracks)
            for (var i = tracks.Count - 1; i >= 0; i--)
                if (!tracks[i].Add(block))
                    tracks.RemoveAt(i);
        limiter.Pass(block);
        if (open == 1 && to == 1)
            return;
        var step = (to - open) / block.Length;
        for (var i = 0; i < block.Length; i++)
        {
            open += step;
            block[i] *= open;
        }
        open = to;
    }
}
