using static Foothold.Rules.ShipTable;
using static Foothold.Rules.SkillTable;

namespace Foothold.Rules;

/// <summary>A ship of the fleet, with arrays for its levels.</summary>
public class ShipRow
{
    public int id;
    public int levelLimit;
    public string Icon = "";

    /// <summary>The ship's pictures; "*" is replaced by the letter of the nation.</summary>
    public string art = "";
    public string? name;
    public string? desc;
    public string? nation;
    public string? uniqueId;
    public string? colType;
    public bool showList;
    public int[] needPartsId = [];
    public int[] maxLevel = [];
    public int[] priceGold = [];
    public int[] priceIron = [];
    public int[] priceGas = [];
    public int[] priceTitanium = [];
    public int[] costTime = [];
    public int[] energy = [];
    public int[] lv = [];
    public int[] xp = [];
    public Dictionary<int, int[]> partsNumbers = [];
    public SkillType[] skills = new SkillType[maxSkillCount];

    /// <summary>
    /// The skill's level for each slot and ship level; 0 while it is locked. For a slot filled by the player: how it is
    /// unlocked.
    /// </summary>
    public List<int[]> skillLevels = [];
    public int[]? usableSkills;
    public int[] skillunlockGems1st = [];
    public int[] skillunlockGems2nd = [];

    /// <summary>The price of building the ship in the shipyard, by resource.</summary>
    public int[] Price => [priceGold.At(0), priceIron.At(0), priceGas.At(0), priceTitanium.At(0)];

    /// <summary>The price of one upgrade in the ship's own window, by resource. None of them costs gold.</summary>
    public int[] StepPrice(int step) => [0, priceIron.At(step), priceGas.At(step), priceTitanium.At(step)];

    /// <summary>What the ship adds to the fleet's energy. For an unbuilt ship, the value it will start with.</summary>
    public int Energy(int level) => energy.At(level - 1);

    /// <summary>The gem price of a slot, counted from 0, that the ship's level doesn't unlock by itself.</summary>
    public int SlotPrice(int slot) =>
        (slot == maxSkillCount - 1 && skillunlockGems2nd.Length > 0 ? skillunlockGems2nd : skillunlockGems1st).At(
            Array.IndexOf(skillLevels[slot], opensForGems) + 1
        );

    /// <summary>Creates the empty row that lookups return if they find no ship.</summary>
    public ShipRow() { }

    public ShipRow(Json row)
    {
        id = row["id"].Int;
        Icon = $"Icon_Ship_{id:00}";
        art = row["art"].Text;
        name = row.TextOrNull("name");
        desc = row.TextOrNull("desc");
        nation = row.TextOrNull("nation");
        levelLimit = row["levelLimit"].Int;
        showList = row["showList"].Bool;
        uniqueId = row.TextOrNull("uniqueId");
        int[] Levels(string key) => row.Ints(key, levelLimit);
        maxLevel = Levels("maxLv");
        priceGold = Levels("priceGold");
        priceIron = Levels("priceIron");
        priceGas = Levels("priceGas");
        priceTitanium = Levels("priceTitanium");
        costTime = Levels("costTime");
        energy = Levels("engergy");
        lv = Levels("lv");
        xp = Levels("xp");
        colType = row.TextOrNull("colType");
        for (var slot = 0; slot < maxSkillCount; slot++)
        {
            var letter = (char)('A' + slot);
            skills[slot] = row.EnumOf($"skill{letter}", SkillType.NONE);
            skillLevels.Add(row.Ints($"skillLv{letter}"));
        }
        skillunlockGems1st = row.Ints("1st");
        skillunlockGems2nd = row.Ints("2nd");
        // Rows without a nation are only placeholders for future ships
        if (nation?.Contains('N') == true)
            return;
        needPartsId = TableReader.Split(row["partsId"].Text);
        partsNumbers = row.PartCounts(needPartsId.Length, levelLimit);
        usableSkills =
        [
            .. (row.TextOrNull("enskills") ?? throw new FormatException($"Ship {id} has no enskills."))
                .Split('|')
                .Select(piece => piece.Length == 0 ? 0 : TableReader.Split(piece)[0]),
        ];
    }

    /// <summary>Whether a naval base of this level unlocks the ship for a nation.</summary>
    public bool IsUnlockedBy(exType kind, int level, string toNation) =>
        kind == exType.HAR && TableReader.Fits(nation, toNation) && maxLevel.At(0) <= level;
}
