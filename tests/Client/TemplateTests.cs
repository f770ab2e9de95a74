using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed partial class TemplateTests : IDisposable
{
    readonly Table table = new();

    public void Dispose() => table.Dispose();

    [Fact]
    public void Whatever_the_game_asks_for_by_name_exists()
    {
        table.EnterVillage();
        var missing =
            from file in Directory.EnumerateFiles(Path.Combine(Town.Content, "../../src/Client"), "*.cs", SearchOption.AllDirectories)
            from Match call in ByName().Matches(File.ReadAllText(file))
            let name = call.Groups[1].Value
            where table.World.Templates.Find(name) is null && table.World.Templates.FindByName(name[(name.LastIndexOf('/') + 1)..]) is null
            select $"{Path.GetFileName(file)}: {name}";
        Assert.Equal([], missing.Distinct());
    }

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_building_at_every_level_has_a_picture_and_so_has_every_ship_and_value(string nation)
    {
        table.Login(nation);
        table.World.Interface.Pictures.Folders = [Path.Combine(Town.Content, "icons")];
        table.World.Interface.Pictures.Aliases = Looks.Icons(nation);
        var missing = new HashSet<string>();
        void Note(LogLevel level, string line)
        {
            if (line.Contains("no picture", StringComparison.Ordinal) && World.Here == table.World)
                missing.Add(line);
        }
        Log.Written += Note;
        try
        {
            foreach (var row in SpecBuilding.GetAllSpecs().Where(row => row.art is { Length: > 0 }))
                for (var level = 1; level <= row.levelLimit; level++)
                    _ = table.World.Interface.Pictures[Looks.Portrait(row, level)];
            foreach (var ship in SpecShip.GetAllSpecs())
                _ = table.World.Interface.Pictures[ship.Icon];
            qz_infoSetter.InitSpec();
            SpecVars.InitSpec();
            foreach (
                var fact in qz_infoSetter
                    .buildingInfo.Values.Concat(qz_infoSetter.unitInfo.Values)
                    .Concat(qz_infoSetter.shipInfo.Values)
                    .SelectMany(info => info.statusList)
            )
                _ = table.World.Interface.Pictures[fact.icon];
            foreach (var effect in Enum.GetNames<SpecEquipParts.Status>().Skip(1))
                _ = table.World.Interface.Pictures[SpecVars.GetParamEquip($"param_{effect}")?.iconName ?? "none"];
        }
        finally
        {
            Log.Written -= Note;
        }
        Assert.Empty(missing);
    }

    /// <summary>A value that the window doesn't know would be missing without a word.</summary>
    [Fact]
    public void Windows_tell_every_value_that_the_tables_name_for_a_unit()
    {
        table.Login();
        qz_infoSetter.InitSpec();
        foreach (var unit in SpecUnit.GetAllSpecs())
            Assert.Equal((unit.id, qz_infoSetter.unitInfo[unit.id].statusList.Count), (unit.id, UnitFact.Of(unit, null).Count()));
    }

    [GeneratedRegex("""(?:GetSafePrefab|GetPrefab|LoadAsset|inst!\.Open(?:<\w+>)?)\("([^"{]+)"\)""")]
    private static partial Regex ByName();

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Everything_that_can_be_made_can_be_shown(string nation)
    {
        table.EnterVillage(nation);
        table.Play(3);
        var faults = new List<string>();
        var now = "";
        void Note(LogLevel level, string line)
        {
            // Other tests run beside this one
            if (level == LogLevel.Error && World.Here == table.World)
                faults.Add($"{now}: {line}");
        }
        Log.Written += Note;
        try
        {
            foreach (var template in table.World.Templates.All.ToArray())
            {
                now = template.Path;
                var made = template.Make(UI_Manager.inst!.popup);
                template.Sample?.Invoke(made);
                table.Play(0.1);
                faults.AddRange(
                    made.GetInChildren<Button>(alsoInactive: true)
                        .Where(key => !key.IsAnswered)
                        .Select(key => $"{now}: nothing happens at {key.Object.Path}")
                );
                faults.AddRange(
                    made.GetInChildren<Case>().Where(window => !window.IsAnswered).Select(_ => $"{now}: its close key does nothing")
                );
                made.Destroy();
                table.Play(0.04);
            }
        }
        finally
        {
            Log.Written -= Note;
        }
        Assert.Equal([], faults);
    }
}
