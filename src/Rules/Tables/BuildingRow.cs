namespace Foothold.Rules;

/// <summary>
/// A kind of building, with arrays for its levels. For a price or a duration, entry L belongs to the step from level L to L +
/// 1; for everything else, entry L - 1 belongs to level L.
/// </summary>
public class BuildingRow : ArmedRow
{
    public int id;
    public int resType = -1;
    public int type;
    public int category;
    public int levelLimit;
    public int destroyPoint;
    public int destroyrate;
    public int is_obj;
    public int maxLevel;
    public int atk_bld;
    public int def_bld;
    public string? name;
    public string? attribute;
    public string? desc;
    public string? nation;
    public string? prefabId;
    public string Icon = "";
    public bool showList = true;
    public bool isCommandCenter;
    public bool destructable;
    public bool movable;
    public bool attackable;
    public bool transbase;

    /// <summary>The building's pictures; "*" is replaced by the letter of the nation.</summary>
    public string art = "";
    public Footprint cells;
    public exType ex_type;
    public int[] transformTo;
    public int[] refId;
    public int[] refLv;
    public int[] refCount;
    public int[] hp;
    public int[] xpAdd = [];
    public int[] priceGold;
    public int[] priceIron;
    public int[] priceGas;
    public int[] priceTitanium;
    public int[] costTime;
    public int[] capacityGold;
    public int[] capacityIron;
    public int[] capacityGas;
    public int[] capacityTitanium;
    public int[] createGold;
    public int[] createIron;
    public int[] createGas;
    public int[] createTitanium;

    /// <summary>The capacity for units or ships; only for buildings that hold some.</summary>
    public int[]? unitCapacity;

    /// <summary>What a command centre adds to all production, as a fraction.</summary>
    public float[]? produceIncrease;

    /// <summary>What a mine does when it explodes. It means nothing for other buildings.</summary>
    public MineKind mineKind;

    public BuildingRow(Json row)
    {
        id = row["id"].Int;
        if (row.Has("ResType"))
            resType = row["ResType"].Int;
        name = row.TextOrNull("name");
        attribute = row.TextOrNull("attribute");
        armour = row.EnumOf("attribute", Armour.Etc);
        type = row["type"].Int;
        Icon = row["Icon"].Text;
        desc = row.TextOrNull("desc");
        levelLimit = row["levelLimit"].Int;
        category = row.Has("category") ? row["category"].Int : 1;
        isCommandCenter = row["isCommandCenter"].Bool;
        transformTo = row.SplitOrEmpty("transformTo");
        transbase = row["transbase"].Bool;
        nation = row.TextOrNull("nation");
        destructable = row["destructable"].Bool;
        destroyPoint = row["destroyPoint"].Int;
        movable = row["movable"].Bool;
        refId = row.SplitOrEmpty("refId");
        int[] Levels(string key) => row.Ints(key, levelLimit);
        refLv = Levels("refLv");
        if (row.Has("xpAdd"))
            xpAdd = Levels("xpAdd");
        refCount = Levels("refCount");
        maxLevel = levelLimit;
        hp = Levels("hp");
        priceGold = Levels("priceGold");
        priceIron = Levels("priceIron");
        priceGas = Levels("priceGas");
        priceTitanium = Levels("priceTitanium");
        costTime = Levels("costTime");
        capacityGold = Levels("capacityGold");
        capacityIron = Levels("capacityIron");
        capacityGas = Levels("capacityGas");
        capacityTitanium = Levels("capacityTitanium");
        createGold = Levels("createGold");
        createIron = Levels("createIron");
        createGas = Levels("createGas");
        createTitanium = Levels("createTitanium");
        destroyrate = row["destroyrate"].Int;
        art = row["art"].Text;
        cells = row["cells"] is { Count: 2 } size ? new(size[0].Int, size[1].Int) : new(1, 1);
        ex_type = row.EnumOf("ex_type", exType.NULL);
        is_obj = row["is_obj"].Int;
        if (ex_type == exType.COM)
            produceIncrease = row.Floats("unitCapacity", levelLimit);
        if (ex_type is exType.HAR or exType.TRN or exType.BAR or exType.DUB or exType.TRD or exType.CFC)
            unitCapacity = Levels("unitCapacity");
        prefabId = row.TextOrNull("prefabId");
        attackable = row["attackable"].Bool && (row.Has("weaponType") || ex_type == exType.MIN);
        atk_bld = row["atk_bld"].Int;
        def_bld = row["def_bld"].Int;
        if (ex_type == exType.MIN)
        {
            mineKind = row.EnumOf("mineKind", MineKind.Blast);
            ReadFigures(row, levelLimit);
        }
        else if (attackable)
            ReadWeapon(row, levelLimit);
    }

    /// <summary>The building whose level limits this one's.</summary>
    public exType LimitingBuilding => LimitOf(ex_type);

    /// <summary>The kind of building whose level limits that of another kind.</summary>
    public static exType LimitOf(exType kind) =>
        kind switch
        {
            exType.SYD => exType.HAR,
            exType.TRN => exType.AIR,
            _ => exType.COM,
        };

    /// <summary>How much the building holds of its own resource at each level.</summary>
    public int[] OwnCapacity =>
        resType switch
        {
            0 => capacityGold,
            1 => capacityIron,
            2 => capacityGas,
            3 => capacityTitanium,
            _ => [],
        };

    /// <summary>How much of its own resource the building makes in an hour at each level.</summary>
    public int[] HourlyOutput =>
        resType switch
        {
            0 => createGold,
            1 => createIron,
            2 => createGas,
            3 => createTitanium,
            _ => [],
        };

    /// <summary>Whether both rows are the same building, perhaps of different nations. Other buildings may share its pictures.</summary>
    public bool IsSame(BuildingRow other) => id == other.id || art == other.art && nation != other.nation;

    /// <summary>How many of these buildings a base may have, by the level of the limiting building.</summary>
    public int MaxCountAt(int level) => level >= 1 && level <= refCount.Length ? refCount[level - 1] : 0;

    /// <summary>The price of one step, by resource.</summary>
    public int[] Price(int step) => [priceGold.At(step), priceIron.At(step), priceGas.At(step), priceTitanium.At(step)];

    public int[] Capacity(int level) =>
        level < 1
            ? new int[4]
            : [capacityGold.At(level - 1), capacityIron.At(level - 1), capacityGas.At(level - 1), capacityTitanium.At(level - 1)];

    /// <summary>What the building produces in an hour at this level, by resource.</summary>
    public int[] OutputAt(int level) =>
        level < 1
            ? new int[4]
            : [createGold.At(level - 1), createIron.At(level - 1), createGas.At(level - 1), createTitanium.At(level - 1)];

    /// <summary>The experience gained on reaching this level; the upgrade window shows it one level earlier.</summary>
    public int Experience(int level) => xpAdd.At(level - 2);
}
