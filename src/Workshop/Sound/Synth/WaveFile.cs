namespace Foothold.Workshop.Sound.Synth;

/// <summary>
/// Writes a sound at four bits a sample: each nibble says how far to move from the sample before, in steps
/// that grow and shrink with the sound. Sharp knocks and rings would turn rough, so they stay at sixteen bits.
/// Either way the file is an ordinary WAV that players open by themselves.
/// </summary>
public static class WaveFile
{
    /// <summary>Samples in one block; each block starts afresh.</summary>
    public const int Block = 1017;

    /// <summary>How many times stronger than the error of packing a sound must be.</summary>
    const double Clean = 160;

    static readonly int[] Steps = BuildSteps();
    static readonly int[] Moves = [-1, -1, -1, -1, 2, 4, 6, 8];

    public static void Write(string path, Stereo sound)
    {
        var channels = sound.InTheMiddle ? [sound.Left] : new[] { sound.Left, sound.Right };
        var blocks = (sound.Length + Block - 1) / Block;
        var packed = channels.AsParallel().AsOrdered().Select(channel => Pack(channel, blocks)).ToList();
        using var file = new BinaryWriter(File.Create(path));
        if (packed.Contains(null))
        {
            Header(file, 1, channels.Length, 2 * channels.Length, 1, 16, sound.Length);
            for (var i = 0; i < sound.Length; i++)
                foreach (var channel in channels) file.Write((short)Sample(channel, i));
            return;
        }
        var size = 4 + (Block - 1) / 2;
        Header(file, 0x11, channels.Length, size * channels.Length, Block, 4, blocks);
        for (var at = 0; at < blocks * size; at += size)
            for (var word = 0; word < size; word += 4)
                foreach (var channel in packed) file.Write(channel!, at + word, 4);
    }

    static void Header(BinaryWriter file, int format, int channels, int unit, int unitSamples, int bits, int units)
    {
        var extra = format == 1 ? 0 : 4;
        file.Write("RIFF"u8);
        file.Write(36 + extra + units * unit);
        file.Write("WAVEfmt "u8);
        file.Write(16 + extra);
        file.Write((short)format);
        file.Write((short)channels);
        file.Write(Wave.Rate);
        file.Write((int)((long)Wave.Rate * unit / unitSamples));
        file.Write((short)unit);
        file.Write((short)bits);
        if (extra > 0)
        {
            file.Write((short)2);
            file.Write((short)unitSamples);
        }
        file.Write("data"u8);
        file.Write(units * unit);
    }

    /// <summary>The packed channel, or nothing when it would turn rough.</summary>
    static byte[]? Pack(Wave wave, int blocks)
    {
        var (index, error) = (0, 0.0);
        var bytes = new List<byte>();
        for (var block = 0; block < blocks; block++) bytes.AddRange(Pack(wave, block * Block, ref index, ref error));
        var power = wave.Samples.Sum(sample => (double)sample * sample) * 32767 * 32767;
        return error * Clean < power ? [.. bytes] : null;
    }

    /// <summary>Packs one block, starting with the step that suits it best.</summary>
    static byte[] Pack(Wave wave, int start, ref int index, ref double error)
    {
        var samples = new int[Block];
        for (var i = 0; i < Block; i++) samples[i] = Sample(wave, start + i);
        var leap = Enumerable.Range(1, 6).Max(i => Math.Abs(samples[i] - samples[i - 1]));
        var fit = Math.Max(0, Array.FindIndex(Steps, step => step * 2 > leap));
        var best = new[] { index, fit, Math.Max(0, fit - 8), Math.Min(88, fit + 6) }.Distinct()
            .Select(first => Pack(samples, first)).MinBy(way => way.Error);
        index = best.Index;
        error += best.Error;
        return best.Bytes;
    }

    static (byte[] Bytes, double Error, int Index) Pack(int[] samples, int index)
    {
        var bytes = new byte[4 + (Block - 1) / 2];
        var (value, error) = (samples[0], 0.0);
        BitConverter.TryWriteBytes(bytes, (short)value);
        bytes[2] = (byte)index;
        for (var i = 1; i < samples.Length; i++)
        {
            var step = Steps[index];
            var distance = samples[i] - value;
            var size = Math.Min(7, Math.Abs(distance) * 4 / step);
            var move = (step >> 3) + ((size & 4) > 0 ? step : 0) + ((size & 2) > 0 ? step >> 1 : 0) + ((size & 1) > 0 ? step >> 2 : 0);
            value = Math.Clamp(value + (distance < 0 ? -move : move), short.MinValue, short.MaxValue);
            index = Math.Clamp(index + Moves[size], 0, 88);
            error += (double)(samples[i] - value) * (samples[i] - value);
            var nibble = size | (distance < 0 ? 8 : 0);
            bytes[4 + (i - 1) / 2] |= (byte)(i % 2 == 1 ? nibble : nibble << 4);
        }
        return (bytes, error, index);
    }

    static int Sample(Wave wave, int at) =>
        at < wave.Length ? (int)Math.Clamp(wave.Samples[at] * 32767, short.MinValue, short.MaxValue) : 0;

    static int[] BuildSteps() =>
    [
        7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 19, 21, 23, 25, 28, 31, 34, 37, 41, 45, 50, 55, 60, 66, 73, 80, 88, 97,
        107, 118, 130, 143, 157, 173, 190, 209, 230, 253, 279, 307, 337, 371, 408, 449, 494, 544, 598, 658, 724, 796,
        876, 963, 1060, 1166, 1282, 1411, 1552, 1707, 1878, 2066, 2272, 2499, 2749, 3024, 3327, 3660, 4026, 4428,
        4871, 5358, 5894, 6484, 7132, 7845, 8630, 9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350,
        22385, 24623, 27086, 29794, 32767,
    ];
}
