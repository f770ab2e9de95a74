namespace Foothold.Client;

/// <summary>The state of the battle that is being recorded or replayed. Each battle gets a new one.</summary>
sealed class BattleRecording
{
    /// <summary>Whether the field is complete, so that the recorder's clock may run.</summary>
    public bool isFieldReady;
    public float time;
    public float startTime;
    public bool hasBattleBegun;
    public int lastNumber;
    public DemoBaseData header = new();
    public RecordTape records = new();
    public readonly List<UnitBattle> units = [];

    /// <summary>The resources that the attacker could take, by kind.</summary>
    public int[] available = new int[4];

    // Only used in a replay: the next record, the number of units lost, and the total weight of the buildings
    public int nextRecord;
    public int unitsLost;
    public float totalWeight;

    /// <summary>In a replay, the order in which each unit acts.</summary>
    public UnitRecords unitRecords = new([]);
}
