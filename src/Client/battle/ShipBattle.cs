namespace Foothold.Client;

/// <summary>A ship before a hostile coast.</summary>
public sealed partial class ShipBattle : Component
{
    public static readonly List<ShipBattle> list = [];
    public static readonly Dictionary<int, ShipBattle> linkWithSpecId = [], linkWithSkillId = [];
    /// <summary>What skills are paid with.</summary>
    public static int energy;

    public bool isHide;
    public int recordId;

    public static void ResetSkill() { }

    protected override void OnCreated() => list.Add(this);
    protected override void OnDestroyed() => list.Remove(this);
}
