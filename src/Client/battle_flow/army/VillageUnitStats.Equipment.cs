namespace Foothold.Client;

/// <summary>The bonuses from equipment for each kind of unit, on both sides.</summary>
public sealed partial class VillageUnitStats
{
    /// <summary>
    /// The bonuses for one kind of unit. All are fractions of the unit's own value, except the two ranges, which are in cells.
    /// </summary>
    public sealed class UnitEquipStat
    {
        public int spec_unit_id = -1;
        public float hp;
        public float def;
        public float defTrap;
        public float gasdamage;
        public float unitSize;
        public float toMan;
        public float toAC;
        public float toTank;
        public float damageShot;
        public float moveSpeed;
        public float tosteel;
        public float atkMinRange;
        public float atkMaxRange;
        public float damageRange;
        public float addDamage;

        public void Add(SpecEquipParts.Status status, float value)
        {
            switch (status)
            {
                case SpecEquipParts.Status.def:
                    def += value;
                    break;
                case SpecEquipParts.Status.defTrap:
                    defTrap += value;
                    break;
                case SpecEquipParts.Status.gasdamage:
                    gasdamage += value;
                    break;
                case SpecEquipParts.Status.toMan:
                    toMan += value;
                    break;
                case SpecEquipParts.Status.toAC:
                    toAC += value;
                    break;
                case SpecEquipParts.Status.toTank:
                    toTank += value;
                    break;
                case SpecEquipParts.Status.tosteel:
                    tosteel += value;
                    break;
                case SpecEquipParts.Status.unitSize:
                    unitSize += value;
                    break;
                case SpecEquipParts.Status.damageShot:
                    damageShot += value;
                    break;
                case SpecEquipParts.Status.hp:
                    hp += value;
                    break;
                case SpecEquipParts.Status.atkMinRange:
                    atkMinRange += value;
                    break;
                case SpecEquipParts.Status.atkMaxRange:
                    atkMaxRange += value;
                    break;
                case SpecEquipParts.Status.moveSpeed:
                    moveSpeed += value;
                    break;
                case SpecEquipParts.Status.damageRange:
                    damageRange += value;
                    break;
                case SpecEquipParts.Status.addDamage:
                    addDamage += value;
                    break;
            }
        }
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
                stat.Add(status, row.ValueOf(status, item.Level));
        }
        return stat;
    }
}
