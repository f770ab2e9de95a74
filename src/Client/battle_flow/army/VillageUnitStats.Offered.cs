namespace Foothold.Client;

/// <summary>More lists of the army and the fleet, for scenes.</summary>
public sealed partial class VillageUnitStats
{
    public sealed partial record MyShip
    {
        public string name => SpecShip.GetSpecWithId(shipSpecId).name ?? "";
        public string uniqueId => SpecShip.GetSpecWithId(shipSpecId).uniqueId ?? "";
        public int energy => shipLevel > 0 ? SpecShip.GetSpecWithId(shipSpecId).Energy(shipLevel) : 0;
        public SpecSkill.SkillType[] skillTypes => [.. Skills.Keys];
        public int[] skillLevels => [.. Skills.Values.Select(skill => skill[0])];
        Dictionary<SpecSkill.SkillType, int[]> Skills => shipLevel > 0 ? SpecShip.GetSkillLv(shipSpecId, shipLevel) : [];
    }

    public Building?[] shipPlaceIndexObject => Array.ConvertAll(TFGrid.instance!.shipPosi, ship => ship.OrNull()?.Get<Building>());

    public int finalEnergy => UserData.instance!.GetTotalShipEnergy();

    /// <summary>The level of each skill; the index is the skill's type minus one.</summary>
    public int[] finalSkillLevels => [.. Skills.Select(skill => skill?.lv ?? 0)];
    public MyShip?[] finalShipLink => [.. Skills.Select(skill => skill is null ? null : ShipOf(skill.shipId))];

    static IEnumerable<UserData.MyshipSkills?> Skills
    {
        get
        {
            var skills = UserData.instance!.GetShipSkills();
            return Enum.GetValues<SpecSkill.SkillType>()
                .Where(type => type != SpecSkill.SkillType.NONE)
                .Select(type => skills.GetValueOrDefault(SpecSkill.GetSpecKey(type).id));
        }
    }

    // These do nothing, because all lists are computed on every call
    public void Init() { }

    public static void SetShipSkill(MyShip myShip, int shipSpecId) { }

    public void SetAllShipSkills() { }

    public void CalculateFinalSkills() { }

    public void SetAllShipLevels(int[] shipLevels)
    {
        foreach (var ship in UserData.instance!.MyShip().Where(ship => ship.ShipType < shipLevels.Length))
            ship.Level = shipLevels[ship.ShipType];
    }

    public void RemoveShipOnDock(int slotIndex) => TFGrid.instance!.shipPosi[slotIndex].OrNull()?.Destroy();

    /// <summary>The squad that a barracks or hangar holds. Null for other buildings.</summary>
    public UnitHolder? GetOrCreateHolder(int buildingSpecId, int uniqueIdBuilding) =>
        Building.bldList.Find(building => building.uniqueId == uniqueIdBuilding)
            is { infoJson: { } record, specBldInfo.ex_type: SpecBuilding.exType.BAR or SpecBuilding.exType.TRN }
            ? UserData.instance!.MakeUnitHolder(record, true)
            : null;

    public static void AddUnitCount(UnitHolder holder, int amount) => holder.count += amount;

    public static void MinusUnitCount(UnitHolder holder, int amount) => holder.count -= amount;

    public static void SetUnitCount(UnitHolder holder, int amount) => holder.count = amount;

    public static void DropUnit(Vector3 worldPos, bool flag) => DropUnit(worldPos);
}
