using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>What fingers and the mouse do to a village, at home and on a visit.</summary>
public sealed class FieldTouchTests : IDisposable
{
    readonly TestClient client = new();
    readonly VillageCamera view;

    public FieldTouchTests()
    {
        client.EnterVillage();
        view = VillageCamera.instance!;
        client.Until(() => view.controllable && view.animateTimeStack == 0, "the end of the flight to the village");
        client.Play(2);
        TFGrid.instance!.CloseWindows();
    }

    public void Dispose() => client.Dispose();

    [Fact]
    public void A_finger_catches_the_map_while_the_camera_moves_by_itself()
    {
        view.FocusOn(view.cameraPivot.Position + new Vector3(9, 0, 9));
        client.Play(0.1);
        var finger = client.World.ScreenSize * new Vector2(0.7f, 0.2f);
        client.World.Input.Touch(Input.Mouse, TouchPhase.Began, finger);
        client.Play(0.1);
        Assert.Equal(VillageCamera.NavMode.Pan, view.curNavMode);
        var caught = view.ScreenHitGround(finger)!.Value;
        for (var i = 0; i < 30; i++)
        {
            finger.X -= 9;
            client.World.Input.Touch(Input.Mouse, TouchPhase.Moved, finger);
            client.Play(0.05);
            Assert.InRange(Vector3.Distance(caught, view.ScreenHitGround(finger)!.Value), 0, 0.01f);
        }
    }

    /// <summary>Drags the map to the left. Returns where the finger still holds it.</summary>
    Vector2 Drag()
    {
        var finger = client.World.ScreenSize * new Vector2(0.5f, 0.2f);
        client.World.Input.Touch(Input.Mouse, TouchPhase.Began, finger);
        for (var i = 0; i < 10; i++)
        {
            client.Play(0.02);
            finger.X -= 30;
            client.World.Input.Touch(Input.Mouse, TouchPhase.Moved, finger);
        }
        return finger;
    }

    [Fact]
    public void A_drag_does_not_move_the_map_away_from_what_the_tutorial_shows()
    {
        qz_tutorialmanager.isTutorialRunning = true;
        var place = view.cameraPivot.Position + new Vector3(9, 0, 9);
        view.FocusOn(place);
        var finger = Drag();
        client.World.Input.Touch(Input.Mouse, TouchPhase.Ended, finger);
        client.Play(3);
        Assert.InRange(Vector3.Distance(place, view.cameraPivot.Position), 0, 2);
    }

    [Fact]
    public void New_walls_wait_until_the_player_has_put_the_building_down()
    {
        var building = Building.bldList.Find(one => one.isMovable && client.IsInView(one))!;
        var record = building.infoJson!;
        var (next, now) = (record.Level + 1, UserData.ServerTime());
        (record.ActionState, record.ActionLevel, record.ActionStart, record.ActionEnd) = (ActState.Building, next, now, now + 2);
        building.CheckUnderConstruction();
        building.SetSelectionState();
        var finger = view.villViewCamera.ToScreen(building.Object.Position + building.Middle);
        client.World.Input.Touch(Input.Mouse, TouchPhase.Began, finger);
        while (UserData.ServerTime() < now + 5 || !building.isValid)
        {
            finger.X += 4;
            client.World.Input.Touch(Input.Mouse, TouchPhase.Moved, finger);
            client.Play(0.1);
        }
        var place = building.gridPosX;
        Assert.True(building.hasLifted);
        client.World.Input.Touch(Input.Mouse, TouchPhase.Ended, finger);
        client.Play(5);
        Assert.Equal((true, place, next), (building.IsDestroyed, building.Current!.gridPosX, building.Current.level));
    }

    [Fact]
    public void After_a_flight_the_map_does_not_glide_on_from_an_earlier_drag()
    {
        Drag();
        Assert.Equal(VillageCamera.NavMode.Pan, view.curNavMode);
        view.CameraActionMove("PLAYER", null);
        client.Until(() => view.animateTimeStack == 0, "the end of the flight");
        var goal = view.cameraPivot.Position;
        client.Play(1);
        Assert.Equal(goal, view.cameraPivot.Position);
    }

    /// <summary>A raid may begin by itself while the mouse is held down. That click would have landed a squad.</summary>
    [Fact]
    public void A_finger_that_has_been_down_since_before_a_flight_taps_nothing()
    {
        Building.bldList[0].SetSelectionState();
        var finger = client.World.ScreenSize * new Vector2(0.7f, 0.2f);
        client.World.Input.Touch(Input.Mouse, TouchPhase.Began, finger);
        client.Play(0.1);
        Assert.Equal(VillageCamera.NavMode.Pan, view.curNavMode);
        view.CameraActionMove("PLAYER", null);
        client.Until(() => view.animateTimeStack == 0, "the end of the flight");
        client.World.Input.Touch(Input.Mouse, TouchPhase.Ended, finger);
        client.Play(0.1);
        Assert.True(Building.bldList[0].isSelected);
    }

    [Fact]
    public void The_end_of_a_gesture_only_removes_its_own_block()
    {
        Building.inputEnable = false;
        InputBlocks.Set(InputBlock.Gesture, true);
        InputBlocks.Set(InputBlock.Gesture, false);
        Assert.False(Building.inputEnable);
        Building.inputEnable = true;
        Assert.True(Building.inputEnable);
    }

    [Fact]
    public void A_flick_that_starts_on_a_building_leaves_another_one_selected()
    {
        var (width, height) = (client.World.ScreenSize.X, client.World.ScreenSize.Y);
        var places = from x in Enumerable.Range(1, 19) from y in Enumerable.Range(1, 19) select new Vector2(x * width, y * height) / 20;
        var grass = places.First(at => !view.IsPointerOverUIObject(at) && view.PickObject(at) is null);
        Swipe(grass, grass);
        var buildings = Building.bldList.Where(client.IsInView).ToArray();
        buildings[0].SetSelectionState();
        var start = PlaceOf(buildings[1]);
        Swipe(start, start + new Vector2(60, 0));
        Assert.True(buildings[0].isSelected);
    }

    [Fact]
    public void A_double_click_on_a_full_mine_collects_its_goods_and_does_not_select_it()
    {
        var mine = Building.bldList.First(one => one.specBldInfo!.ex_type == SpecBuilding.exType.RES && client.IsInView(one));
        mine.infoJson!.StoredAmount = 100;
        mine.CheckResources();
        Assert.True(mine.harvestable);
        var at = PlaceOf(mine);
        Swipe(at);
        client.Until(() => !mine.isHarvest, "the goods", 0.1);
        Swipe(at);
        client.Play(0.5);
        Assert.False(mine.isSelected);
        Swipe(at);
        Assert.True(mine.isSelected);
    }

    /// <summary>In a dense base, the signs of full mines cover their neighbours.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_drag_from_a_sign_carries_the_selected_building_behind_it_or_moves_the_map(bool isSelected)
    {
        var mine = Building.bldList.First(one => one.specBldInfo!.ex_type == SpecBuilding.exType.RES);
        mine.infoJson!.StoredAmount = 100;
        mine.CheckResources();
        var building = Building.bldList.First(one => one != mine && one.isMovable && client.IsInView(one));
        mine.harvestUIObj!.Require<UI_Fixing>().Init(building.Object, true, building.Middle);
        if (isSelected)
            building.SetSelectionState();
        client.Play(0.5);
        var (stood, seen, start) = (building.Object.Position, view.cameraPivot.Position, PlaceOf(building));
        Assert.True(view.IsPointerOverUIObject(start));
        Swipe(start, start + new Vector2(60, 0), start + new Vector2(120, 0));
        Assert.Equal(isSelected, stood != building.Object.Position);
        Assert.Equal(isSelected, seen == view.cameraPivot.Position);
        Assert.True(mine.harvestable);
    }

    [Fact]
    public void On_a_visit_the_map_can_also_be_moved_by_the_selected_building()
    {
        Visit();
        var building = Building.bldList.First(one => one.specBldInfo!.movable && client.IsInView(one));
        building.SetSelectionState();
        var before = view.cameraPivot.Position;
        var start = PlaceOf(building);
        Swipe(start, start + new Vector2(60, 0), start + new Vector2(120, 0));
        Assert.NotEqual(before, view.cameraPivot.Position);
    }

    [Theory]
    [InlineData(1280, 7, true)]
    [InlineData(1280, 9, false)]
    [InlineData(3840, 14, true)]
    [InlineData(3840, 18, false)]
    public void On_a_larger_screen_a_tap_may_cover_more_pixels(int width, int moved, bool isTap)
    {
        Visit();
        client.World.ScreenSize = new(width, width * 9 / 16);
        client.Play(0.1);
        var building = Building.bldList.First(one => client.IsInView(one) && view.PickObject(PlaceOf(one)) == one.Object);
        Swipe(PlaceOf(building), PlaceOf(building) + new Vector2(moved, 0));
        Assert.Equal(isTap, building.isSelected);
    }

    [Fact]
    public void On_a_visit_only_buildings_react_to_the_mouse()
    {
        Visit();
        foreach (var (kind, reacts) in ((SpecBuilding.exType, bool)[])[(SpecBuilding.exType.COM, true), (SpecBuilding.exType.RMO, false)])
        {
            var thing = client
                .World.All<Building>()
                .First(one => one.specBldInfo!.ex_type == kind && client.IsInView(one) && view.PickObject(PlaceOf(one)) == one.Object);
            client.World.Input.Hover = PlaceOf(thing);
            client.Play(0.5);
            Assert.Equal(reacts, thing.Object.LocalScale.X > 1);
        }
    }

    [Fact]
    public void On_a_visit_the_back_key_first_deselects_the_building()
    {
        Visit();
        Building.bldList[0].SetSelectionState();
        TFGrid.instance!.HandleBackButton();
        Assert.Null(Building.selectedBuilding);
        client.Play(1);
        Assert.False(VillageMain.instance!.IsLoadingField);
        TFGrid.instance.HandleBackButton();
        Assert.True(VillageMain.instance.IsLoadingField);
    }

    /// <summary>The middle of a building on the screen.</summary>
    Vector2 PlaceOf(Building building) => view.villViewCamera.ToScreen(building.Object.Position + building.Middle);

    /// <summary>Visits a village that is like the player's own.</summary>
    void Visit()
    {
        client.User.SetVisitData(client.User.data!.Copy());
        var stands = false;
        VillageMain.instance!.LoadVillage("MyVillage", false, () => stands = true, false, true);
        client.Until(() => stands, "the other village");
        VillageMain.instance.FieldIsReady();
        view.InitCameraMovingArea();
        client.Play(4);
    }

    /// <summary>Puts a finger down, moves it through these places, and lifts it.</summary>
    void Swipe(params Vector2[] places)
    {
        client.World.Input.Touch(Input.Mouse, TouchPhase.Began, places[0]);
        client.Play(0.05);
        foreach (var at in places[1..])
        {
            client.World.Input.Touch(Input.Mouse, TouchPhase.Moved, at);
            client.Play(0.05);
        }
        client.World.Input.Touch(Input.Mouse, TouchPhase.Ended, places[^1]);
        client.Play(0.05);
    }
}
