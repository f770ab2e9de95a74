namespace Foothold.Rules;

/// <summary>
/// The lines of a recording, exactly as they will be in its file. They are stored as bytes in blocks: that many strings would
/// slow down every garbage collection.
/// </summary>
public sealed class RecordTape
{
    const int BlockSize = 1 << 16;

    readonly List<byte[]> blocks = [];
    int used = BlockSize;
    byte[] buffer = [];

    /// <summary>The number of lines.</summary>
    public int Count { get; private set; }

    /// <param name="time">When it happened; overrides the time in the record.</param>
    public void Add(in DemoRecord record, float time) => Add(RecordLine.Write(record, time, ref buffer));

    public void Add(ReadOnlySpan<byte> line)
    {
        Count++;
        Put(JsonBinary.Text);
        var length = (uint)line.Length;
        for (; length > 0x7F; length >>= 7)
            Put((byte)(length | 0x80));
        Put((byte)length);
        while (line.Length > 0)
        {
            if (used == BlockSize)
                Grow();
            var part = Math.Min(line.Length, BlockSize - used);
            line[..part].CopyTo(blocks[^1].AsSpan(used));
            used += part;
            line = line[part..];
        }
    }

    public void CopyTo(BinaryWriter to)
    {
        for (var i = 0; i < blocks.Count; i++)
            to.Write(blocks[i], 0, i == blocks.Count - 1 ? used : BlockSize);
    }

    void Put(byte value)
    {
        if (used == BlockSize)
            Grow();
        blocks[^1][used++] = value;
    }

    void Grow()
    {
        blocks.Add(new byte[BlockSize]);
        used = 0;
    }
}
