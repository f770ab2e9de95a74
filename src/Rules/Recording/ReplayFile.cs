using ICSharpCode.SharpZipLib;
using ICSharpCode.SharpZipLib.BZip2;

namespace Foothold.Rules;

/// <summary>
/// The file of a recorded battle: its lines and its header as one compressed tree. Compressing takes a while, so any thread
/// may do it.
/// </summary>
public static class ReplayFile
{
    // Bytes. The longest battles of the largest armies take a tenth of this
    public const int MaxPackedBytes = 8 << 20;
    public const int MaxBytes = 32 << 20;

    /// <summary>The maximum number of objects that appear in a battle, shells and boats included. The largest battles have 500.</summary>
    const int MaxObjects = 3000;

    /// <summary>The maximum number of records within a second. The largest battles have 900.</summary>
    const int MaxPerSecond = 5000;

    const string LinesKey = "record";
    const string HeaderKey = "basedata";
    const int MaxHeaderLength = 1 << 16;
    const int BlockSize = 9;

    public static byte[] Pack(RecordTape tape, string head)
    {
        using var packed = new MemoryStream();
        using (var to = new BinaryWriter(new BZip2OutputStream(packed, BlockSize)))
        {
            to.Write(JsonBinary.Object);
            to.Write(2);
            to.Write(LinesKey);
            to.Write(JsonBinary.Array);
            to.Write(tape.Count);
            tape.CopyTo(to);
            to.Write(HeaderKey);
            JsonBinary.Write(head, to);
        }
        return packed.ToArray();
    }

    /// <summary>Unpacks a recorded battle. Throws an InvalidDataException if the bytes aren't one.</summary>
    public static (Json Head, List<DemoRecord> Records) Unpack(byte[] packed)
    {
        if (packed.Length > MaxPackedBytes)
            throw new InvalidDataException("A replay is too large");
        var root = JsonBinary.Read(Unzip(packed));
        if (
            !root[LinesKey].IsArray
            || root[HeaderKey].Text is not { Length: > 0 and < MaxHeaderLength } text
            || Json.TryParse(text) is not { IsObject: true } head
        )
            throw new InvalidDataException("A replay has no records or no header");
        var records = new List<DemoRecord>(root[LinesKey].Count);
        foreach (var line in root[LinesKey])
            records.Add(RecordLine.Read(line.Text));
        CheckSize(records);
        return (head, records);
    }

    /// <summary>
    /// Refuses a recording with damaged objects, or with more than any battle has. It comes from another player, and once its
    /// replay has begun, it would be too late.
    /// </summary>
    static void CheckSize(List<DemoRecord> records)
    {
        var objects = 0;
        var second = 0f;
        var inSecond = 0;
        foreach (var record in records)
        {
            if (IsNewObject(record))
                objects++;
            // A record that is out of order happens together with the one before it
            var begun = MathF.Floor(record.recordTime);
            if (begun > second)
            {
                second = begun;
                inSecond = 0;
            }
            if (objects > MaxObjects || ++inSecond > MaxPerSecond)
                throw new InvalidDataException("A replay has more in it than any battle");
        }
    }

    /// <summary>Whether a record adds something to the field. Throws an InvalidDataException if that is damaged.</summary>
    static bool IsNewObject(in DemoRecord record)
    {
        if (record.recordType == RecordType.GEN_UNIT)
            UnitBirth.Read(record.extraData);
        else if (record.recordType == RecordType.GEN_BUILDING)
            RecordLine.ToInt(record.extraData);
        return record.recordType
            is RecordType.GEN_UNIT
                or RecordType.GEN_BUILDING
                or RecordType.GEN_SHIP
                or RecordType.EFFECT
                or RecordType.SKILL
                or RecordType.RES_BOX;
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
                if (plain.Length + length > MaxBytes)
                    throw new InvalidDataException("A replay is too large when it is unpacked");
                plain.Write(part, 0, length);
            }
        }
        // Damaged blocks can make the decompressor throw almost anything
        catch (Exception e) when (e is SharpZipBaseException or IOException or IndexOutOfRangeException)
        {
            throw new InvalidDataException("A replay is damaged", e);
        }
        plain.Position = 0;
        return plain;
    }
}
