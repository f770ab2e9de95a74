using System.Globalization;
using System.Text;

namespace Foothold.Rules;

/// <summary>
/// A record as a line of text. Every player's game must be able to read it, and the server writes some as well, so numbers are
/// formatted the same way on all machines.
/// </summary>
public static class RecordLine
{
    enum Field
    {
        Id,
        Prefab,
        X,
        Y,
        Z,
        TargetX,
        TargetY,
        TargetZ,
        State,
        Health,
        Extra,
        Res,
        SubDir,
        SubIdx,
        Timer,
        Range,
        Time,
    }

    const char Delimiter = '$';

    /// <summary>The number of bytes that is enough for all numbers in a line.</summary>
    const int MaxNumberBytes = 256;

    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    /// <summary>The number format of lines from machines that wrote a decimal comma.</summary>
    static readonly NumberFormatInfo comma = new() { NumberDecimalSeparator = "," };

    /// <summary>The fields that follow the type, for each type.</summary>
    static readonly Field[][] fields =
    [
        [Field.Prefab, Field.X, Field.Y, Field.Z, Field.Time], // EFFECT
        [Field.Id, Field.Prefab, Field.X, Field.Z, Field.Extra, Field.Time], // GEN_BUILDING
        [Field.Id, Field.Prefab, Field.X, Field.Z, Field.Extra, Field.Time], // GEN_UNIT
        [Field.Id, Field.State, Field.X, Field.Z, Field.TargetX, Field.TargetZ, Field.Health, Field.Extra, Field.Time], // ACT_UNIT
        [Field.Id, Field.TargetX, Field.TargetZ, Field.SubDir, Field.Time], // ACT_BUILDING
        [Field.Id, Field.Health, Field.Time], // HP_UNIT
        [Field.Id, Field.Health, Field.Time, Field.Res], // HP_BUILDING
        [Field.Id, Field.Health, Field.Extra, Field.Time], // DESTROY_BUILDING
        [Field.Id, Field.Prefab, Field.X, Field.Y, Field.Z, Field.TargetX, Field.TargetY, Field.TargetZ, Field.Extra, Field.Time], // SKILL
        [Field.Time], // RECORD_END
        [Field.Id, Field.Prefab, Field.X, Field.Z, Field.Time], // GEN_SHIP
        [Field.Id, Field.Extra, Field.Time], // ACT_SHIP
        [Field.Id, Field.Time], // BANISH_UNIT
        [Field.Id, Field.X, Field.Z, Field.Extra, Field.Time], // RES_BOX
        [Field.Id, Field.Extra, Field.Time], // RES_BOX_DEAD
        [Field.Id, Field.SubIdx, Field.SubDir, Field.Time], // SUB_HEAD_MOVE
        [Field.Id, Field.SubIdx, Field.SubDir, Field.TargetX, Field.TargetZ, Field.Time], // SUB_HEAD_ATTACK
        [Field.Id, Field.State, Field.Timer, Field.Range, Field.Time], // MINE_BOOM
        [Field.Id, Field.SubDir, Field.Time], // MOVE_BUILDING_HEAD
        [Field.Id, Field.State, Field.SubDir, Field.Time], // UNIT_ROTATE
        [Field.Id, Field.Health, Field.State, Field.Time], // REPAIR_BUILDING
    ];

    /// <summary>Writes a record into the buffer, which grows if necessary, and returns the part with the line.</summary>
    public static ReadOnlySpan<byte> Write(in DemoRecord rec, float time, ref byte[] buffer)
    {
        if ((uint)rec.recordType >= (uint)fields.Length)
            return [];
        var size = MaxNumberBytes + 3 * ((rec.prefabId?.Length ?? 0) + (rec.extraData?.Length ?? 0) + (rec.resData?.Length ?? 0));
        if (buffer.Length < size)
            buffer = new byte[size];
        var at = Put((int)rec.recordType, buffer, 0);
        foreach (var field in fields[(int)rec.recordType])
        {
            buffer[at++] = (byte)Delimiter;
            at = field switch
            {
                Field.Id => Put(rec.recordId, buffer, at),
                Field.Prefab => Put(rec.prefabId, buffer, at),
                Field.X => Put(rec.objectPosition.X, buffer, at),
                Field.Y => Put(rec.objectPosition.Y, buffer, at),
                Field.Z => Put(rec.objectPosition.Z, buffer, at),
                Field.TargetX => Put(rec.targetPosition.X, buffer, at),
                Field.TargetY => Put(rec.targetPosition.Y, buffer, at),
                Field.TargetZ => Put(rec.targetPosition.Z, buffer, at),
                Field.State => Put(rec.state, buffer, at),
                Field.Health => Put(rec.health, buffer, at),
                Field.Extra => Put(rec.extraData, buffer, at),
                Field.Res => Put(rec.resData, buffer, at),
                Field.SubDir => Put(rec.subDir, buffer, at),
                Field.SubIdx => Put(rec.subIdx, buffer, at),
                Field.Timer => Put(rec.timer, buffer, at),
                Field.Range => Put(rec.range, buffer, at),
                _ => Put(time, buffer, at),
            };
        }
        return buffer.AsSpan(0, at);
    }

    static int Put(int number, byte[] buffer, int at)
    {
        number.TryFormat(buffer.AsSpan(at), out var length, default, plain);
        return at + length;
    }

    /// <summary>Writes a number. NaN and infinity become 0, because they would make the whole recording unreadable.</summary>
    static int Put(float number, byte[] buffer, int at)
    {
        (float.IsFinite(number) ? number : 0).TryFormat(buffer.AsSpan(at), out var length, "G7", plain);
        return at + length;
    }

    static int Put(string? text, byte[] buffer, int at) => at + Encoding.UTF8.GetBytes(text, buffer.AsSpan(at));

    /// <summary>
    /// Reads a line. An unknown type gives a record with nothing but the type; a damaged line throws an InvalidDataException.
    /// </summary>
    public static DemoRecord Read(ReadOnlySpan<char> line)
    {
        var parts = line.Split(Delimiter);
        var rec = new DemoRecord { recordType = (RecordType)ToInt(Next(line, ref parts)) };
        if ((uint)rec.recordType >= (uint)fields.Length)
            return rec;
        if (rec.recordType is RecordType.GEN_BUILDING or RecordType.GEN_UNIT)
            rec.health = 1;
        foreach (var field in fields[(int)rec.recordType])
        {
            var text = Next(line, ref parts);
            // What a unit does counts even if these fields are damaged
            if (
                rec.recordType == RecordType.ACT_UNIT
                && field is Field.X or Field.Z or Field.Health or Field.Time
                && !TryFloat(text, out _)
            )
                continue;
            switch (field)
            {
                case Field.Id:
                    rec.recordId = ToInt(text);
                    break;
                case Field.Prefab:
                    rec.prefabId = text.ToString();
                    break;
                case Field.X:
                    rec.objectPosition.X = ToFloat(text);
                    break;
                case Field.Y:
                    rec.objectPosition.Y = ToFloat(text);
                    break;
                case Field.Z:
                    rec.objectPosition.Z = ToFloat(text);
                    break;
                case Field.TargetX:
                    rec.targetPosition.X = ToFloat(text);
                    break;
                case Field.TargetY:
                    rec.targetPosition.Y = ToFloat(text);
                    break;
                case Field.TargetZ:
                    rec.targetPosition.Z = ToFloat(text);
                    break;
                case Field.State:
                    rec.state = ToInt(text);
                    break;
                case Field.Health:
                    rec.health = ToFloat(text);
                    break;
                case Field.Extra:
                    rec.extraData = text.ToString();
                    break;
                case Field.Res:
                    rec.resData = text.ToString();
                    break;
                case Field.SubDir:
                    rec.subDir = ToInt(text);
                    break;
                case Field.SubIdx:
                    rec.subIdx = ToInt(text);
                    break;
                case Field.Timer:
                    rec.timer = ToFloat(text);
                    break;
                case Field.Range:
                    rec.range = ToFloat(text);
                    break;
                case Field.Time:
                    rec.recordTime = ToFloat(text);
                    break;
            }
        }
        return rec;
    }

    static ReadOnlySpan<char> Next(ReadOnlySpan<char> line, ref MemoryExtensions.SpanSplitEnumerator<char> parts) =>
        parts.MoveNext() ? line[parts.Current] : throw new InvalidDataException($"A record ends too early: {line}");

    /// <summary>Reads an integer in a record or in its extra data.</summary>
    public static int ToInt(ReadOnlySpan<char> text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, plain, out var number)
            ? number
            : throw new InvalidDataException($"A record has {text} instead of a number");

    /// <summary>Reads a floating-point number in a record or in its extra data.</summary>
    public static float ToFloat(ReadOnlySpan<char> text) =>
        TryFloat(text, out var number) ? number : throw new InvalidDataException($"A record has {text} instead of a number");

    static bool TryFloat(ReadOnlySpan<char> text, out float number) =>
        (float.TryParse(text, NumberStyles.Float, plain, out number) || float.TryParse(text, NumberStyles.Float, comma, out number))
        && float.IsFinite(number);
}
