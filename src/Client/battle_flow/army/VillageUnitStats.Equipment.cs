namespace Foothold.Client;

/// <summary>The bonuses from equipment for each kind of unit, on both sides.</summary>
public sealed partial class VillageUnitStats
{
    /// <summary>The bonuses for one kind of unit.</summary>
    public sealed partial class UnitEquipStat : EquipmentBonus
    {
        public int spec_unit_id = -1;
        public ref float hp => ref this[SpecEquipParts.Status.hp];
        public ref float def => ref this[SpecEquipParts.Status.def];
        public ref float defTrap => ref this[SpecEquipParts.Status.defTrap];
        public ref float gasdamage => ref this[SpecEquipParts.Status.gasdamage];
        public ref float unitSize => ref this[SpecEquipParts.Status.unitSize];
        public ref float toMan => ref this[SpecEquipParts.Status.toMan];
        public ref float toAC => ref this[SpecEquipParts.Status.toAC];
        public ref float toTank => ref this[SpecEquipParts.Status.toTank];
        public ref float damageShot => ref this[SpecEquipParts.Status.damageShot];
        public ref float moveSpeed => ref this[SpecEquipParts.Status.moveSpeed];
        public ref float tosteel => ref this[SpecEquipParts.Status.tosteel];
        public ref float atkMinRange => ref this[SpecEquipParts.Status.atkMinRange];
        public ref float atkMaxRange => ref this[SpecEquipParts.Status.atkMaxRange];
        public ref float damageRange => ref this[SpecEquipParts.Status.damageRange];
        public ref float addDamage => ref this[SpecEquipParts.Status.addDamage];
    }

    public readonly Dictionary<int, UnitEquipStat> m_myUnitEquipStatList = [];
    public readonly Dictionary<int, UnitEquipStat> m_enemyUnitEquipStatList = [];

    /// <summary>Returns the bonuses for a kind of unit, on the player's side or the opponent's. Null if there are none.</summary>
    public static UnitEquipStat? GetUnitEquipStat(int spec_unit_id, bool isMyData = true) =>
        instance.OrNull() is { } army
            ? (isMyData ? army.m_myUnitEquipStatList : army.m_enemyUnitEquipStatList).GetValueOrDefault(spec_unit_id)
            : null;

    /// <summary>
    /// Calculates all bonuses of one side again. Called whenever a field is loaded, and after every change of equipment.
    /// </summary>
    public static void ReCalcUnitEquipStat(bool isMyData)
    {
        if (instance.OrNull() is not { } army || UserData.instance.OrNull() is not { data: not null } user)
        {
            Log.Error("Equipment bonuses were requested before the village was loaded");
            return;
        }
        var stats = isMyData ? army.m_myUnitEquipStatList : army.m_enemyUnitEquipStatList;
        // The guards of campaign stages have no equipment, and must not keep that of the last raid
        stats.Clear();
        if ((isMyData ? user.data.Units : user.pvpData?.Units) is not { Exists: true } units)
            return;
        foreach (var unit in units)
            if (StatOf(unit, isMyData) is { } stat)
                stats[stat.spec_unit_id] = stat;
    }

    static UnitEquipStat? StatOf(Json unit, bool isMyData)
    {
        UnitEquipStat? stat = null;
        for (var slot = 0; slot < qz_unitupgradewithparts.MAX_EQUIP_PARTS_SLOT; slot++)
        {
            if (unit[$"equip_idx{slot}"].Int is not (> 0 and var worn))
                continue;
            stat ??= new() { spec_unit_id = unit.UnitType };
            // GetUserEquipParts has already logged missing equipment
            if (
                UserData.GetUserEquipParts(worn, isMyData) is not { } item
                || Array.Find(SpecEquipParts.GetSpec(), row => row.id == item.ItemType) is not { } row
            )
                continue;
            foreach (var status in Enum.GetValues<SpecEquipParts.Status>())
                stat[status] += row.ValueOf(status, item.Level);
        }
        return stat;
    }
}
