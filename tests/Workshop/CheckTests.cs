using Foothold.Workshop.Art;
using Foothold.Workshop.Making;
using Foothold.Workshop.Tables;
using Xunit;

namespace Foothold.Tests;

public sealed class CheckTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("check").FullName;

    string Write(string name, string text)
    {
        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    IEnumerable<string> Faults() => new Check(folder).Faults([new FieldMaker(Path.Combine(folder, "fields"))]);

    [Theory]
    [InlineData("plam-0", "nothing in sprites is called \"plam-0\"")]
    [InlineData("rifleman-idle-0", "each nation has its own, as \"u-rifleman-idle-0\"")]
    public void A_name_that_nothing_has_is_told_with_its_file_and_row(string name, string fault)
    {
        Write("sprites/index.tsv", "palm-0\tpalm-0\t0\t0\t9\t9\t4\t4\t64\nu-rifleman-idle-0@3\tu-rifleman\t0\t0\t9\t9\t4\t4\t64\n");
        var plan = Write(
            "fields/home.txt",
            $"camera 0 0 9 9\n# trees\nplace palm-0 1 2\nplace u-rifleman-idle-0 3 4\nplace {name} 3 4 5 6\n"
        );
        var told = Assert.Single(Faults());
        Assert.StartsWith($"{plan}:5: ", told);
        Assert.Contains(fault, told);
    }

    [Theory]
    [InlineData("raod 1 2 3", "a field has no \"raod\"")]
    [InlineData("road 1 2,5 3", "\"2,5\" isn't a number")]
    public void A_slip_in_a_plan_is_told_with_its_file_and_row(string line, string fault)
    {
        var plan = Write("fields/home.txt", $"camera 0 0 9 9\n{line}\n");
        Assert.Equal([$"{plan}:2: {fault}"], Faults());
    }

    [Fact]
    public void A_building_that_shoots_without_a_gun_is_told_with_its_row()
    {
        var maker = new TableMaker(new(TableTests.FindContent()));
        Write("icons/index.tsv", "");
        Write(
            "sprites/index.tsv",
            string.Concat(maker.References().Select(reference => $"{reference.Name}\n").Where(name => name != "u-howitzer-head-0\n"))
        );
        Assert.Matches(@"SpecBuilding\.txt:\d+: .*""u-howitzer-head-0"".* needs a gun", Assert.Single(new Check(folder).Faults([maker])));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
