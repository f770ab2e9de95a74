using Foothold.Rules;
using exType = Foothold.Rules.SpecBuilding.exType;

namespace Foothold.GameServer;

/// <summary>The rows that prices, times and gains come from: the same ones that the game shows.</summary>
public sealed class GameTables(TableShelf shelf)
{
    readonly Json server = shelf.Read(TableShelf.ServerBook);
    readonly Json shops = shelf.Read("SpecNationShopList");
    readonly Json offers = shelf.Read("SpecRewardTransport");
    readonly Json vars = shelf.Read("SpecVars");

    public TableShelf Shelf => shelf;
    public BuildingRow[] Buildings { get; } = TableReader.Rows(shelf.Read("SpecBuilding"), row => new BuildingRow(row));
    public UnitRow[] Units { get; } = TableReader.Rows(shelf.Read("SpecUnit"), row => new UnitRow(row));
    public SpecShip.Info[] Ships { get; } = TableReader.Rows(shelf.Read("SpecShip"), row => new SpecShip.Info(row));
    public SkillRow[] Skills { get; } = TableReader.Rows(shelf.Read("SpecSkill"), row => new SkillRow(row));
    public SpecParts.Info[] Parts { get; } = TableReader.Rows(shelf.Read("SpecParts"), row => new SpecParts.Info(row));
    public SpecMaterial.Info[] Materials { get; } = TableReader.Rows(shelf.Read("SpecMaterial"), row => new SpecMaterial.Info(row));
    public SpecUpgradeParts.Info[] UpgradeParts { get; } =
        TableReader.Rows(shelf.Read("SpecUpgradeParts"), row => new SpecUpgradeParts.Info(row));
    public SpecEquipParts.Info[] EquipParts { get; } = TableReader.Rows(shelf.Read("SpecEquipParts"), row => new SpecEquipParts.Info(row));
    public SpecLeague.Info[] Leagues { get; } = TableReader.Rows(shelf.Read("SpecLeague"), row => new SpecLeague.Info(row));
    public SpecSpy.Info[] SpyUnits { get; } = TableReader.Rows(shelf.Read("SpecSpy")["1"], row => new SpecSpy.Info(row));
    public SpecSpy.Info[] SpyShips { get; } = TableReader.Rows(shelf.Read("SpecSpy")["2"], row => new SpecSpy.Info(row));
    public Json Stages { get; } = shelf.Read("SpecPve");
    public Json Missions { get; } = shelf.Read("SpecMission");
    public Dictionary<string, AchievementUnit> Goals { get; } = SpecAchievement.Read(shelf.Read("SpecAchievement"));
    public Dictionary<string, Goods[]> GoalRewards { get; } = SpecAchievement.ReadRewards(shelf.Read("SpecRewardList"));
    public Dictionary<string, SpecStore.Info> Store { get; } = SpecStore.ReadItems(shelf.Read("SpecStoreItems"));
    public Dictionary<string, Goods[]> Boxes { get; } = SpecStore.ReadPackages(shelf.Read("SpecStorePackage"));
    public Dictionary<string, string[]> Shelves { get; } = SpecStore.ReadLists(shelf.Read("SpecStoreList"));
    public Dictionary<int, SpecAdmbbBoxList.Info> Crates { get; } = SpecAdmbbBoxList.Read(shelf.Read("SpecAdmobBoxList"));
    public Dictionary<int, SpecAdmobRewardList.Info> InCrates { get; } = SpecAdmobRewardList.Read(shelf.Read("SpecAdmobRewardList"));

    public SpecLevelup Levels { get; } = new(shelf.Read("SpecLevelup"));

    public SpecVars.InfoHq Hq(int level) => hq[Math.Clamp(level, 0, hq.Length - 1)];

    public SpecVars.InfoUnit Army(int room) => army[Math.Clamp(room, 0, army.Length - 1)];

    public int Berths(int navalBase) => berths[Math.Clamp(navalBase, 0, berths.Length - 1)].val1;

    /// <summary>What coming back brings, by day.</summary>
    public Goods[] Gifts(string nation) => nation == "U" ? gifts.U : gifts.G;

    public Json NewAccount => server["new_account"];

    public Json StageBase(string stage) => server["stages"][stage];

    /// <summary>Gold for another offer than the one that the freighter has.</summary>
    public int OfferPrice(int dock) => offers[$"{dock}"]["rst_gd"].Int;

    /// <summary>What a transport dock of this level can bring home: goods, how often, how many.</summary>
    public Json Voyages(int dock) => server["voyages"][$"{dock}"];

    /// <summary>The plans that the bases of neighbours follow, and how well they are guarded there.</summary>
    public (string Name, double Guarded)[] NeighbourPlans =>
        [.. server["neighbours"].Select(one => (one["plan"].Text, one["guarded"].Double))];

    /// <summary>The part of all the guns, guards and mines that they may own which neighbours of a level have.</summary>
    public double Guarded(int centre) => server["guarded"][$"{centre}"]["share"].Double;

    /// <summary>Where a plan has room for what, the places that are taken first in front.</summary>
    public IEnumerable<(BuildingRow Row, int X, int Z)> Plan(string name) =>
        server["bases"].SplitOrNone(name).Chunk(3).Select(place => (Buildings[place[0]], place[1], place[2]));

    public BuildingRow? Building(int id) => id >= 0 && id < Buildings.Length ? Buildings[id] : null;

    /// <summary>What a raid can take from a building of this row and level.</summary>
    public SpecSteal.Info? Steal(int id, int level) => steal.GetValueOrDefault((id, level));

    public UnitRow? Unit(int id) => Array.Find(Units, unit => unit.id == id);

    public SpecShip.Info? Ship(int id) => id >= 0 && id < Ships.Length ? Ships[id] : null;

    public Footprint Footprint(int id) => Building(id)?.cells ?? new(1, 1);

    /// <summary>The list that a building is ordered from; -1 when a nation can't order it.</summary>
    public int TabOf(string nation, int id)
    {
        var tabs = shops["listBuilding"][nation];
        for (var tab = 0; tab < tabs.Count; tab++)
            if (tabs[tab].Any(cell => cell.Int == id))
                return tab;
        return -1;
    }

    public IEnumerable<BuildingRow> Orderable(string nation) =>
        shops["listBuilding"][nation].SelectMany(tab => tab).Select(cell => Buildings[cell.Int]);

    readonly Dictionary<(int, int), SpecSteal.Info> steal = SpecSteal
        .Read(shelf.Read("SpecPvpSteal"))
        .ToDictionary(row => (row.id, row.lv));
    readonly (Goods[] U, Goods[] G) gifts = (
        SpecVars.ReadGifts(shelf.Read("SpecVars"), "U"),
        SpecVars.ReadGifts(shelf.Read("SpecVars"), "G")
    );
    readonly SpecVars.InfoHq[] hq = SpecVars.ReadHq(shelf.Read("SpecVars"));
    readonly SpecVars.InfoUnit[] army = SpecVars.ReadUnit(shelf.Read("SpecVars"));
    readonly SpecVars.InfoNavalbase[] berths = SpecVars.ReadNavalbase(shelf.Read("SpecVars"));

    /// <summary>What the ranks of a season win, the first in front.</summary>
    public SpecSeasonRwd.Info[] Prizes { get; } =
    [.. TableReader.Rows(shelf.Read("SpecSeasonRwd"), row => new SpecSeasonRwd.Info(row)).OrderBy(row => row.rnk)];

    public Json Vars => vars;
}

/// <summary>A row of the building table, with what only the server asks it.</summary>
public sealed class BuildingRow(Json row) : SpecBuilding.Info(row)
{
    /// <summary>The building whose level decides how far this one may go.</summary>
    public exType Reference =>
        ex_type switch
        {
            exType.SYD => exType.HAR,
            exType.TRN => exType.AIR,
            _ => exType.COM,
        };

    public int[] Room =>
        resType switch
        {
            0 => capacityGold,
            1 => capacityIron,
            2 => capacityGas,
            3 => capacityTitanium,
            _ => [],
        };
    public Arms Arms { get; } = new(row, row["levelLimit"].Int);
    public int[] Output =>
        resType switch
        {
            0 => createGold,
            1 => createIron,
            2 => createGas,
            3 => createTitanium,
            _ => [],
        };
}

/// <summary>A row of the unit table, with how somebody of this kind fights.</summary>
public sealed class UnitRow(Json row) : SpecUnit.Info(row)
{
    public Arms Arms { get; } = new(row, row["maxLevel"].Int);
    public float Speed { get; } = row["moveSpeed"].Float * Fighting.Pace;
}

/// <summary>A row of the skill table, with what a ship fires for it.</summary>
public sealed class SkillRow(Json row) : SpecSkill.Info(row)
{
    public Arms Arms { get; } = new(row, row["maxLevel"].Int);

    /// <summary>Energy for the first time, the second and so on.</summary>
    public int[] Costs { get; } = row.Ints("costPenalty");
}
