namespace Foothold.Client;

/// <summary>Hit points of everything that can be shot at.</summary>
public sealed partial class Health : Component
{
    public enum Attribute { Etc, Man, Ac, Tank, Wood, Concrete, steel }
    public enum Team { A, B }
    public enum HpBarType { A, B, C }

    public Team team;
    public Attribute attribute;
    public HpBarType hpBarType = HpBarType.B;
    /// <summary>It has fallen; or it has, but its loot still lies there.</summary>
    public bool hasDestroyed, isResBox;
    public bool defenceWire, isMine;
    /// <summary>What equipment adds: armour, and damage by kind of target.</summary>
    public float equip_def, toAc = 1, toTank = 1, toMan = 1;

    /// <summary>Takes over what the building's row says.</summary>
    public void SetAttribut()
    {
        if (Get<Building>()?.specBldInfo is not { } row) return;
        if (Enum.TryParse<Attribute>(row.attribute, out var kind)) attribute = kind;
        (defenceWire, isMine) = (row.ex_type == SpecBuilding.exType.DFO, row.ex_type == SpecBuilding.exType.MIN);
    }

    public void CheckTimeBomb() { }
}
