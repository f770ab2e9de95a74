namespace Foothold.Client;

/// <summary>Records battles and plays them again.</summary>
public sealed partial class qz_demomanager : Component
{
    public enum RecordMode { SET, RECORD, PLAY, STOP, NA }

    public static RecordMode mode = RecordMode.STOP;

    /// <summary>Where recorded battles lie.</summary>
    public static string Folder => World.Current.Data.Place("replays", "x")[..^1];

    public static void SaveRecordRaw(byte[] data, string fileName) => World.Current.Data.Write(World.Current.Data.Place("replays", fileName + ".gz"), data);
}
