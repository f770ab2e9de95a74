using System.Text;

namespace Foothold.Client;

/// <summary>Records as lines of text, and as trees.</summary>
public sealed partial class qz_demomanager
{
    public static string RecordToStringPacket(in DemoRecord rec)
    {
        byte[] room = [];
        return Encoding.UTF8.GetString(RecordLine.Write(rec, rec.recordTime, ref room));
    }

    /// <summary>
    /// A line that can't be read gives an InvalidDataException, one of an
    /// unknown type a record that has nothing but the type.
    /// </summary>
    public static DemoRecord StringPacketToRecord(ReadOnlySpan<char> line) => RecordLine.Read(line);

    /// <summary>A record that was told as a tree.</summary>
    public static DemoRecord JsonToRecord(Json node) =>
        new()
        {
            recordType = (RecordType)node["recordType"].Int,
            recordId = node["recordId"].Int,
            recordTime = node["recordTime"].Float,
            objectPosition = JsonToVector(node["objectPosition"]),
            state = node["state"].Int,
            targetPosition = JsonToVector(node["targetPosition"]),
            health = node["health"].Float,
            prefabId = node["prefabId"].Text,
            extraData = node["extraData"].Text,
        };

    public static Vector3 JsonToVector(Json node) => new(node["x"].Float, node["y"].Float, node["z"].Float);

    /// <summary>A whole number of a record, also from within its extra data.</summary>
    public static int ToInt(ReadOnlySpan<char> text) => RecordLine.ToInt(text);

    /// <summary>A fraction of a record, also from within its extra data.</summary>
    public static float ToFloat(ReadOnlySpan<char> text) => RecordLine.ToFloat(text);
}
