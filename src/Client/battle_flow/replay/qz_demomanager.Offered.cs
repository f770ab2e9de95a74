using System.Text;

namespace Foothold.Client;

/// <summary>Recordings for tools: as lines of text, as trees, and as files from other sources.</summary>
public sealed partial class qz_demomanager
{
    // The resources that the attacker could take
    public static int defenderGoldLeft => defenderLeft[0];
    public static int defenderIronLeft => defenderLeft[1];
    public static int defenderGasLeft => defenderLeft[2];
    public static int defenderTitaniumLeft => defenderLeft[3];

    public static string RecordToStringPacket(in DemoRecord rec)
    {
        byte[] buffer = [];
        return Encoding.UTF8.GetString(RecordLine.Write(rec, rec.recordTime, ref buffer));
    }

    /// <summary>
    /// Throws an InvalidDataException for a line that can't be read; an unknown type gives a record with nothing but the type.
    /// </summary>
    public static DemoRecord StringPacketToRecord(ReadOnlySpan<char> line) => RecordLine.Read(line);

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

    /// <summary>Reads a recording into <see cref="recordList"/> and returns its header. Null if it can't be read.</summary>
    public static Json? OpenReplayFileData(string recordName) =>
        CheckReplayFileData(recordName)
            ? UseRecording(PathOf(recordName), () => ReplayFile.Unpack(File.ReadAllBytes(PathOf(recordName))))
            : null;

    public static bool SaveRecordToBase64(string data, string fileName)
    {
        var bytes = new byte[data.Length];
        return SaveRecordRaw(Convert.TryFromBase64String(data, bytes, out var length) ? bytes[..length] : [], fileName);
    }

    /// <summary>Clears the list of saved battles. Their files stay.</summary>
    public static void ClearRecords()
    {
        World.Current.Settings.Delete(StoreKey);
        storedRecords.Clear();
    }

    public static void EndPopup() { }
}
