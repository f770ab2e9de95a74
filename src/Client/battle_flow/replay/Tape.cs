namespace Foothold.Client;

/// <summary>The state of the battle that is being recorded or replayed. Each battle gets a new one.</summary>
sealed class Tape
{
    /// <summary>Whether the field is complete, so that the recorder's clock may run.</summary>
    public bool stands;
    public float time;
    public float beganAt;
    public bool hasBegun;
    public int lastNumber;
    public DemoBaseData head = new();
    public RecordTape lines = new();
    public readonly List<UnitBattle> guards = [];

    /// <summary>The resources that the attacker could take, by kind.</summary>
    public int[] stock = new int[4];

    // Only used in a replay: the next record, the number of units lost, and the total weight of the buildings
    public int played;
    public int fallen;
    public float destroyed;
}
