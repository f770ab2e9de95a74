namespace Foothold.Client;

/// <summary>The army that goes into battle, squad by squad.</summary>
public sealed partial class VillageUnitStats : Component
{
    public sealed class UnitEquipStat
    {
        public int spec_unit_id;
        public float hp, def, defTrap, gasdamage, unitSize, toMan, toAC, toTank, damageShot, moveSpeed, tosteel, atkMinRange, atkMaxRange, damageRange, addDamage;
    }

    public sealed class UnitHolder
    {
        public int uniqueIdBuilding, buildingSpecId = -1, unitSpecId = -1, count, originalCount, lv;
        public bool isAirdrop, hasDroped;
        public List<Component>? unitbattles;
        public UnitEquipStat? equipStat;
    }

    /// <summary>What the equipment of a unit adds, for the own side or the other one.</summary>
    public static UnitEquipStat? GetUnitEquipStat(int spec_unit_id, bool isMyData) => null;
}
