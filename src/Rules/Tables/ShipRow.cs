using static Foothold.Rules.ShipTable;
using static Foothold.Rules.SkillTable;

namespace Foothold.Rules;

/// <summary>A ship of the fleet and its levels, side by side.</summary>
public class ShipRow
{
    public int id;
    public int levelLimit;
    public string Icon = "";

    /// <summary>Its pictures; "*" stands for the letter of the nation.</summary>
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

    /// <summary>By slot and ship level: closed at 0, else the skill's level. In a slot that the player fills, how it opens.</summary>
    public List<int[]> skillLevels = [];
    public int[]? usableSkills;
    public int[] skillunlockGems1st = [];
    public int[] skillunlockGems2nd = [];

    /// <summary>What the yard takes for building it, by resource.</summary>
    public int[] Price => [priceGold.At(0), priceIron.At(0), priceGas.At(0), priceTitanium.At(0)];

    /// <summary>The price of one step in the ship's own window, by resource. None of them takes gold.</summary>
    public int[] StepPrice(int step) => [0, priceIron.At(step), priceGas.At(step), priceTitanium.At(step)];

    /// <summary>What it adds to the fleet's energy. Before it is built this tells what it will begin with.</summary>
    public int Energy(int level) => energy.At(level - 1);

    /// <summary>The gems for a slot, counted from 0, that the ship's level doesn't open by itself.</summary>
    public int SlotPrice(int slot) =>
        (slot == maxSkillCount - 1 && skillunlockGems2nd.Length > 0 ? skillunlockGems2nd : skillunlockGems1st).At(
            Array.IndexOf(skillLevels[slot], opensForGems) + 1
        );

    /// <summary>No ship: what a look-up gives that found none.</summary>
    public ShipRow() { }

    public ShipRow(Json row)
    {
        id = row["id"].Int;
        Icon = $"Icon_Ship_{id:00}";
        art = row["art"].Text;
        name = row.TextOrNone("name");
        desc = row.TextOrNone("desc");
        nation = row.TextOrNone("nation");
        levelLimit = row["levelLimit"].Int;
        showList = row["showList"].Bool;
        uniqueId = row.TextOrNone("uniqueId");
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
        colType = row.TextOrNone("colType");
        for (var slot = 0; slot < maxSkillCount; slot++)
        {
            var letter = (char)('A' + slot);
            if (row[$"skill{letter}"].Text.Length > 0)
                skills[slot] = row.Name<SkillType>($"skill{letter}");
            skillLevels.Add(row.Ints($"skillLv{letter}"));
        }
        skillunlockGems1st = row.Ints("1st");
        skillunlockGems2nd = row.Ints("2nd");
        // Rows of no nation only keep the place of a ship to come
        if (nation?.Contains('N') == true)
            return;
        needPartsId = TableReader.Split(row["partsId"].Text);
        partsNumbers = row.PartCounts(needPartsId.Length, levelLimit);
        usableSkills =
        [
            .. (row.TextOrNone("enskills") ?? throw new FormatException($"Ship {id} has no enskills."))
                .Split('|')
                .Select(piece => piece.Length == 0 ? 0 : TableReader.Split(piece)[0]),
        ];
    }

    /// <summary>Whether a naval base of this level makes it known to a nation.</summary>
    public bool ComesWith(exType kind, int level, string toNation) =>
        kind == exType.HAR && TableReader.Fits(nation, toNation) && maxLevel.At(0) <= level;
}
