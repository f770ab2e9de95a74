using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>What a click on the field means in a battle: what the player sees there, and nothing that is hidden.</summary>
public sealed class FieldClickTests : IDisposable
{
    /// <summary>The height of the guards on a watchtower.</summary>
    const float Platform = 3;

    readonly FiringRange range = new($"{Watchtower} 5 20 20, {BlastMine} 5 30 30, {GoldMine} 5 40 20");

    public void Dispose() => range.Dispose();

    static void Click(Vector3 at) => VillageCamera.instance!.GroundClick(VillageCamera.instance.villViewCamera.ToScreen(at));

    /// <summary>The building whose range is visible.</summary>
    static SceneObject? WithRange => SelectBottom.rangeObj.OrNull() is { Active: true } ring ? ring.Parent : null;

    static DropUnitButton Squad(int unit = Rifleman)
    {
        var squad = DropUnitButton.Template.Make<DropUnitButton>(UI_VillageMenu.instance!.UGUILandGrid);
        squad.Init(
            new VillageUnitStats.UnitHolder
            {
                unitSpecId = unit,
                isAirdrop = unit == Paratrooper,
                count = 1,
                originalCount = 1,
            }
        );
        return squad;
    }

    [Fact]
    public void A_range_is_that_of_a_building_that_can_be_seen_and_still_stands()
    {
        var tower = FiringRange.Find(Watchtower);
        var mine = FiringRange.Find(BlastMine);
        Click(mine.Object.Position);
        Assert.Null(WithRange);
        mine.Object.Require<Mine>().ViewMine(1);
        range.Play(0.1);
        Click(mine.Object.Position);
        Assert.Equal(mine.Object, WithRange);

        Click(tower.Object.Position with { Y = Platform });
        Assert.Equal(tower.Object, WithRange);
        tower.Destroyed(false);
        Assert.Null(WithRange);
    }

    [Fact]
    public void An_order_for_the_roof_of_a_tower_is_for_the_tower_and_one_for_the_grass_beside_it_is_not()
    {
        var tower = FiringRange.Find(Watchtower);
        var squad = Squad();
        squad.DestroyButton();
        BattleState.Now.Selection.Select([squad]);
        Click(tower.Object.Position with { Y = Platform });
        Assert.Equal(tower.Object, squad.targetHit);
        Click(tower.Object.Position + new Vector3(4, 0, -4));
        Assert.Null(squad.targetHit);
    }

    [Fact]
    public void A_click_is_for_the_squad_selected_when_it_began_and_a_key_pressed_meanwhile_counts_afterwards()
    {
        // The keys only work once the loading picture is gone
        range.Play(3);
        var squads = DropUnitButton.allUnitList;
        squads[0].ActivateDropButton();
        var at = VillageCamera.instance!.villViewCamera.ToScreen(FiringRange.Find(Watchtower).Object.Position);
        range.World.Input.Touch(Input.Mouse, TouchPhase.Began, at);
        range.Play(0.1);
        range.World.Input.Press(Key.Digit2);
        range.Play(0.1);
        Assert.Equal(squads[0], BattleState.Now.Selection.Squad);
        range.World.Input.Touch(Input.Mouse, TouchPhase.Ended, at);
        range.Play(0.1);
        Assert.Equal(squads[1], BattleState.Now.Selection.Squad);
    }

    [Fact]
    public void A_gun_behind_the_command_centre_can_be_clicked_wherever_it_is_visible()
    {
        range.Load($"{CommandCentre} 9 39 20, {MortarPit} 3 40 25");
        var gun = FiringRange.Find(MortarPit);
        Click(gun.Object.Position + gun.Middle);
        Assert.Equal(gun.Object, WithRange);
        var centre = FiringRange.Find(CommandCentre);
        Click(centre.Object.Position with { Y = 2 });
        Assert.Null(WithRange);
    }

    [Fact]
    public void Paratroopers_who_go_first_in_a_raid_can_land_on_a_building()
    {
        BattleState.Now.isCurrentBattleStarted = true;
        var squad = Squad(Paratrooper);
        squad.ActivateDropButton();
        Click(FiringRange.Find(GoldMine).Object.Position);
        Assert.True(squad.droped);
        Assert.DoesNotContain(range.World.All<Label>(), label => label.Text == Lang.Get("ui_battle_hint_first"));
    }

    [Fact]
    public void Nobody_takes_orders_during_a_retreat()
    {
        var squad = Squad();
        squad.DestroyButton();
        UI_VillageMenu.ClickAllBtn();
        Assert.Equal([squad], BattleState.Now.Selection.Commanded);
        range.Send(Rifleman, 1, 10, 25);
        UI_VillageMenu.ExitUnit();
        UI_VillageMenu.ClickAllBtn();
        Assert.Empty(BattleState.Now.Selection.Commanded);
    }

    /// <summary>The click may have been an order for a squad that has just been lost.</summary>
    [Fact]
    public void While_others_fight_a_click_on_the_field_selects_no_paratroopers()
    {
        DropUnitButton.allUnitList.Clear();
        var fighting = Squad();
        fighting.DestroyButton();
        var waiting = Squad(Paratrooper);
        DropUnitButton.SelectNext();
        Assert.Null(BattleState.Now.Selection.Squad);
        fighting.allDead = true;
        DropUnitButton.SelectNext();
        Assert.Equal(waiting, BattleState.Now.Selection.Squad);
    }

    [Fact]
    public void The_beach_comes_into_view_for_a_squad_that_is_to_land()
    {
        var camera = VillageCamera.instance!;
        camera.cameraPivot.Position = new(45, 0, 25);
        Squad();
        DropUnitButton.SelectNext();
        range.Play(2);
        var beach = range
            .World.All<BoxCollider>()
            .Where(zone => zone.Object is { Layer: Layers.Landing, ActiveInTree: true })
            .Select(zone => camera.villViewCamera.ToScreen(zone.Object.Position + zone.Centre));
        Assert.Contains(beach, at => at == Vector2.Clamp(at, Vector2.Zero, range.World.ScreenSize));
    }
}
