namespace Foothold.Stage;

/// <summary>Adds up all tracks, one block at a time, for as many samples as the speakers request.</summary>
sealed class Mixer
{
    /// <summary>Samples per channel in a block: 8 ms, which is also the duration of volume fades.</summary>
    const int Pairs = 256;

    readonly List<Track> tracks = [];
    readonly float[] block = new float[2 * Pairs];
    readonly Limiter limiter = new(2 * Pairs);
    int takenSamples = 2 * Pairs;
    float volume = 1;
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
            if (takenSamples == block.Length)
                Mix();
            var part = block.AsSpan(takenSamples, Math.Min(pairs.Length, block.Length - takenSamples));
            part.CopyTo(pairs);
            pairs = pairs[part.Length..];
            takenSamples += part.Length;
        }
    }

    void Mix()
    {
        takenSamples = 0;
        Array.Clear(block);
        var to = isQuiet ? 0f : 1f;
        if (volume == 0 && to == 0)
            return;
        lock (tracks)
            for (var i = tracks.Count - 1; i >= 0; i--)
                if (!tracks[i].Add(block))
                    tracks.RemoveAt(i);
        limiter.Pass(block);
        if (volume == 1 && to == 1)
            return;
        var step = (to - volume) / block.Length;
        for (var i = 0; i < block.Length; i++)
        {
            volume += step;
            block[i] *= volume;
        }
        volume = to;
    }
}
