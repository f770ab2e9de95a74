using System.Globalization;
using System.Text;

namespace Foothold.Client;

/// <summary>A record as a line of text. Every player's client must read it, so numbers look the same on all machines.</summary>
public sealed partial class qz_demomanager
{
    enum Field { Id, Prefab, X, Y, Z, TargetX, TargetY, TargetZ, State, Health, Extra, Res, SubDir, SubIdx, Timer, Range, Time }

    const char packetDelem = '$';
    /// <summary>Room for all numbers of a line.</summary>
    const int NumberRoom = 256;

    static readonly CultureInfo plain = CultureInfo.InvariantCulture;
    /// <summary>Some machines wrote their own decimal sign.</summary>
    static readonly NumberFormatInfo comma = new() { NumberDecimalSeparator = "," };

    /// <summary>What stands in a line behind its type, for each type.</summary>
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

    /// <summary>The last line that was written. Only the game's own thread writes.</summary>
    static byte[] room = new byte[2 * NumberRoom];

    public static string RecordToStringPacket(in DemoRecord rec) => Encoding.UTF8.GetString(Encode(rec, rec.recordTime));

    static ReadOnlySpan<byte> Encode(in DemoRecord rec, float time)
    {
        if ((uint)rec.recordType >= (uint)fields.Length) return [];
        var wanted = NumberRoom + 3 * ((rec.prefabId?.Length ?? 0) + (rec.extraData?.Length ?? 0) + (rec.resData?.Length ?? 0));
        if (room.Length < wanted) room = new byte[wanted];
        var at = Put((int)rec.recordType, 0);
        foreach (var field in fields[(int)rec.recordType])
        {
            room[at++] = (byte)packetDelem;
            at = field switch
            {
                Field.Id => Put(rec.recordId, at),
                Field.Prefab => Put(rec.prefabId, at),
                Field.X => Put(rec.objectPosition.X, at),
                Field.Y => Put(rec.objectPosition.Y, at),
                Field.Z => Put(rec.objectPosition.Z, at),
                Field.TargetX => Put(rec.targetPosition.X, at),
                Field.TargetY => Put(rec.targetPosition.Y, at),
                Field.TargetZ => Put(rec.targetPosition.Z, at),
                Field.State => Put(rec.state, at),
                Field.Health => Put(rec.health, at),
                Field.Extra => Put(rec.extraData, at),
                Field.Res => Put(rec.resData, at),
                Field.SubDir => Put(rec.subDir, at),
                Field.SubIdx => Put(rec.subIdx, at),
                Field.Timer => Put(rec.timer, at),
                Field.Range => Put(rec.range, at),
                _ => Put(time, at),
            };
        }
        return room.AsSpan(0, at);
    }

    static int Put(int number, int at)
    {
        number.TryFormat(room.AsSpan(at), out var length, default, plain);
        return at + length;
    }

    /// <summary>What is no number would make the whole recording unreadable.</summary>
    static int Put(float number, int at)
    {
        (float.IsFinite(number) ? number : 0).TryFormat(room.AsSpan(at), out var length, "G7", plain);
        return at + length;
    }

    static int Put(string? text, int at) => at + Encoding.UTF8.GetBytes(text, room.AsSpan(at));

    /// <summary>A line that can't be read gives an InvalidDataException, one of an unknown type a record that has nothing but the type.</summary>
    public static DemoRecord StringPacketToRecord(ReadOnlySpan<char> line)
    {
        var parts = line.Split(packetDelem);
        var rec = new DemoRecord { recordType = (RecordType)ToInt(Next(line, ref parts)) };
        if ((uint)rec.recordType >= (uint)fields.Length) return rec;
        if (rec.recordType is RecordType.GEN_BUILDING or RecordType.GEN_UNIT) rec.health = 1;
        foreach (var field in fields[(int)rec.recordType])
        {
            var text = Next(line, ref parts);
            // A unit's deed counts even when these are damaged
            if (rec.recordType == RecordType.ACT_UNIT && field is Field.X or Field.Z or Field.Health or Field.Time && !TryFloat(text, out _)) continue;
            switch (field)
            {
                case Field.Id: rec.recordId = ToInt(text); break;
                case Field.Prefab: rec.prefabId = text.ToString(); break;
                case Field.X: rec.objectPosition.X = ToFloat(text); break;
                case Field.Y: rec.objectPosition.Y = ToFloat(text); break;
                case Field.Z: rec.objectPosition.Z = ToFloat(text); break;
                case Field.TargetX: rec.targetPosition.X = ToFloat(text); break;
                case Field.TargetY: rec.targetPosition.Y = ToFloat(text); break;
                case Field.TargetZ: rec.targetPosition.Z = ToFloat(text); break;
                case Field.State: rec.state = ToInt(text); break;
                case Field.Health: rec.health = ToFloat(text); break;
                case Field.Extra: rec.extraData = text.ToString(); break;
                case Field.Res: rec.resData = text.ToString(); break;
                case Field.SubDir: rec.subDir = ToInt(text); break;
                case Field.SubIdx: rec.subIdx = ToInt(text); break;
                case Field.Timer: rec.timer = ToFloat(text); break;
                case Field.Range: rec.range = ToFloat(text); break;
                case Field.Time: rec.recordTime = ToFloat(text); break;
            }
        }
        return rec;
    }

    /// <summary>A record that was told as a tree.</summary>
    public static DemoRecord JsonToRecord(Json node) => new()
    {
        recordType = (RecordType)node["recordType"].Int, recordId = node["recordId"].Int, recordTime = node["recordTime"].Float, objectPosition = JsonToVector(node["objectPosition"]), state = node["state"].Int,
        targetPosition = JsonToVector(node["targetPosition"]), health = node["health"].Float, prefabId = node["prefabId"].Text, extraData = node["extraData"].Text,
    };

    public static Vector3 JsonToVector(Json node) => new(node["x"].Float, node["y"].Float, node["z"].Float);

    static ReadOnlySpan<char> Next(ReadOnlySpan<char> line, ref MemoryExtensions.SpanSplitEnumerator<char> parts) =>
        parts.MoveNext() ? line[parts.Current] : throw new InvalidDataException($"A record ends too early: {line}");

    /// <summary>A whole number of a record, also from within its extra data.</summary>
    public static int ToInt(ReadOnlySpan<char> text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, plain, out var number) ? number : throw new InvalidDataException($"A record has {text} for a number");

    /// <summary>A fraction of a record, also from within its extra data.</summary>
    public static float ToFloat(ReadOnlySpan<char> text) => TryFloat(text, out var number) ? number : throw new InvalidDataException($"A record has {text} for a number");

    static bool TryFloat(ReadOnlySpan<char> text, out float number) =>
        (float.TryParse(text, NumberStyles.Float, plain, out number) || float.TryParse(text, NumberStyles.Float, comma, out number)) && float.IsFinite(number);
}
