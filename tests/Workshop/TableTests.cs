using System.Text.RegularExpressions;
using Foothold.Workshop.Tables;
using Xunit;

namespace Foothold.Tests;

/// <summary>The real tables, with one thing broken in each case: somebody must notice, and say what. Other numbers than today's must do as well.</summary>
public sealed class TableTests
{
    static readonly string content = FindContent();
    static readonly Dictionary<string, string> tables = Workbook.Read(Path.Combine(content, "tables")), texts = Workbook.Read(Path.Combine(content, "texts"));

    [Fact]
    public void The_tables_keep_every_law() => Assert.Empty(Law.Check(new(tables, texts)));

    [Theory]
    // Slips in a file
    [InlineData("SpecUnit", "lstOrder ", "lstOrdre ", "SpecUnit has no column \"lstOrdre\"")]
    [InlineData("SpecUnit", @"moveSpeed  at", "moveSpeed at", "19 cells for 18 columns")]
    [InlineData("SpecUnit", "=4 . unitSize", "=4 * unitSiz", "nothing is called \"unitSiz\"")]
    [InlineData("SpecUnit", "shootType +Single\n", "", "shootType is missing")]
    [InlineData("SpecUnit", "25  0  ", "25  99 ", "there is no line 99")]
    [InlineData("SpecSkill", @"(?m)^(numofparts .*) \d+$", "$1", "numofparts has 9 entries for 10 levels")]
    [InlineData("SpecBuilding", "ex_type +DFB", "ex_type  Dfb", "Dfb is none of")]
    [InlineData("SpecBuilding", @"1\|2\|3", "1|2|333", "SpecBuilding has no row 333")]
    [InlineData("SpecStatus", "@stat_", "@stet_", "there is no text stet_hp")]
    [InlineData("kr/units", "unit0 = ", "unit0 = {0} ", "unit0 has other places than")]
    [InlineData("en/units", "unit0 = ", "unit0 = {unit999}", "there is no text unit999")]
    // Buildings
    [InlineData("SpecBuilding", "levels  1\n    unitCapacity  20\n\n", "levels  1\n    nation  U\n    unitCapacity  20\n\n", "nation G has no CFC")]
    [InlineData("SpecBuilding", @"(?m)^(25 +watchtower_u +Watchtower +)26", "${1}27", "belongs to another family")]
    [InlineData("SpecBuilding", "(?m)^(45 +guards +Guard post +)DUB", "${1}BAR", "the code wants a DUB")]
    [InlineData("SpecBuilding", @"(?m)^(14 .* \d+:)4", "${1}5", "exceeds the 4 places")]
    [InlineData("SpecBuilding", @"capacityTitanium +\d+%", "capacityTitanium  0%", "no room for a resource")]
    [InlineData("SpecBuilding", "(?m)^(18 +ironmine +Iron works +)1", "${1}0", "room for something else")]
    [InlineData("SpecBuilding", "1 1 2 2 3 3 4", "1 1 2 2 3 3 3", "must go from 1 to 4")]
    [InlineData("SpecBuilding", @"(?m)^(    unitCapacity +)\d{4}", "${1}100", "too short to be seen")]
    [InlineData("SpecBuilding", "info +hp\n", "", "its panel is empty")]
    [InlineData("SpecBuilding", @"(?m)^(6 +partsfactory.*?)\d+:1", "${1}1:1", "refCount allows it before refLv does")]
    [InlineData("SpecNationShopList", @"\[4, 5, 6", "[12, 4, 5, 6", "must be the intelligence office")]
    [InlineData("SpecNationShopList", ", 47, 35", ", 35", "no menu in SpecNationShopList offers it")]
    [InlineData("SpecBuilding", @"\z", "---\nid  like\n51  12\n", "what is unused has no rows")]
    // Prices
    [InlineData("SpecBuilding", @"(?m)^priceGold +[\d.]+%", "priceGold  500%", "and the stores of command centre")]
    [InlineData("balance", @"(?s), \d+(\]\[of\] .*?), \d+(\]\[of\], tidy)", ", 200$1, 1$2", "titanium")]
    [InlineData("SpecBuilding", @"since\(refCount, level\)", "since(refCount, 1)", "level 17 allows nothing new")]
    // Army and fleet
    [InlineData("SpecLeague", "\n21  ", "\n22  ", "the number before it is missing")]
    [InlineData("balance", @"(squads( +\d+){4}) \d+", "$1 4", "level 5 has 4 squads")]
    [InlineData("SpecUnit", "unitSize  15", "unitSize  10", "the tutorial counts 2 in a squad")]
    [InlineData("SpecUnit", @"(?m)^(18 +Heavy tank +\d+ +[\d|]+ +)\d+", "${1}25", "takes 25 of ")]
    [InlineData("SpecUnit", @"3\|14", "3|14|1", "parts, ranges, levels")]
    [InlineData("SpecUnitSubWeaponLevel", @"SpecUnit\[50\].levels", "2", "has 2 levels, and its unit 5")]
    [InlineData("SpecSkill", "SBD", "SBX", "the code knows no such skill")]
    [InlineData("SpecShip", @"2\|0\|13\|17", "0|13|17", "must be among enskills")]
    // Goods and shops
    [InlineData("SpecParts", @"(?m)^(4 +Medical kit +\d +\d +)\d", "${1}0", "its materials, their counts")]
    [InlineData("SpecEquipParts", @"min\(id \+ 1", "min(id + 2", "doesn't grow into its own next grade")]
    [InlineData("SpecLeague", @"(?m)^(9 +Gold I +I +)\d+", "${1}100 ", "below the league before")]
    [InlineData("SpecStoreItems", "(bp_03.*?)PS17", "$1PS77", "nothing is called PS77")]
    [InlineData("SpecStoreList", @"\[""s"", ""b""\]", @"[""s""]", "must have a few and a crate")]
    [InlineData("SpecAchievement", @"(raids_won +\d+ \d+) \d+", "$1 1", "each harder than the last")]
    // Campaign and first hour
    [InlineData("Server", @"(?m)^1  1$", "4  1", "its base has no command centre")]
    [InlineData("SpecSpy", "id = 25, 1,", "id = 25, 500,", "must be able to pay it")]
    [InlineData("Server", @"(?m)^(4 +7 +1 +)\d+ +\d+", "${1}14  24", "has no free ground")]
    [InlineData("first_light", @"(?m)^(.{26})x\.", "$1.x", "mines of stage 1001")]
    [InlineData("sea_wall", "C{7}", "CCCCCC.", "must cover 7 x 7 cells")]
    [InlineData("SpecPve", "broken_pier", "broken_peer", "there is no plan called")]
    [InlineData("Server", @"res_0 +\d+", "res_0  500", "can't be paid at once")]
    // Texts
    [InlineData("kr/tips", "(?m)^ui_loading_battle_tip_7 = .*\n", "", "Korean has no ui_loading_battle_tip_7")]
    [InlineData("en/interface", "ui_btn_army = Army", "ui_btn_army = All your soldiers", "ui_btn_army has room for 14 letters")]
    [InlineData("all/film", "(?m)^ui_movie_opening_Scene_20 = .*\n", "", "there is no text ui_movie_opening_Scene_20")]
    [InlineData("all/film", @"\$3\.2\$", "$$2.9$$", "its times must follow the line before")]
    public void A_fault_is_told_with_its_place(string file, string what, string instead, string fault)
    {
        var (path, text) = tables.Concat(texts).Single(one => one.Key.EndsWith($"/{file}.txt", StringComparison.Ordinal));
        var broken = new Regex(what).Replace(text, instead, 1);
        Assert.NotEqual(text, broken);
        Dictionary<string, string> With(Dictionary<string, string> files) => files.ToDictionary(one => one.Key, one => one.Key == path ? broken : one.Value);
        var faults = Law.Check(new(With(tables), With(texts))).ToArray();
        Assert.Contains(faults, one => one.Contains(fault, StringComparison.Ordinal) && Regex.IsMatch(one, @"content/(tables|texts)/[\w/]+\.txt:\d+: "));
    }

    /// <summary>Rows with other columns can follow, or come in a section of their own; those above stay.</summary>
    [Theory]
    [InlineData("id  name\n1  one\n2  two\n---\nid  like  name\n3  1  three", 3)]
    [InlineData("[first]\n---\nid  name\n1  one\n---\nid  size\n2  9\n[next]\n---\nid  like\n3  1", 3)]
    public void Rows_can_be_added_with_columns_of_their_own(string text, int rows) =>
        Assert.Equal(rows, new Sheet("table.txt", text.StartsWith('[') ? text : "---\n" + text).Sections.Sum(section => section.Lines!.Count));

    [Fact]
    public void A_missing_table_is_missed()
    {
        var others = tables.Where(one => !one.Key.EndsWith("/SpecSpy.txt", StringComparison.Ordinal)).ToDictionary();
        Assert.Contains(new Workbook(others, texts).Faults, fault => fault.Contains("the table SpecSpy is missing", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("=2 + 3 * 4 ^ 2", "50")]
    [InlineData("=-2 ^ 2 + 12%", "-3.88")]
    [InlineData("=if(3 > 2 and not_asked = 7, 1, 0)", "1")]
    [InlineData("=[10, 20..22][2][3]", "22")]
    [InlineData("=since(\"2:1 6:3\", 5)", "1")]
    [InlineData("=tidy(12999, 2)", "12000")]
    [InlineData("=sharp(0.123456, 3)", "0.123")]
    [InlineData("Icon_{not_asked:000} for {0}", "Icon_007 for {0}")]
    public void Formulas_calculate(string cell, string value) => Assert.Equal(value, Value.Text(Formula.Of(cell)!.Calculate(new Scope { ["not_asked"] = 7.0 })));

    [Theory]
    [InlineData("=1 +")]
    [InlineData("=(1")]
    [InlineData("=1 ~ 2")]
    [InlineData("=[1, 2][3]")]
    [InlineData("=floor(\"x\")")]
    [InlineData("=nothing")]
    public void A_formula_that_makes_no_sense_says_so(string cell) => Assert.Throws<FormatException>(() => Formula.Of(cell)!.Calculate(new Scope()));

    [Fact]
    public void A_version_rises_with_its_table_and_only_then()
    {
        var file = Path.GetTempFileName();
        try
        {
            int Next(string text)
            {
                var versions = new Versions(file);
                var version = versions.Of("SpecUnit", text);
                versions.Save();
                return version;
            }
            Assert.Equal([1, 1, 2, 3], ((string[])["a", "a", "b", "a"]).Select(Next));
            // Two branches were merged, and each had its own third version
            File.AppendAllText(file, "SpecUnit\t3\tanother\n");
            Assert.Equal([4, 4], ((string[])["a", "a"]).Select(Next));
        }
        finally
        {
            File.Delete(file);
        }
    }

    internal static string FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "tables"))) return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException("These tests belong into the project's folder.");
    }
}
