using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed partial class TemplateTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void Every_template_named_in_code_exists()
    {
        client.EnterVillage();
        var missing =
            from call in SourceCode.Find("src/Client", ByName())
            let name = call.Match.Groups[1].Value
            where
                client.World.Templates.Find(name) is null && client.World.Templates.FindByName(name[(name.LastIndexOf('/') + 1)..]) is null
            select $"{call.Place}: there is no template {name}";
        Assert.Equal([], missing);
    }

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_building_level_ship_and_value_has_a_picture(string nation)
    {
        client.Login(nation);
        client.World.Interface.Pictures.Folders = [Path.Combine(TestServer.Content, "icons")];
        client.World.Interface.Pictures.Aliases = PictureNames.Icons(nation);
        var missing = new HashSet<string>();
        client.Logged += (_, line) =>
        {
            if (line.Contains("no picture", StringComparison.Ordinal))
                missing.Add(line);
        };
        foreach (var row in SpecBuilding.GetAllSpecs().Where(row => row.art is { Length: > 0 }))
            for (var level = 1; level <= row.levelLimit; level++)
                _ = client.World.Interface.Pictures[PictureNames.Portrait(row, level)];
        foreach (var ship in SpecShip.GetAllSpecs())
            _ = client.World.Interface.Pictures[ship.Icon];
        qz_infoSetter.InitSpec();
        SpecVars.InitSpec();
        foreach (
            var fact in qz_infoSetter
                .buildingInfo.Values.Concat(qz_infoSetter.unitInfo.Values)
                .Concat(qz_infoSetter.shipInfo.Values)
                .SelectMany(info => info.statusList)
        )
            _ = client.World.Interface.Pictures[fact.icon];
        foreach (var effect in Enum.GetNames<SpecEquipParts.Status>().Skip(1))
            _ = client.World.Interface.Pictures[SpecVars.GetParamEquip($"param_{effect}")?.iconName ?? "none"];
        Assert.Empty(missing);
    }

    /// <summary>Without this test, a value that the window doesn't know would be missing without notice.</summary>
    [Fact]
    public void Windows_show_every_value_that_the_tables_list_for_a_unit()
    {
        client.Login();
        qz_infoSetter.InitSpec();
        foreach (var unit in SpecUnit.GetAllSpecs())
            Assert.Equal((unit.id, qz_infoSetter.unitInfo[unit.id].statusList.Count), (unit.id, UnitFact.Of(unit, null).Count()));
    }

    [GeneratedRegex("""(?:GetSafePrefab|GetPrefab|LoadAsset|inst!\.Open(?:<\w+>)?)\("([^"{]+)"\)""")]
    private static partial Regex ByName();

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_template_can_be_shown_without_errors(string nation)
    {
        client.EnterVillage(nation);
        client.Play(3);
        var faults = new List<string>();
        var now = "";
        client.Logged += (level, line) =>
        {
            if (level == LogLevel.Error)
                faults.Add($"{now}: {line}");
        };
        foreach (var template in client.World.Templates.All.ToArray())
        {
            now = template.Path;
            var made = template.Make(UI_Manager.inst!.popup);
            template.Sample?.Invoke(made);
            client.Play(0.1);
            faults.AddRange(
                made.GetInChildren<Button>(alsoInactive: true)
                    .Where(button => !button.HasHandler)
                    .Select(button => $"{now}: nothing happens at {button.Object.Path}")
            );
            made.Destroy();
            client.Play(0.04);
        }
        Assert.Equal([], faults);
    }
}
