using Foothold.Stage;
using Foothold.Workshop.Making;
using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Finish;

/// <summary>
/// Writes a sound to a file, at four bits per sample if that is good enough. Sharp knocks and ringing would sound rough, so
/// they keep sixteen. Either way it is a standard WAV file that any player can open.
/// </summary>
public static class Packer
{
    /// <summary>How many times stronger than the error of the compression a sound has to be.</summary>
    const double MinSignalToError = 160;

    public static byte[] Pack(Stereo sound)
    {
        var channels = sound.InTheMiddle ? [sound.Left] : new[] { sound.Left, sound.Right };
        var blocks = (sound.Length + Packing.Block - 1) / Packing.Block;
        var packed = ParallelWork.Do(channels, channel => Pack(channel, blocks));
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        if (packed.Contains(null))
        {
            WriteHeader(file, 1, channels.Length, 2 * channels.Length, 1, 16, sound.Length);
            for (var i = 0; i < sound.Length; i++)
                foreach (var channel in channels)
                    file.Write((short)Sample(channel, i));
            return bytes.ToArray();
        }
        WriteHeader(file, 0x11, channels.Length, Packing.BlockBytes * channels.Length, Packing.Block, 4, blocks);
        for (var at = 0; at < blocks * Packing.BlockBytes; at += 4)
            foreach (var channel in packed)
                file.Write(channel!, at, 4);
        return bytes.ToArray();
    }

    static void WriteHeader(BinaryWriter file, int format, int channels, int blockBytes, int blockSamples, int bits, int blocks)
    {
        var extra = format == 1 ? 0 : 4;
        file.Write("RIFF"u8);
        file.Write(36 + extra + blocks * blockBytes);
        file.Write("WAVEfmt "u8);
        file.Write(16 + extra);
        file.Write((short)format);
        file.Write((short)channels);
        file.Write(Wave.Rate);
        file.Write((int)((long)Wave.Rate * blockBytes / blockSamples));
        file.Write((short)blockBytes);
        file.Write((short)bits);
        if (extra > 0)
        {
            file.Write((short)2);
            file.Write((short)blockSamples);
        }
        file.Write("data"u8);
        file.Write(blocks * blockBytes);
    }

    /// <summary>The compressed channel, or null if it would sound rough.</summary>
    static byte[]? Pack(Wave wave, int blocks)
    {
        var index = 0;
        var error = 0.0;
        var bytes = new byte[blocks * Packing.BlockBytes];
        for (var block = 0; block < blocks; block++)
            Pack(wave, block * Packing.Block, ref index, ref error).CopyTo(bytes, block * Packing.BlockBytes);
        var power = wave.Samples.Sum(sample => (double)sample * sample) * short.MaxValue * short.MaxValue;
        return error * MinSignalToError < power ? bytes : null;
    }

    /// <summary>Packs one block, starting with the step that suits it best.</summary>
    static byte[] Pack(Wave wave, int start, ref int index, ref double error)
    {
        var samples = new int[Packing.Block];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = Sample(wave, start + i);
        var largestStep = Enumerable.Range(1, 6).Max(i => Math.Abs(samples[i] - samples[i - 1]));
        var fit = 0;
        var last = Packing.Steps.Length - 1;
        while (fit < last && Packing.Steps[fit] * 2 <= largestStep)
            fit++;
        var best = new[] { index, fit, Math.Max(0, fit - 8), Math.Min(last, fit + 6) }
            .Distinct()
            .Select(first => Pack(samples, first))
            .MinBy(attempt => attempt.Error);
        index = best.Index;
        error += best.Error;
        return best.Bytes;
    }

    static (byte[] Bytes, double Error, int Index) Pack(int[] samples, int index)
    {
        var bytes = new byte[Packing.BlockBytes];
        var value = samples[0];
        var error = 0.0;
        BitConverter.TryWriteBytes(bytes, (short)value);
        bytes[2] = (byte)index;
        for (var i = 1; i < samples.Length; i++)
        {
            var distance = samples[i] - value;
            var nibble = Math.Min(7, Math.Abs(distance) * 4 / Packing.Steps[index]) | (distance < 0 ? 8 : 0);
            value = Packing.Decode(value, ref index, nibble);
            error += (double)(samples[i] - value) * (samples[i] - value);
            bytes[4 + (i - 1) / 2] |= (byte)(i % 2 == 1 ? nibble : nibble << 4);
        }
        return (bytes, error, index);
    }

    static int Sample(Wave wave, int at) =>
        at < wave.Length ? (int)Math.Clamp(wave.Samples[at] * short.MaxValue, short.MinValue, short.MaxValue) : 0;
}
