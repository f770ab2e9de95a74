using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The tables behind prices, times and rewards: the same ones that the game uses.</summary>
public sealed class GameTables(TableShelf shelf)
{
    readonly Json server = shelf.Read(TableShelf.ServerTable);
    readonly Json menus = shelf.Read("SpecNationShopList");
    readonly Json offers = shelf.Read("SpecRewardTransport");
    readonly ConstantTable.InfoHq[] centres = ConstantTable.ReadHq(shelf.Read("SpecVars"));
    readonly ConstantTable.InfoUnit[] armies = ConstantTable.ReadUnit(shelf.Read("SpecVars"));
    readonly ConstantTable.InfoNavalbase[] harbours = ConstantTable.ReadNavalbase(shelf.Read("SpecVars"));
    readonly Goods[] giftsU = ConstantTable.ReadGifts(shelf.Read("SpecVars"), "U");
    readonly Goods[] giftsG = ConstantTable.ReadGifts(shelf.Read("SpecVars"), "G");
    readonly Dictionary<(int, int), LootRow> loot = TableReader
        .Groups(shelf.Read("SpecPvpSteal"), row => new LootRow(row))
        .ToDictionary(row => (row.id, row.lv));

    public TableShelf Shelf => shelf;

    /// <summary>The files that the game downloads.</summary>
    public IEnumerable<(string Name, int Version, string Path)> Shared => shelf.Files.Where(file => file.Name != TableShelf.ServerTable);

    // What is built, trained and made
    public BuildingRow[] Buildings { get; } = shelf.Rows("SpecBuilding", row => new BuildingRow(row));
    public UnitRow[] Units { get; } = shelf.Rows("SpecUnit", row => new UnitRow(row));
    public ShipRow[] Ships { get; } = shelf.Rows("SpecShip", row => new ShipRow(row));
    public SkillRow[] Skills { get; } = shelf.Rows("SpecSkill", row => new SkillRow(row));
    public PartRow[] Parts { get; } = shelf.Rows("SpecParts", row => new PartRow(row));
    public MaterialRow[] Materials { get; } = shelf.Rows("SpecMaterial", row => new MaterialRow(row));
    public EquipmentRow[] EquipParts { get; } = shelf.Rows("SpecEquipParts", row => new EquipmentRow(row));
    public SupplyRow[] UpgradeParts { get; } = shelf.Rows("SpecUpgradeParts", row => new SupplyRow(row));

    // What is won
    public LevelTable Levels { get; } = new(shelf.Read("SpecLevelup"));
    public LeagueRow[] Leagues { get; } = shelf.Rows("SpecLeague", row => new LeagueRow(row));

    /// <summary>The prizes by season rank, the first place first.</summary>
    public PrizeRow[] Prizes { get; } = [.. shelf.Rows("SpecSeasonRwd", row => new PrizeRow(row)).OrderBy(row => row.rnk)];
    public Json Stages { get; } = shelf.Read("SpecPve");
    public Json Missions { get; } = shelf.Read("SpecMission");
    public Dictionary<string, AchievementUnit> Goals { get; } = AchievementTable.Read(shelf.Read("SpecAchievement"));
    public Dictionary<string, Goods[]> GoalRewards { get; } = AchievementTable.ReadRewards(shelf.Read("SpecRewardList"));

    // What can be bought, and what comes on its own
    public Dictionary<string, StoreRow> Store { get; } = StoreTable.ReadItems(shelf.Read("SpecStoreItems"));
    public Dictionary<string, Goods[]> Boxes { get; } = StoreTable.ReadPackages(shelf.Read("SpecStorePackage"));
    public Dictionary<string, string[]> Shelves { get; } = StoreTable.ReadLists(shelf.Read("SpecStoreList"));
    public Dictionary<int, CrateRow> Crates { get; } = TableReader.ById(shelf.Read("SpecAdmobBoxList"), row => new CrateRow(row));
    public Dictionary<int, CrateContentRow> InCrates { get; } =
        TableReader.ById(shelf.Read("SpecAdmobRewardList"), row => new CrateContentRow(row));
    public SpyRow[] SpyUnits { get; } = TableReader.Rows(shelf.Read("SpecSpy")["1"], row => new SpyRow(row));
    public SpyRow[] SpyShips { get; } = TableReader.Rows(shelf.Read("SpecSpy")["2"], row => new SpyRow(row));

    public BuildingRow? Building(int id) => id >= 0 && id < Buildings.Length ? Buildings[id] : null;

    public Footprint Footprint(int id) => Building(id)?.cells ?? new(1, 1);

    public UnitRow? Unit(int id) => Array.Find(Units, unit => unit.id == id);

    public ShipRow? Ship(int id) => id >= 0 && id < Ships.Length ? Ships[id] : null;

    /// <summary>How many squads a command centre of this level allows.</summary>
    public int Squads(int centre) => Level(centres, centre).val3;

    /// <summary>The highest level of army room that a command centre of this level allows.</summary>
    public int HighestArmyRoom(int centre) => Level(centres, centre).val1;

    /// <summary>The room in one squad at this level of army room.</summary>
    public int SquadRoom(int armyRoom) => Level(armies, armyRoom).val2;

    /// <summary>The price in gold of this level of army room.</summary>
    public int ArmyRoomPrice(int armyRoom) => Level(armies, armyRoom).val3;

    public int Berths(int navalBase) => Level(harbours, navalBase).val1;

    static T Level<T>(T[] levels, int level) => levels[Math.Clamp(level, 0, levels.Length - 1)];

    /// <summary>The gifts for coming back, by day.</summary>
    public Goods[] Gifts(string nation) => nation == "U" ? giftsU : giftsG;

    /// <summary>What a raid can take from a building of this row and level.</summary>
    public LootRow? LootOf(int id, int level) => loot.GetValueOrDefault((id, level));

    /// <summary>The gold for replacing the freighter's current offer.</summary>
    public int OfferPrice(int dock) => offers[$"{dock}"]["rst_gd"].Int;

    /// <summary>What a transport dock of this level can bring home: goods, their probability and their amount.</summary>
    public Json Voyages(int dock) => server["voyages"][$"{dock}"];

    /// <summary>The number of the menu tab that offers a building; -1 if the nation can't build it.</summary>
    public int TabOf(string nation, int id)
    {
        var tabs = menus["listBuilding"][nation];
        for (var tab = 0; tab < tabs.Count; tab++)
            if (tabs[tab].Any(cell => cell.Int == id))
                return tab;
        return -1;
    }

    public IEnumerable<BuildingRow> Orderable(string nation) =>
        menus["listBuilding"][nation].SelectMany(tab => tab).Select(cell => Buildings[cell.Int]);

    public Json NewAccount => server["new_account"];

    public Json StageBase(string stage) => server["stages"][stage];

    /// <summary>The plans for neighbours' bases, and how well each is guarded. Journeys can choose from them.</summary>
    public (string Name, double Guarded)[] NeighbourPlans
    {
        get => field ??= [.. server["neighbours"].Select(one => (one["plan"].Text, one["guarded"].Double))];
        set;
    }

    /// <summary>The fraction of the allowed guns, guards and mines that neighbours of a level actually have.</summary>
    public double Guarded(int centre) => server["guarded"][$"{centre}"]["share"].Double;

    /// <summary>The fraction of their soldiers that neighbours send to raid an absent player with this command centre.</summary>
    public double Raiding(int centre) => server["raiding"][$"{centre}"]["share"].Double;

    /// <summary>The places in a plan, in the order in which they are used.</summary>
    public IEnumerable<(BuildingRow Row, int X, int Z)> Plan(string name) =>
        server["bases"].SplitOrEmpty(name).Chunk(3).Select(place => (Buildings[place[0]], place[1], place[2]));
}
