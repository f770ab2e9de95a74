using Foothold.Client;
using Foothold.Rules;
using Xunit;
using Json = Foothold.Rules.Json;

namespace Foothold.Tests;

/// <summary>The skills that the player's ships have together.</summary>
public sealed class FleetTests
{
    [Fact]
    public void A_skill_of_two_ships_is_cast_by_the_first_in_line()
    {
        using var client = new TestClient();
        client.Login();
        var tree = client.User.data!;
        tree["ship"] = Json.Parse(
            """[{"spec_ship_id": 0, "lv": 2, "slot_1": "FLR", "slot_2": "GFS"}, {"spec_ship_id": 1, "lv": 1, "slot_1": "GFS"}]"""
        );
        tree.Berths = Json.Parse("""{"slot0": 1, "slot1": -1, "slot2": 0, "slot3": -1}""");
        tree.SkillLevels = Json.Parse("""{"s0": 3, "s13": 1}""");
        var skills = client.User.GetShipSkills().Values;
        Assert.Equal([("GFS", 3, 1), ("FLR", 1, 0)], skills.Select(skill => (skill.info.uniqueId, skill.lv, skill.shipId)));
        Assert.Equal(SpecShip.GetSpecWithId(0).Energy(2) + SpecShip.GetSpecWithId(1).Energy(1), client.User.GetTotalShipEnergy());
    }

    [Fact]
    public void A_ship_keeps_its_skills_when_only_its_level_is_recorded()
    {
        using var client = new TestClient();
        client.Login();
        client.User.data!["ship"] = Json.Parse("""[{"spec_ship_id": 0, "lv": 1, "slot_1": "GFS"}]""");
        client.User.SetChangeData(4, Json.Parse("""{"spec_ship_id": 0, "lv": 2}"""));
        var ship = Assert.Single(client.User.MyShip());
        Assert.Equal((2, "GFS"), (ship.Level, ship["slot_1"].Text));
    }

    [Fact]
    public void A_sign_selects_what_can_be_upgraded_and_busy_builders_hide_those_of_buildings()
    {
        using var client = new TestClient();
        client.Login();
        var tree = client.User.data!;
        var row = SpecShip.GetSpecWithId(0);
        tree["ship"] = Json.Parse("""[{"spec_ship_id": 0, "lv": 1}]""");
        tree.Berths = Json.Parse("""{"slot0": 0, "slot1": -1, "slot2": -1, "slot3": -1}""");
        foreach (var part in row.needPartsId)
            tree.Parts[$"p{part}"] = 99;
        foreach (var resource in (string[])["res_0", "res_1", "res_2", "res_3"])
            tree.User[resource] = 99_999;
        foreach (var building in tree.Buildings)
            building.Level = Math.Max(building.Level, 3);
        client.World.Scenes.Load("Default");
        client.Until(() => VillageMain.isReadyToPlay, "the village");
        client.Play(1);
        Assert.Equal((true, true), Signs());
        var camera = VillageCamera.instance!;
        foreach (var one in Building.bldList.Concat(Building.shipList).Where(HasSign))
            Assert.Equal(one.Object, camera.PickObject(camera.villViewCamera.ToScreen(one.Object.Position + one.FrontCorner)));

        foreach (var building in tree.Buildings.Take(BuildingEditMode.maxBldWorker))
            building.ActionState = ActState.Building;
        UserData.RaiseMerged("building");
        client.Play(1);
        Assert.Equal((false, true), Signs());

        static (bool Buildings, bool Ships) Signs() => (Building.bldList.Exists(HasSign), Building.shipList.Exists(HasSign));

        static bool HasSign(Building one) => one.ui_upgradeSign!.ActiveInTree;
    }
}
