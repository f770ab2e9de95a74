namespace Foothold.Client;

/// <summary>One moment of a recorded battle.</summary>
public sealed record DemoRecord
{
    public enum Type { GEN_BUILDING = 1, HP_BUILDING = 6, DESTROY_BUILDING = 7, GEN_SHIP = 10, REPAIR_BUILDING = 20 }

    public Type type;
    public string? prefabId, extraData;
    public float health;
    public Vector3 objectPosition;
    public int recordId, state;
}
