using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Foothold.Stage;

/// <summary>A sound file in memory, compressed as on disk. It is decompressed block by block during playback.</summary>
public sealed class Recording
{
    public const int Rate = 32000;
    const int Plain = 1;
    const int Packed = 0x11;

    readonly ReadOnlyMemory<byte> data;
    readonly int channels;
    readonly bool isPacked;

    public Recording(byte[] file)
    {
        if (file.Length < 12 || !file.AsSpan(0, 4).SequenceEqual("RIFF"u8) || !file.AsSpan(8, 4).SequenceEqual("WAVE"u8))
            throw new InvalidDataException("This isn't a sound file.");
        var next = 12;
        while (next + 8 <= file.Length)
        {
            var name = file.AsSpan(next, 4);
            var size = Math.Clamp(Number(file, next + 4), 0, file.Length - next - 8);
            var part = file.AsMemory(next + 8, size);
            // Chunks start at even offsets
            next += 8 + size + (size & 1);
            if (name.SequenceEqual("data"u8))
                data = part;
            if (!name.SequenceEqual("fmt "u8) || size < 8)
                continue;
            var kind = Number(part.Span, 0);
            isPacked = (kind & 0xffff) == Packed;
            channels = kind >> 16;
            if ((!isPacked && (kind & 0xffff) != Plain) || channels is not (1 or 2) || Number(part.Span, 4) != Rate)
                throw new InvalidDataException("This kind of sound can't be played.");
        }
        if (channels == 0)
            throw new InvalidDataException("This sound file has no format header.");
        Length = isPacked ? data.Length / (Packing.BlockBytes * channels) * Packing.Block : data.Length / (2 * channels);
    }

    /// <summary>The number of samples per channel.</summary>
    public int Length { get; }

    /// <summary>
    /// Decompresses a block to alternating left and right samples from -1 to 1, and returns the number of pairs: none after
    /// the last block.
    /// </summary>
    public int Unpack(int block, Span<float> pairs)
    {
        var count = Math.Clamp(Length - block * Packing.Block, 0, Packing.Block);
        if (count == 0)
            return 0;
        if (isPacked)
            UnpackNibbles(data.Span.Slice(block * Packing.BlockBytes * channels, Packing.BlockBytes * channels), pairs);
        else
        {
            var samples = MemoryMarshal.Cast<byte, short>(data.Span)[(block * Packing.Block * channels)..];
            for (var i = 0; i < count; i++)
            {
                pairs[2 * i] = Level(samples[i * channels]);
                pairs[2 * i + 1] = Level(samples[i * channels + channels - 1]);
            }
        }
        return count;
    }

    void UnpackNibbles(ReadOnlySpan<byte> block, Span<float> pairs)
    {
        for (var channel = 0; channel < channels; channel++)
        {
            int sample = BinaryPrimitives.ReadInt16LittleEndian(block[(4 * channel)..]);
            int index = Math.Min(block[4 * channel + 2], Packing.Steps.Length - 1);
            pairs[channel] = Level(sample);
            // The channels alternate every four bytes; the first four of each are its header
            for (var i = 1; i < Packing.Block; i++)
            {
                var word = (i - 1) / 8;
                var nibble = (i - 1) % 8;
                var pair = block[4 * (channels * (word + 1) + channel) + nibble / 2];
                sample = Packing.Decode(sample, ref index, nibble % 2 == 0 ? pair & 15 : pair >> 4);
                pairs[2 * i + channel] = Level(sample);
            }
        }
        if (channels == 1)
            for (var i = 0; i < Packing.Block; i++)
                pairs[2 * i + 1] = pairs[2 * i];
    }

    static float Level(int sample) => sample / 32768f;

    static int Number(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes[at..]);
}
