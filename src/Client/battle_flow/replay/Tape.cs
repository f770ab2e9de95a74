namespace Foothold.Client;

/// <summary>One battle that is recorded or played again. The next one gets a new tape.</summary>
sealed class Tape
{
    /// <summary>The field stands, so the clock may run.</summary>
    public bool stands;
    public float time;
    public float beganAt;
    public bool hasBegun;
    public int lastNumber;
    public DemoBaseData head = new();
    public RecordTape lines = new();
    public readonly List<UnitBattle> guards = [];

    /// <summary>What there was to take, by resource.</summary>
    public int[] stock = new int[4];

    // While it is played
    public int played;
    public int fallen;
    public float destroyed;
}
