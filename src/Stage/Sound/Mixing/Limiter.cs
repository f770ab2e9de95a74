namespace Foothold.Stage;

/// <summary>
/// Holds back peaks that would exceed full scale. It looks one block ahead, so the level is already down when a peak arrives,
/// and recovers gently.
/// </summary>
sealed class Limiter(int length)
{
    /// <summary>The maximum level of a sample. It is below 1, because the wave may be higher between two samples.</summary>
    const float MaxLevel = 0.85f;
    const float Recovery = 0.03f;

    readonly float[] waiting = new float[length];
    float level = 1;
    float waitingLevel = 1;

    /// <summary>Takes in a block and replaces it with the previous one.</summary>
    public void Pass(Span<float> block)
    {
        var peak = 0f;
        foreach (var sample in block)
            peak = MathF.Max(peak, MathF.Abs(sample));
        var next = peak > MaxLevel ? MaxLevel / peak : 1;
        var to = MathF.Min(MathF.Min(waitingLevel, next), level + (1 - level) * Recovery);
        var step = (to - level) / block.Length;
        for (var i = 0; i < block.Length; i++)
        {
            level += step;
            (block[i], waiting[i]) = (waiting[i] * level, block[i]);
        }
        level = to;
        waitingLevel = next;
    }
}
