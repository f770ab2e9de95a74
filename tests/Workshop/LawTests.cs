using System.Text.RegularExpressions;
using Foothold.Workshop.Tables;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// The real tables, with one cell set to something that is wrong in any balance: it must be noticed, and its place reported.
/// Cells are found by name, so the game's numbers can change freely.
/// </summary>
public sealed partial class LawTests
{
    static readonly string content = Path.Combine(SourceCode.Root, "content");
    static readonly Dictionary<string, string> tables = Workbook.Read(Path.Combine(content, "tables"));
    static readonly Dictionary<string, string> texts = Workbook.Read(Path.Combine(content, "texts"));

    const string TwentyOnes = "1 1 1 1 1 1 1 1 1 1 1 1 1 1 1 1 1 1 1 1";

    [Fact]
    public void The_tables_obey_every_law() => Assert.Empty(Law.Check(new(tables, texts)));

    /// <summary>Reminders are printed, but don't make a check fail.</summary>
    [Fact]
    public void Unfinished_content_gives_reminders_instead_of_faults()
    {
        static Dictionary<string, string> With(Dictionary<string, string> files, string name, Func<string, string> change) =>
            files.ToDictionary(
                file => file.Key,
                file => file.Key.EndsWith(name, StringComparison.Ordinal) ? change(file.Value) : file.Value
            );

        var more = With(
            tables,
            "/SpecBuilding.txt",
            text => $"{text}\n[more]\n---\nid   like  key       name      refCount\n190  12    testhall  Testhall  4:1\n"
        );
        more = With(more, "/SpecNationShopList.txt", text => text.Replace(", 12,", ", 12, 190,", StringComparison.Ordinal));
        var words = With(texts, "en/buildings.txt", text => $"{text}\nbld_testhall_desc = Nobody lives here.\n");
        var book = new Workbook(more, words);
        Assert.Empty(Law.Check(book));
        Assert.Equal(3, Law.Reminders(book).Except(Law.Reminders(new(tables, texts))).Count());
    }

    /// <param name="row">
    /// The first cell of a row, a "[section]" for the values that its rows share, or "" for those of the whole file.
    /// </param>
    [Theory]
    // Buildings
    [InlineData("SpecBuilding", "12", "nation", "U", "nation G has no CFC")]
    [InlineData("SpecBuilding", "25", "transformTo", "27", "transformTo leads to 27, but not back")]
    [InlineData("SpecBuilding", "45", "ex_type", "BAR", "GuardPost in src/Rules/Tables/BuildingId.cs is row 45, which must have DUB")]
    [InlineData("SpecBuilding", "[weapons]", "weaponType", "Drect", "Drect is none of Direct, Howitzer, ")]
    [InlineData("SpecBuilding", "31", "atkMinRange", "14", "an atkMaxRange above its atkMinRange")]
    [InlineData("SpecBuilding", "31", "refLv", "21", "refLv needs level 21 of building 1, which has 20")]
    [InlineData("SpecBuilding", "44", "mineKind", "-", "a mine needs a mineKind: Blast")]
    [InlineData("SpecBuilding", "14", "refCount", "6:99", "exceeds the 4 places")]
    [InlineData("SpecBuilding", "41", "hp", "0", "it has no hit points")]
    [InlineData("SpecBuilding", "1", "capacityTitanium", "0%", "no room for a resource")]
    [InlineData("SpecBuilding", "18", "ResType", "0", "capacity for another resource")]
    [InlineData("SpecBuilding", "7", "unitCapacity", "1 1 2 2 3 3 3", "must go from 1 to 4")]
    [InlineData("SpecBuilding", "46", "unitCapacity", "=100", "too short to be seen")]
    [InlineData("SpecBuilding", "[special buildings of the village]", "info", "-", "its panel is empty")]
    [InlineData("SpecBuilding", "6", "refCount", "1:1", "refCount allows it before refLv does")]
    [InlineData("SpecNationShopList", "[buildings]", "U", "=[[9, 46], [4, 5, 6, 7, 11], [16], [25]]", "must be the intelligence office")]
    [InlineData(
        "SpecNationShopList",
        "[buildings]",
        "U",
        "=[[9, 46], [4, 5, 6, 11, 7], [16], [25]]",
        "no menu in SpecNationShopList offers it"
    )]
    [InlineData("SpecBuilding", "46", "unitCapacity", "=3600 * level", "level 2 brings no more parts in an hour than level 1")]
    [InlineData("SpecBuilding", "47", "addDamageTime", "3", "47: level 2 improves nothing")]
    // Prices
    [InlineData("SpecBuilding", "5", "priceGold", "999%", "and the stores of command centre")]
    [InlineData("balance", "", "price(share, of)", "=1", "costs 1 titanium")]
    [InlineData("SpecBuilding", "", "refCount", "=0 * since(refCount, level)", "allows nothing new")]
    // Army and fleet
    [InlineData("SpecLeague", "21", "id", "99", "the number before it is missing")]
    [InlineData("balance", "", "squads", TwentyOnes, "level 2 has 1 squads")]
    [InlineData("SpecUnit", "0", "unitSize", "1", "the tutorial counts 6 in a squad")]
    [InlineData("SpecUnit", "18", "unitSize", "999", "takes 999 of ")]
    [InlineData("SpecUnit", "18", "from", "21", "18: has 0 levels")]
    [InlineData("SpecUnit", "18", "from", "23", "18: has -2 levels; at least 1 is needed")]
    [InlineData("SpecUnit", "9", "partsId", "0|1|2", "partsId has 3 parts")]
    [InlineData("balance", "", "partSeconds", "1000", "gold with all its parts, and its command centre ")]
    [InlineData("SpecUnitSubWeaponLevel", "", "id", "99", "has 0 levels, and its unit ")]
    [InlineData("SpecSkill", "7", "uniqueId", "SBX", "the code knows no such skill")]
    [InlineData("SpecShip", "2", "enskills", "0", "must be among enskills")]
    [InlineData("SpecSkill", "4", "showList", "true", "no ship can carry it")]
    // Goods and shops
    [InlineData("SpecParts", "4", "need_0", "0", "its materials, their counts")]
    [InlineData("SpecEquipParts", "", "after_synth_id", "=id", "doesn't grow into its own next grade")]
    [InlineData("balance", "", "growth(grade)", "=50%", "three of them are better than what they become")]
    [InlineData("SpecEquipParts", "12", "val_status_B", "0", "12: level 2 improves nothing")]
    [InlineData("SpecEquipParts", "28", "subbase", "all", "it does nothing for Jammer truck (21)")]
    [InlineData("SpecEquipParts", "52", "subbase", "all", "it does nothing for Barracks yard (8)")]
    [InlineData("SpecLeague", "9", "ent_md", "0", "below the league before")]
    [InlineData("SpecStoreItems", "[offers of the day for gems]", "item", "XX01", "nothing is called XX01")]
    [InlineData("SpecStoreList", "FP", "shelf", "PS00", "must have a few and a crate")]
    [InlineData("SpecStoreList", "unit", "shelf", "unti", "no screen shows a shelf unti")]
    [InlineData("SpecStoreList", "shield", "store_item", "shield24", "is on no shelf")]
    [InlineData("SpecStoreItems", "fleet", "price", "0", "must have a price")]
    [InlineData("SpecStorePackage", "pack_fleet", "count", "1", "one by one")]
    [InlineData("SpecStorePackage", "pack_fleet", "id", "pack_feelt", "nobody sells this box")]
    [InlineData("SpecStorePackage", "pack_fleet", "count", "=[1, 2 3]", "lacks a \",\"")]
    [InlineData("SpecAchievement", "30101", "counts", "1 1 1 1 1", "each harder than the last")]
    [InlineData("SpecAchievement", "30101", "counts", "1 2 3 4", "has 4 values; 5 are needed")]
    // Campaign and first hour
    [InlineData("Server", "[what stands in every one]", "1", "0", "its base has no command centre")]
    [InlineData("SpecSpy", "[units]", "spyA_dia", "99999", "must be able to pay it")]
    [InlineData("SpecSpy", "[units]", "s_type", "7", "the tutorial needs a mission in SpecSpy")]
    [InlineData("Server", "4", "pos_x", "999", "has no free ground")]
    [InlineData("SpecPve", "2", "base", "broken_peer", "there is no plan called")]
    [InlineData("SpecPve", "", "mission_c", "PVPM010102", "mission_c can be won by ships alone: they can destroy ")]
    [InlineData("SpecPve", "[The Beach]", "scene_name", "StageMoon", "StageMoon is none of StageCoast, ")]
    [InlineData("SpecPve", "[The Beach]", "campaign", "2", "campaign 2 has room for 15 stages")]
    [InlineData("SpecPve", "[The Last Harbour]", "campaign", "99", "SpecStory has no campaign 99")]
    [InlineData("Server", "market_town", "guarded", "70", "guarded must be more than 0%")]
    [InlineData("Server", "market_town", "plan", "market_tonw", "there is no plan called \"market_tonw\"")]
    public void A_broken_law_is_reported_with_its_place(string table, string row, string column, string value, string fault) =>
        Expect(fault, tables, table, text => Set(text, row, column, value));

    [Theory]
    [InlineData("31  12  testhall", "the id 31 is taken")]
    [InlineData("190  12  howitzer", "the key howitzer is taken")]
    [InlineData("190  189  testhall", "there is no row 189")]
    public void A_new_row_that_breaks_a_law_is_reported_with_its_place(string row, string fault) =>
        Expect(fault, tables, "SpecBuilding", text => $"{text}\n[more]\n---\nid  like  key\n{row}\n");

    [Fact]
    public void A_plan_without_a_battle_is_reported_with_its_place()
    {
        var plan = tables.Single(file => file.Key.EndsWith("/sea_wall.txt", StringComparison.Ordinal));
        var more = new Dictionary<string, string>(tables)
        {
            [plan.Key.Replace("sea_wall", "spare_wall", StringComparison.Ordinal)] = plan.Value,
        };
        ExpectFault("no stage in SpecPve.txt and no neighbour in Server.txt uses this plan", new(more, texts));
    }

    [Theory]
    [InlineData("first_light", "x", -1, "mines of stage 1001")]
    [InlineData("sea_wall", "C", 1, "must cover 7 x 7 cells")]
    [InlineData("sidings", "K", 16, "neighbours own up to 1 of \"Clan hall\", and there is room for 0")]
    public void A_plan_that_lacks_something_is_reported_with_its_place(string plan, string letter, int count, string fault) =>
        Expect(fault, tables, plan, text => new Regex($"(?m)(?<!^#.*){letter}").Replace(text, ".", count));

    /// <param name="text">The new text, or null to remove the line.</param>
    [Theory]
    [InlineData("th/tips", "ui_loading_battle_tip_7", null, "ui_loading_battle_tip_7 is still English in th")]
    [InlineData("de/interface", "ui_btn_army", "<b>Armee</b>", "ui_btn_army has other tags")]
    [InlineData("fr/social", "ui_lg_bonus_info_desc", "+{0}%", "ui_lg_bonus_info_desc needs \" %\"")]
    [InlineData("ar/neighbours", "talk_greeting_2", "{0} هنا!", "talk_greeting_2 begins with a name")]
    [InlineData("en/interface", "ui_btn_army", "All of your brave soldiers", "ui_btn_army has room for 14 letters")]
    [InlineData("all/film", "ui_movie_opening_Scene_20", null, "there is no text ui_movie_opening_Scene_20")]
    [InlineData("all/film", "ui_movie_opening_Scene_2", "{film_2}$0$0.1", "its times must follow the line before")]
    public void A_text_that_breaks_a_law_is_reported_with_its_place(string file, string key, string? text, string fault) =>
        Expect(
            fault,
            texts,
            file,
            old =>
                Regex.Replace(
                    old,
                    $"(?m)^{key} = .*\n",
                    text is null ? "" : $"{key} = {text.Replace("$", "$$", StringComparison.Ordinal)}\n"
                )
        );

    static void Expect(string fault, Dictionary<string, string> files, string name, Func<string, string> change)
    {
        var path = files.Keys.Single(one => one.EndsWith($"/{name}.txt", StringComparison.Ordinal));
        var changed = new Dictionary<string, string>(files) { [path] = change(files[path]) };
        Assert.NotEqual(files[path], changed[path]);
        ExpectFault(fault, files == tables ? new(changed, texts) : new(tables, changed));
    }

    static void ExpectFault(string fault, Workbook book)
    {
        var faults = Law.Check(book).ToList();
        if (faults.Count == 0)
            faults.AddRange(Law.Reminders(book));
        Assert.Contains(
            faults,
            one => one.Contains(fault, StringComparison.Ordinal) && Regex.IsMatch(one, @"content/(tables|texts)/[\w/]+\.txt:\d+: ")
        );
    }

    /// <summary>Changes one cell, whether it is in its row, below it, or among the values that a section's rows share.</summary>
    static string Set(string text, string row, string column, string value)
    {
        var lines = text.Split('\n').ToList();
        string[] Cells(int line) => Gap().Split(lines[line].Trim());
        if (row.Length == 0 || row[0] == '[')
        {
            var common = lines.FindIndex(
                row.Length == 0 ? 0 : lines.IndexOf(row),
                line => line.StartsWith(column + "  ", StringComparison.Ordinal)
            );
            lines[common] = $"{column}  {value}";
            return string.Join('\n', lines);
        }
        var at = lines.FindIndex(lines.IndexOf("---"), line => line.StartsWith(row + "  ", StringComparison.Ordinal));
        var header = Cells(lines.FindLastIndex(at, line => line == "---") + 1);
        var cells = Cells(at);
        if (Array.IndexOf(header, column) is >= 0 and var place && cells[place] != "-")
        {
            cells[place] = value;
            lines[at] = string.Join("  ", cells);
            return string.Join('\n', lines);
        }
        for (var below = at + 1; lines[below].StartsWith(' '); below++)
            if (Cells(below)[0] == column)
                lines.RemoveAt(below--);
        lines.Insert(at + 1, $"    {column}  {value}");
        return string.Join('\n', lines);
    }

    [GeneratedRegex(@"\s\s+")]
    private static partial Regex Gap();
}
