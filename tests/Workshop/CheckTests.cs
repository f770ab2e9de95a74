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

    IEnumerable<string> Faults() => new Check(folder, folder).Faults([new FieldMaker(Path.Combine(folder, "fields"))]);

    [Theory]
    [InlineData("plam-0", "nothing in sprites is called \"plam-0\"")]
    [InlineData("rifleman-idle-0", "each nation has its own, as \"u-rifleman-idle-0\"")]
    public void An_unknown_name_is_reported_with_its_file_and_row(string name, string fault)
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
    public void A_mistake_in_a_plan_is_reported_with_its_file_and_row(string line, string fault)
    {
        var plan = Write("fields/home.txt", $"camera 0 0 9 9\n{line}\n");
        Assert.Equal([$"{plan}:2: {fault}"], Faults());
    }

    const string Campaigns = "campaigns";

    /// <summary>A gun, a sound, a card or an icon that a row of a table needs.</summary>
    [Theory]
    [InlineData("u-howitzer-head-0", @"SpecBuilding\.txt:\d+: .* needs a gun")]
    [InlineData("skill.20", @"SpecSkill\.txt:\d+: .*names\.txt says what is heard")]
    [InlineData("attack.bullet", @"SpecBuilding\.txt:\d+: .*names\.txt says what is heard")]
    [InlineData("story_3", @"SpecStory\.txt:\d+: .*Cards\.cs")]
    [InlineData("helmet", @"SpecStoreItems\.txt:\d+: .*src/Client/look/icons")]
    public void Missing_content_is_reported_with_the_row_that_needs_it(string name, string fault)
    {
        var maker = new TableMaker(new(Path.Combine(SourceCode.Root, "content")));
        var references = maker.References().ToArray();
        Write(
            "Icons.cs",
            string.Concat(references.Where(one => one.Folder == Reference.Code && one.Name != name).Select(one => $"\"{one.Name}\"\n"))
        );
        foreach (var picture in references.Where(one => one.Folder == Campaigns && one.Name != name))
            Write($"{Campaigns}/{picture.Name}.webp", "");
        foreach (
            var names in references
                .Where(one => one.Folder is not (Reference.Code or Campaigns))
                .ToLookup(reference => reference.Folder.Split('|')[^1], reference => reference.Name)
        )
            Write(
                names.Key.Contains('.') ? names.Key : $"{names.Key}/index.tsv",
                string.Concat(names.Where(one => one != name).Select(one => $"{one}\n"))
            );
        Write("icons/index.tsv", "");
        var faults = new Check(folder, folder).Faults([maker]).ToArray();
        Assert.NotEmpty(faults);
        Assert.All(faults, one => Assert.Matches(fault, one));
    }

    [Fact]
    public void An_unused_model_is_reported()
    {
        Write(
            "Screen.cs",
            """
            Show("tent"); // not "hut"
            Show($"stall-{kind}", $"{face}-sad");
            """
        );
        foreach (var name in (string[])["u-tent", "u-tent-2", "stall-fruit", "tent-sad", "g-hut"])
            Write($"icons/{name}.png", "");
        Assert.Equal(["no table and no code uses the model \"hut\""], new Check(folder, folder).Reminders([]));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
