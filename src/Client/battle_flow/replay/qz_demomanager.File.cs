namespace Foothold.Client;

/// <summary>Recorded battles on disk.</summary>
public sealed partial class qz_demomanager
{
    const string directory = "demo";
    const string compressedFileExtension = ".gz";
    const string StoreKey = "RecordStore";
    const int MaxNameLength = 100;

    /// <summary>All battles ever saved on this machine, oldest first, also those whose file was deleted since.</summary>
    public static List<string> storedRecords => Session.Now.Of<SessionState>().storedRecords;

    /// <summary>The recorded events of the battle opened last.</summary>
    public static ref List<DemoRecord> recordList => ref Session.Now.Of<SessionState>().recordList;

    /// <summary>When that battle ended.</summary>
    public static ref float recordEndTime => ref Session.Now.Of<SessionState>().recordEndTime;

    /// <summary>The latest recording being written to disk. Its result says whether the file exists.</summary>
    public static ref BackgroundTask<bool>? saving => ref Session.Now.Of<SessionState>().saving;

    /// <summary>The folder with the recordings.</summary>
    public static string basePlatformPath => Path.Combine(World.Current.Data.Path, directory) + Path.DirectorySeparatorChar;

    static string PathOf(string name) => basePlatformPath + name + compressedFileExtension;

    /// <summary>
    /// Whether a recording can have this name. Names also come from the server, so only letters, digits and a few signs may
    /// become a file name.
    /// </summary>
    public static bool IsName(string name) =>
        name.Length is > 0 and <= MaxNameLength
        && name[0] != '.'
        && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');

    /// <summary>
    /// Saves the finished battle and returns the path of its file. The file is written in the background, and can only be sent
    /// once <see cref="saving"/> has finished.
    /// </summary>
    public static string SaveRecord()
    {
        mode = RecordMode.STOP;
        storedRecords.Add(mdbd.recordFileName);
        World.Current.Settings.SetText(StoreKey, string.Join('|', storedRecords));
        mdbd.battleData = Summary().ToString();
        var lines = tape;
        var head = mdbd.ToJsonFormat();
        var name = mdbd.recordFileName;
        var data = World.Current.Data;
        Clear();
        saving = World.Current.BackgroundTasks.Begin(() => Write(data, name, () => ReplayFile.Pack(lines, head)));
        return PathOf(name);
    }

    /// <summary>
    /// Saves a downloaded battle. Returns false if the data isn't a recorded battle, or if the file can't be written.
    /// </summary>
    public static bool SaveRecordRaw(byte[] data, string fileName)
    {
        if (IsName(fileName) && data.Length <= ReplayFile.MaxPackedBytes && data.AsSpan().StartsWith("BZh"u8))
            return Write(World.Current.Data, fileName, () => data);
        Log.Warning("The downloaded file isn't a recorded battle");
        return false;
    }

    static bool Write(DataFolder data, string name, Func<byte[]> bytes)
    {
        try
        {
            data.Write(data.PathTo(directory, name + compressedFileExtension), bytes());
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A replay can't be saved: {e.Message}");
            return false;
        }
    }

    public static bool CheckReplayFileData(string recordName) => IsName(recordName) && File.Exists(PathOf(recordName));

    /// <summary>
    /// Makes a loaded recording the one to play, and returns its header. Null if it can't be read: then the file is deleted,
    /// so that it can be downloaded again.
    /// </summary>
    static Json? UseRecording(string path, Func<(Json Head, List<DemoRecord> Records)> read)
    {
        try
        {
            var (head, records) = read();
            if (!FieldScene.Has(head["demoSceneName"].Text))
                throw new InvalidDataException($"There is no field {head["demoSceneName"].Text}");
            recordList = records;
            recordEndTime = head["recordEndTime"].Float;
            return head;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The replay {Path.GetFileNameWithoutExtension(path)} can't be read: {e.Message}");
            Discard(path);
            return null;
        }
    }

    /// <summary>Deletes a file that is no longer needed.</summary>
    public static void Discard(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be deleted: {e.Message}");
        }
    }
}
