using ICSharpCode.SharpZipLib;
using ICSharpCode.SharpZipLib.BZip2;

namespace Foothold.Rules;

/// <summary>
/// The file of a recorded battle: its lines and its head as one packed
/// tree. Packing takes a while, so any thread may do it.
/// </summary>
public static class ReplayFile
{
    // Bytes. The longest battles of the largest armies take a tenth of this
    public const int LargestPacked = 8 << 20;
    public const int Largest = 32 << 20;

    const string Lines = "record";
    const string Head = "basedata";
    const int LargestHead = 1 << 16;
    const int BlockSize = 9;

    public static byte[] Pack(RecordTape tape, string head)
    {
        using var packed = new MemoryStream();
        using (var to = new BinaryWriter(new BZip2OutputStream(packed, BlockSize)))
        {
            to.Write(JsonBinary.Object);
            to.Write(2);
            to.Write(Lines);
            to.Write(JsonBinary.Array);
            to.Write(tape.Count);
            tape.CopyTo(to);
            to.Write(Head);
            JsonBinary.Write(head, to);
        }
        return packed.ToArray();
    }

    /// <summary>Bytes that are no recorded battle give an InvalidDataException.</summary>
    public static (Json Head, List<DemoRecord> Records) Unpack(byte[] packed)
    {
        if (packed.Length > LargestPacked)
            throw new InvalidDataException("A recorded battle is too large");
        var root = JsonBinary.Read(Unzip(packed));
        if (
            !root[Lines].IsArray
            || root[Head].Text is not { Length: > 0 and < LargestHead } text
            || Json.TryParse(text) is not { IsObject: true } head
        )
            throw new InvalidDataException("A recorded battle has no lines or no head");
        var records = new List<DemoRecord>(root[Lines].Count);
        foreach (var line in root[Lines])
            records.Add(RecordLine.Read(line.Text));
        return (head, records);
    }

    static MemoryStream Unzip(byte[] packed)
    {
        var plain = new MemoryStream();
        try
        {
            using var from = new BZip2InputStream(new MemoryStream(packed));
            var part = new byte[1 << 16];
            for (int length; (length = from.Read(part)) > 0; )
            {
                if (plain.Length + length > Largest)
                    throw new InvalidDataException("A recorded battle is too large when it is unpacked");
                plain.Write(part, 0, length);
            }
        }
        // Damaged blocks lead the unpacker anywhere
        catch (Exception e) when (e is SharpZipBaseException or IOException or IndexOutOfRangeException)
        {
            throw new InvalidDataException("A recorded battle is damaged", e);
        }
        plain.Position = 0;
        return plain;
    }
}
