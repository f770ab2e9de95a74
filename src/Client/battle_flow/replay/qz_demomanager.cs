namespace Foothold.Client;

/// <summary>
/// Records battles and replays them. While the mode is RECORD, all units, buildings and ships in a battle record what they do.
/// </summary>
public sealed partial class qz_demomanager : Component
{
    public enum RecordMode
    {
        SET,
        RECORD,
        PLAY,
        STOP,

        /// <summary>Neither recording nor replaying.</summary>
        NA,
    }

    public static qz_demomanager? instance => World.The<qz_demomanager>();
    public static ref RecordMode mode => ref Session.Now.Of<SessionState>().mode;
    public static bool IsRecording => mode == RecordMode.RECORD;

    /// <summary>Whether the field is complete, so that the recorder's clock may run.</summary>
    public static ref bool isloaded => ref Session.Now.Of<SessionState>().Recording.isFieldReady;

    /// <summary>The recorder's clock, in seconds of game time.</summary>
    public static ref float timeStack => ref Session.Now.Of<SessionState>().Recording.time;

    /// <summary>All units created so far. When the battle begins, the guards among them record their positions.</summary>
    public static List<UnitBattle> defenseUnits => Session.Now.Of<SessionState>().Recording.units;

    static ref DemoBaseData mdbd => ref Session.Now.Of<SessionState>().Recording.header;
    static ref RecordTape tape => ref Session.Now.Of<SessionState>().Recording.records;
    static ref int genUnitId => ref Session.Now.Of<SessionState>().Recording.lastNumber;
    static ref float recordStartdelay => ref Session.Now.Of<SessionState>().Recording.startTime;

    /// <summary>Whether the battle has begun. Before that, only new units, buildings and ships are recorded.</summary>
    static ref bool isStartRecordCalled => ref Session.Now.Of<SessionState>().Recording.hasBattleBegun;

    protected override void OnCreated()
    {
        storedRecords.Clear();
        if (World.Settings.Has(StoreKey))
            storedRecords.AddRange(World.Settings.GetText(StoreKey).Split('|'));
    }

    protected override void OnFrame()
    {
        if (!isloaded || mode is not (RecordMode.RECORD or RecordMode.PLAY))
            return;
        timeStack += Clock.FrameTime;
        if (mode == RecordMode.PLAY)
            Perform();
    }

    /// <summary>Starts a new recording, for a base that has just been loaded.</summary>
    public static void SetNewRecord(string fileName, string sceneName)
    {
        if (mode == RecordMode.NA)
            return;
        Clear();
        mode = RecordMode.RECORD;
        mdbd = new() { recordFileName = fileName, demoSceneName = sceneName };
    }

    /// <summary>Starts the recorded time, when the battle itself begins.</summary>
    public static void StartRecord()
    {
        recordStartdelay = timeStack;
        isStartRecordCalled = true;
        foreach (var unit in defenseUnits)
            if (unit.Exists())
                unit.ForceSetInitpos();
    }

    /// <summary>Stops recording and discards everything unsaved, when the player goes home.</summary>
    public static void DropRecord()
    {
        if (mode != RecordMode.RECORD)
            return;
        mode = RecordMode.STOP;
        Clear();
    }

    /// <summary>Registers a unit that may have to be recorded. Stages start recording before their guards are called.</summary>
    public static void RegisterUnit(UnitBattle unit)
    {
        defenseUnits.Add(unit);
        if (isStartRecordCalled)
            unit.ForceSetInitpos();
    }

    static void Clear() => Session.Now.Of<SessionState>().Recording = new();

    /// <summary>Returns a new number for an object, by which later records refer to it.</summary>
    public static int GetCurrentRecordId() => genUnitId++;

    /// <param name="genWithRecord">Whether the object has been there from the start. Then its recorded time is 0.</param>
    public static void AddRecord(in DemoRecord rec, bool genWithRecord = false)
    {
        if (mode != RecordMode.RECORD || qz_tutorialmanager.isTutorialRunning)
            return;
        var isBirth = rec.recordType is RecordType.GEN_BUILDING or RecordType.GEN_UNIT or RecordType.GEN_SHIP;
        if (!isStartRecordCalled && !isBirth)
            return;
        var time = timeStack - recordStartdelay;
        if (rec.recordType == RecordType.RECORD_END)
            mdbd.recordEndTime = time;
        tape.Add(rec, genWithRecord || rec.recordType == RecordType.GEN_BUILDING ? 0 : time);
    }
}
