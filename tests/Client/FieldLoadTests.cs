using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

public sealed class FieldLoadTests : IDisposable
{
    readonly TestClient client = new();

    public FieldLoadTests()
    {
        client.EnterVillage();
    }

    public void Dispose() => client.Dispose();

    int Standing => client.World.All<Building>().Count();

    [Fact]
    public void Cancelling_a_loading_visit_leaves_the_village_unchanged()
    {
        var before = Standing;
        client.User.SetVisitData(client.User.data!.Copy());
        VillageMain.instance!.LoadVillage("MyVillage", false, () => Assert.Fail("The visit was not cancelled"), false, true);
        client.Until(() => !TFGrid.gridMyVill && Standing > 0, "the first buildings of the other village");
        Assert.True(InputBlocks.StopsTouches);
        UI_Manager.inst!.GoBackHome();
        client.Until(() => VillageMain.isReadyToPlay && !VillageMain.instance.IsLoadingField, "the own village");
        client.Play(2);
        Assert.Equal((before, false), (Standing, InputBlocks.Waits));
    }

    [Fact]
    public void Goods_collected_at_home_do_not_fly_over_another_base()
    {
        client.User.pvpData = client.User.data!.Copy();
        Effect.Instance.ResourceAction([0, 1, 2, 3], Vector3.Zero, [9, 9, 9, 9], [10, 10, 10, 10]);
        client.Play(0.1);
        Assert.True(AreFlying());
        var stands = false;
        VillageMain.instance!.LoadVillage("MyVillage", false, () => stands = true, true, false);
        client.Until(() => stands, "the other base");
        client.Play(1);
        for (var i = 0; i < 30; i++)
        {
            client.Play(0.2);
            Assert.False(AreFlying());
        }

        bool AreFlying() => client.World.All<ResImage>().Any(icon => icon.Object.ActiveInTree);
    }

    [Fact]
    public void The_army_stays_at_home_even_if_it_is_refilled_while_the_player_leaves()
    {
        var main = VillageMain.instance!;
        var deck = client.User.GetUnitDeck();
        for (var slot = 1; slot <= UserData.Squads; slot++)
            (deck[$"id{slot}"], deck[$"n{slot}"]) = (UnitId.Rifleman, 3);
        main.SetBarracks();
        client.User.pvpData = client.User.data!.Copy();
        client.User.pvpData.Buildings = Json.NewArray();
        var stands = false;
        main.LoadVillage("MyVillage", false, () => stands = true, true, false);
        client.Until(
            () =>
            {
                main.SetBarracks(1);
                return stands;
            },
            "the other base"
        );
        client.Play(0.5);
        Assert.Empty(client.World.All<UnitBattle>());
    }

    [Fact]
    public void The_login_asks_for_every_table_that_the_village_reads() =>
        Assert.Empty(client.World.Of<SpecTables.GameState>().loaded.Select(table => table.Name).Except(SpecTables.needed));

    [Fact]
    public void Coming_home_shows_the_command_centre()
    {
        // Far from the beach, where the player has moved it
        ComeHomeAfterMoving(SpecBuilding.exType.COM, 40, 40);
        Assert.True(client.IsInView(client.User.GetExTypeBuildingSc(SpecBuilding.exType.COM)!));
    }

    [Fact]
    public void Coming_home_shows_everything_that_a_beginner_has_built()
    {
        // Where the tutorial builds the watchtower
        ComeHomeAfterMoving(SpecBuilding.exType.RES, 4, 31);
        var buildings = Building.bldList.Where(building => FixedPlaces.Of(building.specBldInfo!.ex_type).Length == 0).ToArray();
        Assert.NotEmpty(buildings);
        Assert.All(buildings, building => Assert.True(client.IsInView(building)));
    }

    /// <summary>Loads the village with a building in another cell, waits for the camera, and closes the windows that greet the player.</summary>
    void ComeHomeAfterMoving(SpecBuilding.exType kind, int x, int z)
    {
        var record = client.User.GetExTypeBuildingSc(kind)!.infoJson!;
        record.CellX = x;
        record.CellZ = z;
        VillageMain.instance!.LoadVillage("MyVillage", true, VillageMain.instance.ReadyToStartGame, false, false);
        client.Until(() => VillageMain.isReadyToPlay && !VillageMain.instance.IsLoadingField, "the village");
        client.Play(4);
        TFGrid.instance!.CloseWindows();
        client.Play(1);
    }

    /// <summary>Usual windows can be moved to the very end of the map. Wider ones stop earlier, and the widest zoom out less far.</summary>
    [Theory]
    [InlineData(1280, 720, true)]
    [InlineData(3840, 1080, false)]
    [InlineData(5760, 1080, false)]
    public void The_edge_of_the_ground_is_never_visible(int width, int height, bool isUsual)
    {
        client.World.ScreenSize = new(width, height);
        var ground = new Landscape(Path.Combine(TestServer.Content, "fields"), "home");
        var (low, high) = (ground.Route("camera")[0], ground.Route("camera")[1]);
        var view = VillageCamera.instance!;
        client.Until(() => view.controllable && view.animateTimeStack == 0, "the end of the flight to the village");
        foreach (var end in (Vector3[])[low, low with { Z = high.Z }, high, high with { Z = low.Z }])
        {
            view.villViewCamera.Size = ConfigGame.maxZoomSize;
            view.FocusOn(end);
            client.Until(() => !view.forceCamMoving, "the end of the map", 5);
            view.cameraPivot.Position = end;
            client.Play(0.1);
            if (isUsual)
                Assert.InRange(Vector3.Distance(end, view.cameraPivot.Position), 0, 0.01f);
            var corner = view.villViewCamera.ToScreen(ground.LowerLeft);
            var opposite = view.villViewCamera.ToScreen(ground.UpperRight);
            Assert.True(
                corner is { X: < 0, Y: < 0 } && opposite.X > width && opposite.Y > height,
                $"It reaches from {corner} to {opposite}."
            );
        }
    }

    [Fact]
    public void A_building_of_an_unknown_kind_does_not_stop_the_village_from_loading()
    {
        var before = Standing;
        var odd = client.User.data!.Buildings[0].Copy();
        odd.UniqueId = 99999;
        odd.BuildingType = 4711;
        client.User.data.Buildings.Add(odd);
        var isHome = false;
        VillageMain.instance!.LoadVillage("MyVillage", true, () => isHome = true, false, false);
        client.Until(() => isHome, "the village");
        Assert.Equal(before, Standing);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_tower_does_not_fire_while_it_is_being_upgraded(int state, bool fights)
    {
        client.User.pvpData = client.User.data!.Copy();
        var record = client.User.pvpData.Buildings[0].Copy();
        record.UniqueId = 99999;
        record.BuildingType = RifleTrench;
        record.Level = 1;
        record.ActionState = state;
        record.CellX = 4;
        record.CellZ = 4;
        client.User.pvpData.Buildings.Add(record);
        var stands = false;
        VillageMain.instance!.LoadVillage("MyVillage", false, () => stands = true, true, false);
        client.Until(() => stands, "the other base");
        client.Play(0.2);
        var trench = client.World.All<Building>().Single(one => one.specId == RifleTrench);
        Assert.Equal(fights, trench.Object.GetInChildren<BuildingBattle>(alsoInactive: true).Any());
    }
}
