namespace Foothold.Client;

/// <summary>Recorded battles on the disk.</summary>
public sealed partial class qz_demomanager
{
    const string directory = "demo";
    const string compressedFileExtension = ".gz";
    const string StoreKey = "RecordStore";
    const int LongestName = 100;

    /// <summary>The battles that were saved on this machine, oldest first.</summary>
    public static List<string> storedRecords => Session.Now.films;

    /// <summary>The moments of the battle that was opened last.</summary>
    public static ref List<DemoRecord> recordList => ref Session.Now.film;

    /// <summary>When that one ended.</summary>
    public static ref float recordEndTime => ref Session.Now.filmEnd;

    /// <summary>The last recording on its way to the disk. It tells whether the file is there.</summary>
    public static ref Chore<bool>? saving => ref Session.Now.saving;

    /// <summary>Where recorded battles lie.</summary>
    public static string basePlatformPath => Path.Combine(World.Current.Data.Path, directory) + Path.DirectorySeparatorChar;

    static string PlaceOf(string name) => basePlatformPath + name + compressedFileExtension;

    /// <summary>Names of recorded battles come from the server, too: only a plain one may become a file's.</summary>
    public static bool IsName(string name) =>
        name.Length is > 0 and <= LongestName
        && name[0] != '.'
        && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');

    /// <summary>
    /// The battle is over. Gives back where its file will be: it is packed beside the game, and only when <see cref="saving"/> is
    /// done can it be sent.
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
        saving = World.Current.Chores.Begin(() => Write(data, name, () => ReplayFile.Pack(lines, head)));
        return PlaceOf(name);
    }

    /// <summary>Keeps a battle that was fetched. False if it is none, or if the disk doesn't take it.</summary>
    public static bool SaveRecordRaw(byte[] data, string fileName)
    {
        if (IsName(fileName) && data.Length <= ReplayFile.LargestPacked && data.AsSpan().StartsWith("BZh"u8))
            return Write(World.Current.Data, fileName, () => data);
        Log.Warning("What came as a recorded battle is none");
        return false;
    }

    static bool Write(DataFolder data, string name, Func<byte[]> bytes)
    {
        try
        {
            data.Write(data.Place(directory, name + compressedFileExtension), bytes());
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A recorded battle can't be saved: {e.Message}");
            return false;
        }
    }

    public static bool CheckReplayFileData(string recordName) => IsName(recordName) && File.Exists(PlaceOf(recordName));

    /// <summary>
    /// Makes a battle that was read the one to play, and gives back its head. Null if it can't be read: then the file is gone, so that
    /// it can be fetched again.
    /// </summary>
    static Json? Take(string place, Func<(Json Head, List<DemoRecord> Records)> read)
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
            Log.Warning($"The recorded battle {Path.GetFileNameWithoutExtension(place)} can't be read: {e.Message}");
            Discard(place);
            return null;
        }
    }

    /// <summary>Nobody needs this file any more.</summary>
    public static void Discard(string place)
    {
        try
        {
            File.Delete(place);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{place} can't be deleted: {e.Message}");
        }
    }
}
