using static Foothold.Rules.UnitTable;

namespace Foothold.Rules;

/// <summary>A kind of soldier or vehicle, with arrays for its levels.</summary>
public class UnitRow : ArmedRow
{
    public int id;
    public int lstOrder;
    public int isCash;
    public int tech_group;
    public int parent_id;
    public int maxLevel;
    public int trainTime;
    public int unitSize;
    public float moveSpeed;
    public int parachute;
    public string? attribute;
    public string? icon;
    public string? nation;
    public string? uniqueId;
    public string? prefabId;
    public string? name;
    public string? colType;
    public string? spd_tag;
    public string? desc;

    /// <summary>The unit's pictures; "*" is replaced by the letter of the nation.</summary>
    public string art = "";

    /// <summary>Whether the unit finds hidden mines, and attacks those first.</summary>
    public bool findsMines;
    public bool showList = true;
    public TechType techType;

    /// <summary>How many parts each upgrade requires, for each slot of needPartsId.</summary>
    public Dictionary<int, int[]> partsNumbers;
    public int[] needPartsId;

    /// <summary>
    /// The parts that research in a building takes for each level, up to four kinds. An upgrade in the unit's own window takes
    /// more parts, but no time.
    /// </summary>
    public Dictionary<int, PartClass[]> partsId = [];
    public int[] hp;
    public int[] trainCost;
    public int[] researchCost;
    public int[] researchTime;
    public int[] techBuildingLv;
    public int[] xp;
    public int[]? trainbd_id;

    public UnitRow(Json row)
    {
        id = row["id"].Int;
        lstOrder = row["lstOrder"].Int;
        isCash = row["IsCash"].Int;
        attribute = row.TextOrNull("attribute");
        armour = row.EnumOf("attribute", Armour.Etc);
        tech_group = row["tech_group"].Int;
        parent_id = row["parent_id"].Int;
        icon = row.TextOrNull("Icon");
        nation = row.TextOrNull("nation");
        uniqueId = row.TextOrNull("uniqueId");
        maxLevel = row["maxLevel"].Int;
        techType = row.EnumOf<TechType>("techType");
        prefabId = row.TextOrNull("prefabId");
        name = row.TextOrNull("name");
        trainTime = row["trainTime"].Int;
        unitSize = row["unitSize"].Int;
        moveSpeed = row["moveSpeed"].Float;
        ReadWeapon(row, maxLevel);
        colType = row.TextOrNull("colType");
        spd_tag = row.TextOrNull("spd_tag");
        parachute = row["parachute"].Int;
        findsMines = row["findsMines"].Bool;
        if (row.Has("trainbd_id"))
            trainbd_id = TableReader.Split(row["trainbd_id"].Text);
        int[] Levels(string key) => row.Ints(key, maxLevel);
        hp = Levels("hp");
        trainCost = Levels("trainCost");
        researchCost = Levels("researchCost");
        researchTime = Levels("researchTime");
        techBuildingLv = Levels("techBuildingLv");
        xp = Levels("xp");
        needPartsId = TableReader.Split(row["partsId"].Text);
        partsNumbers = row.PartCounts(needPartsId.Length, maxLevel);
        for (var step = 0; step < row["p_id1"].Count; step++)
            partsId[step] =
            [
                .. Enumerable
                    .Range(1, 4)
                    .Select(slot => new PartClass { id = row[$"p_id{slot}"][step].Int, num = row[$"p_cnt{slot}"][step].Int }),
            ];
        desc = row.TextOrNull("desc");
        art = row["art"].Text;
    }

    /// <summary>The parts that researching this level in a building takes; none in the academy.</summary>
    public IEnumerable<PartClass> ResearchParts(int step) =>
        partsId.GetValueOrDefault(step, []).Where(part => part is { id: >= 0, num: > 0 });

    /// <summary>Whether a school of this kind and level unlocks the unit for a nation.</summary>
    public bool IsUnlockedBy(exType school, int level, string toNation) =>
        school == (techType == TechType.Academy ? exType.ACA : exType.FAC)
        && isCash != 1
        && TableReader.Fits(nation, toNation)
        && techBuildingLv.At(0) <= level;
}
