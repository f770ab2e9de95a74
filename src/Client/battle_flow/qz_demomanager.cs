namespace Foothold.Client;

/// <summary>Records battles and plays them again.</summary>
public sealed partial class qz_demomanager : Component
{
    public enum RecordMode { SET, RECORD, PLAY, STOP, NA }

    public static RecordMode mode = RecordMode.STOP;
    public static bool isloaded;

    /// <summary>Where recorded battles lie.</summary>
    public static string Folder => World.Current.Data.Place("replays", "x")[..^1];

    public static void SaveRecordRaw(byte[] data, string fileName) => World.Current.Data.Write(World.Current.Data.Place("replays", fileName + ".gz"), data);
    public static int GetCurrentRecordId() => 0;
    public static void AddRecord(DemoRecord record) { }
    public static void SetNewRecord(string fileName, string sceneName) { }
    public static void StartRecord() { }
    public static void ReSetPool() { }
    public static void OutDemo() { }
}
