using Foothold.Workshop.Tables;
using Xunit;

namespace Foothold.Tests;

/// <summary>How tables are read, and the messages for mistakes in them. The tables here are small samples.</summary>
public sealed class TableTests
{
    static readonly Dictionary<string, string> files = new()
    {
        ["tables/columns.txt"] = """
            [Boat]
            id      whole
            name    text boat{id}
            kind    one of sail oars
            crew    whole per level
            tows?   ids in Boat
            size?   list of 2 whole
            hint    word
            levels  whole for the workshop
            like?   word for the workshop
            """,
        ["tables/Boat.txt"] = """
            kind    sail
            levels  3
            size    4 12
            hint    @boat_hint
            ---
            id  name    crew    tows
            0   Dinghy  1 2 3   -
            1   Cutter  =2 * 3  0
            ---
            id  like  name
            2   1     Lugger
            [unused]
            name  Nothing
            """,
        ["texts/en/boats.txt"] = "boat_hint = {0} may sail\nboat0 = Small dinghy",
        ["texts/kr/boats.txt"] = "boat_hint = {0} 출항",
    };

    static IEnumerable<string> Faults(Dictionary<string, string> files)
    {
        Dictionary<string, string> In(string folder) =>
            files.Where(file => file.Key.StartsWith(folder, StringComparison.Ordinal)).ToDictionary();
        return new Workbook(In("tables/"), In("texts/")).Faults;
    }

    [Fact]
    public void Correct_tables_have_no_faults() => Assert.Empty(Faults(files));

    [Theory]
    [InlineData("Boat", "kind    sail", "knid    sail", "Boat has no column \"knid\"")]
    [InlineData("Boat", "0   Dinghy", "0 Dinghy", "3 cells for 4 columns")]
    [InlineData("Boat", "2 * 3", "2 * lenght", "nothing is called \"lenght\"")]
    [InlineData("Boat", "@boat_hint", "=[7][id + 1]", "a list of 1 has no place 3, in row 2 of Boat")]
    [InlineData("Boat", "kind    sail", "", "kind is missing")]
    [InlineData("Boat", "2   1 ", "2   99 ", "there is no row 99")]
    [InlineData("Boat", "1 2 3", "1 2", "crew has 2 entries for 3 levels")]
    [InlineData("Boat", "1 2 3", "1 -2 3", "-2 is below zero")]
    [InlineData("Boat", "2 * 3", "2 ^ 40", "is more than the game can count")]
    [InlineData("Boat", "kind    sail", "kind    Sail", "Sail is none of")]
    [InlineData("Boat", "4 12", "4 l2", "l2 isn't a number")]
    [InlineData("Boat", "4 12", "4 12 1", "has 3 values; 2 are needed")]
    [InlineData("Boat", "=2 * 3  0", "=2 * 3  9", "Boat has no row 9")]
    [InlineData("Boat", "@boat_hint", "@boat_hnit", "there is no text boat_hnit")]
    [InlineData("Boat", "name  Nothing", "---", "[unused] can't have rows")]
    [InlineData("kr/boats", "{0}", "{1}", "boat_hint has other placeholders than")]
    [InlineData("en/boats", "Small", "{boat9}", "there is no text boat9")]
    [InlineData("en/boats", "{0}", "{0", "boat_hint has half a placeholder")]
    [InlineData("en/boats", "{0}", "{1}", "boat_hint has no {0}, but a higher number")]
    public void A_mistake_is_reported_with_its_place(string file, string what, string instead, string fault)
    {
        var path = files.Keys.Single(one => one.EndsWith($"/{file}.txt", StringComparison.Ordinal));
        var withMistake = new Dictionary<string, string>(files) { [path] = files[path].Replace(what, instead, StringComparison.Ordinal) };
        Assert.NotEqual(files[path], withMistake[path]);
        Assert.Contains(
            Faults(withMistake),
            one => one.StartsWith(path + ":", StringComparison.Ordinal) && one.Contains(fault, StringComparison.Ordinal)
        );
    }

    /// <summary>More rows with other columns can follow, even in a section of their own. They don't replace those above.</summary>
    [Theory]
    [InlineData("id  name\n1  one\n2  two\n---\nid  like  name\n3  1  three", 3)]
    [InlineData("[first]\n---\nid  name\n1  one\n---\nid  size\n2  9\n[next]\n---\nid  like\n3  1", 3)]
    public void Rows_can_be_added_with_columns_of_their_own(string text, int rows) =>
        Assert.Equal(
            rows,
            new Sheet("table.txt", text.StartsWith('[') ? text : "---\n" + text).Sections.Sum(section => section.Lines!.Count)
        );

    [Fact]
    public void A_missing_table_is_reported()
    {
        var others = files.Where(file => !file.Key.EndsWith("/Boat.txt", StringComparison.Ordinal)).ToDictionary();
        Assert.Contains(Faults(others), fault => fault.Contains("the table Boat is missing", StringComparison.Ordinal));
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
    public void Formulas_calculate(string cell, string value) =>
        Assert.Equal(value, Value.Text(Formula.Of(cell)!.Calculate(new Scope { ["not_asked"] = 7.0 })));

    [Theory]
    [InlineData("=1 +")]
    [InlineData("=(1")]
    [InlineData("=1 ~ 2")]
    [InlineData("=[1, 2][3]")]
    [InlineData("=floor(\"x\")")]
    [InlineData("=nothing")]
    public void An_invalid_formula_is_an_error(string cell) =>
        Assert.Throws<FormatException>(() => Formula.Of(cell)!.Calculate(new Scope()));

    [Fact]
    public void A_version_only_rises_when_its_table_changes()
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
}
