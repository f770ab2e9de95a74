namespace Foothold.Stage;

/// <summary>
/// Audio at four bits per sample: each nibble says how far to move from the previous sample, in steps whose size adapts to the
/// sound. Blocks are independent, so that a loop can end at a block's end.
/// </summary>
public static class Packing
{
    /// <summary>Samples per block.</summary>
    public const int Block = 1017;

    /// <summary>Bytes per block and channel.</summary>
    public const int BlockBytes = 4 + (Block - 1) / 2;

    static readonly int[] indexSteps = [-1, -1, -1, -1, 2, 4, 6, 8];

    // csharpier-ignore
    public static ReadOnlySpan<int> Steps =>
        [
            7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 19, 21, 23, 25, 28, 31, 34, 37, 41, 45, 50, 55, 60, 66, 73, 80, 88, 97, 107,
            118, 130, 143, 157, 173, 190, 209, 230, 253, 279, 307, 337, 371, 408, 449, 494, 544, 598, 658, 724, 796, 876,
            963, 1060, 1166, 1282, 1411, 1552, 1707, 1878, 2066, 2272, 2499, 2749, 3024, 3327, 3660, 4026, 4428, 4871, 5358,
            5894, 6484, 7132, 7845, 8630, 9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086,
            29794, 32767,
        ];

    /// <summary>Decodes one nibble into the next sample, and updates the step index.</summary>
    public static int Decode(int sample, ref int index, int nibble)
    {
        var step = Steps[index];
        var size = nibble & 7;
        var move = (step >> 3) + ((size & 4) > 0 ? step : 0) + ((size & 2) > 0 ? step >> 1 : 0) + ((size & 1) > 0 ? step >> 2 : 0);
        index = Math.Clamp(index + indexSteps[size], 0, Steps.Length - 1);
        return Math.Clamp(sample + ((nibble & 8) > 0 ? -move : move), short.MinValue, short.MaxValue);
    }
}
