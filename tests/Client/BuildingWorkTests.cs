using Foothold.Client;
using Foothold.GameServer;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>Work that takes time in buildings: each order is completed once, and announced once.</summary>
public sealed class BuildingWorkTests : IDisposable
{
    const int Index = 1900;
    const int Minute = 60;
    readonly TestClient client = new();
    readonly GameServer.Player player;

    public BuildingWorkTests()
    {
        client.EnterVillage();
        player = client.Player;
    }

    public void Dispose() => client.Dispose();

    int CompletionRequests => client.Server.Host.Handler.Log.Of("/Building/Complete").Count;
    int Bars => client.World.All<UI_ProgressBarBuilding>().Count();

    /// <summary>The number of labels that contain these words.</summary>
    int LabelsWith(string words) => client.World.All<Label>().Count(label => label.Text.Contains(words, StringComparison.Ordinal));

    /// <summary>Adds a building at home that started its work this many seconds ago.</summary>
    Building AtWork(int row, int state, double begun = 0)
    {
        var kept = player.NewBuilding(Index, row, 3, 34, 34);
        player.BeginAction(kept, state, 0, kept.Level + 1, 1, Minute);
        kept.ActionStart -= begun;
        kept.ActionEnd -= begun;
        // Saved, because a refused request discards everything that isn't
        client.Server.Host.Handler.BetweenRequests(_ => player.Tree.Buildings.Add(kept));
        var record = kept.Copy();
        client.User.data!.Buildings.Add(record);
        return TFGrid.instance!.CreateBuilding(record)!;
    }

    static void Check(Building building)
    {
        building.Get<BuildingResearch>()?.CheckUnderResearching();
        building.Get<qz_buildingPartsMake>()?.CheckComplete();
    }

    /// <summary>The building is moved twice, from 20 to 30 and then to 25. The server refuses the last move, or both.</summary>
    [Theory]
    [InlineData(2, 20)]
    [InlineData(1, 30)]
    public void A_refused_move_returns_a_building_to_where_the_server_has_it(int refused, int expected)
    {
        var building = AtWork(Academy, ActState.Idle);
        building.ForcePosition(new(20, 0, 40));
        for (var move = 0; move < 2; move++)
        {
            building.SetSelectionState();
            building.LiftBuilding(true);
            building.ForcePosition(new(30 - 5 * move, 0, 40));
            Assert.True(building.PlaceBuilding(true, false));
        }
        var answered = 0;
        client.Server.Host.Faults.Arriving = path =>
        {
            if (path == "/Building/Move" && answered++ >= 2 - refused)
                client.Server.Host.Faults.Refuse(path, 406);
        };
        client.Until(() => !UserData.HasOrders, "both answers");
        Assert.Equal(expected, building.gridPosX);
    }

    /// <summary>The second order waits until the first has been answered.</summary>
    [Fact]
    public void Two_mines_emptied_one_after_the_other_each_show_their_own_gold()
    {
        AtWork(GoldMine, ActState.Idle);
        var mines = Building.bldList.FindAll(building => building.specId == GoldMine);
        foreach (var mine in mines)
        {
            foreach (var record in player.Tree.Buildings.Append(mine.infoJson!).Where(record => record.UniqueId == mine.uniqueId))
                (record.StoredAmount, record.LastUpdate) = (100, UserData.ServerTime());
            mine.DoHarvest();
        }
        client.Until(() => !UserData.HasOrders, "the gold", 0.1);
        Assert.Equal((2, 2), (mines.Count, LabelsWith("+ 100")));
    }

    /// <summary>The server has accepted the order after the player has picked the building up.</summary>
    [Fact]
    public void A_scaffold_that_goes_up_in_the_players_hand_is_drawn_over_other_buildings_too()
    {
        var building = AtWork(Academy, ActState.Idle);
        building.SetSelectionState();
        building.LiftBuilding(true);
        var record = building.infoJson!;
        (record.ActionState, record.ActionStart, record.ActionEnd) = (
            ActState.Building,
            UserData.ServerTime(),
            UserData.ServerTime() + Minute
        );
        var parts = building.Object.GetInChildren<SpriteView>().Count();
        building.CheckUnderConstruction();
        client.Play(1);
        var views = building.Object.GetInChildren<SpriteView>().ToList();
        Assert.True(views.Count > parts);
        Assert.DoesNotContain(views, view => view.Tier == Tier.Standing);
    }

    [Theory]
    [InlineData(Academy, ActState.Research, "joins your army")]
    [InlineData(PartsFactory, ActState.Parts, "Fresh from the factory")]
    public void Work_shows_its_progress_and_is_completed_with_one_request(int row, int state, string news)
    {
        player.Tree.Units.First(tech => tech.UnitType == Rifleman).TechLevel = 0;
        var building = AtWork(row, state);
        client.Play(Minute / 2);
        // However often the work is checked
        Check(building);
        Check(building);
        Assert.Equal((1, 0, 0), (Bars, CompletionRequests, LabelsWith(news)));
        client.Until(() => LabelsWith(news) > 0, "the news");
        Check(building);
        client.Play(3);
        Assert.Equal((0, 1, 0), (Bars, CompletionRequests, building.infoJson!.ActionState));
    }

    [Theory]
    [InlineData(Academy, ActState.Research)]
    [InlineData(PartsFactory, ActState.Parts)]
    public void Work_that_ended_while_the_game_was_closed_is_completed_without_a_progress_bar(int row, int state)
    {
        var building = AtWork(row, state, 2 * Minute);
        Assert.Equal(0, Bars);
        client.Until(() => building.infoJson!.ActionState == 0, "the end");
        client.Play(2);
        Assert.Equal(1, CompletionRequests);
    }

    [Theory]
    [InlineData(Academy, ActState.Research, "/Building/Complete")]
    [InlineData(PartsFactory, ActState.Parts, "/Building/Complete")]
    [InlineData(Shipyard, ActState.Ship, "/Ship/Complete_v1")]
    [InlineData(GuardPost, ActState.Training, "/Unit/UpdateBarrack")]
    [InlineData(TransportDock, ActState.Voyage, "/Explore/Complete")]
    public void Work_whose_end_the_server_refuses_ends_when_it_is_asked_again(int row, int state, string path)
    {
        var host = client.Server.Host;
        player.UnlockShip(0);
        var building = AtWork(row, state, Minute - 5);
        host.Faults.Refuse(path, 407);
        client.Play(9);
        Assert.Equal((1, 1, state), (host.Handler.Log.Of(path).Count, Bars, building.infoJson!.ActionState));
        host.Faults.Refuse(path, 0);
        client.Until(() => building.infoJson.ActionState == ActState.Idle, "the end", 5);
        client.Play(2);
        Assert.Equal((2, 0), (host.Handler.Log.Of(path).Count, Bars));
    }

    /// <summary>The server ends training by itself, whatever it is asked next.</summary>
    [Fact]
    public void Any_answer_reports_the_end_of_training()
    {
        var post = AtWork(GuardPost, ActState.Training, Minute - 5);
        client.Server.Host.Faults.Refuse("/Unit/UpdateBarrack", 407);
        client.Play(7);
        WWWHelper.PostQueue("Report/Recent", new());
        client.Until(() => post.infoJson!.ActionState == ActState.Idle && Bars == 0, "the end", 2);
    }

    /// <summary>This happens after paying with gems, or when another answer from the server has settled the work.</summary>
    [Fact]
    public void Work_settled_by_another_answer_is_announced_without_a_request()
    {
        var building = AtWork(PartsFactory, ActState.Parts);
        client.Play(1);
        building.infoJson!.ActionState = 0;
        client.Until(() => LabelsWith("Fresh from the factory") == 1, "the news", 2);
        Assert.Equal((0, 0), (Bars, CompletionRequests));
    }

    /// <summary>The old part is finished while the order for the next one is still on its way.</summary>
    [Fact]
    public void A_part_ordered_at_the_last_moment_is_finished_too()
    {
        foreach (var material in player.Tree.Materials.Keys)
            player.Tree.Materials[material] = 9;
        var factory = AtWork(PartsFactory, ActState.Parts, Minute - 2);
        client.Server.Host.Faults.Delay("/Parts/Make", TimeSpan.FromSeconds(4));
        WWWHelper.PostQueue(
            "Parts/Make",
            new()
            {
                UniqueId = Index,
                ["spec_parts_id"] = 0,
                ["parts_cnt"] = 1,
                PaymentType = 0,
                ["buy_material"] = 0,
            },
            _ => factory.Object.Require<qz_buildingPartsMake>().StartMakeParts()
        );
        client.Until(() => factory.infoJson!.ActionTarget == 0, "the next part", 10);
        client.Until(() => factory.infoJson!.ActionState == 0, "its end", 2 * Minute);
        Assert.Equal(1, CompletionRequests);
    }

    /// <summary>Its time is up before the answer comes.</summary>
    [Fact]
    public void A_conversion_that_gems_finish_at_the_last_moment_leaves_one_building()
    {
        var trench = AtWork(RifleTrench, ActState.Building, Minute - 2);
        var record = trench.infoJson!;
        // Only a conversion doesn't raise the level
        record.ActionLevel = player.Building(Index)!.ActionLevel = record.Level;
        client.Server.Host.Faults.Delay("/Building/Complete", TimeSpan.FromSeconds(4));
        qz_actionbuttonmanager.SpeedUp(trench);
        client.World.All<MessageBox>().Single().Confirm.Click();
        client.Until(() => !UserData.HasOrders, "the answer");
        client.Play(4);
        Assert.Single(Building.bldList, building => building.infoJson == record);
    }

    /// <summary>The higher level puts another building in the place of the one for which the window was opened.</summary>
    [Fact]
    public void Research_can_be_ordered_in_a_window_that_was_open_while_the_academy_was_upgraded()
    {
        var first = client.User.GetExTypeBuildingSc(SpecBuilding.exType.ACA)!;
        client.User.data!.Buildings.Remove(first.infoJson!);
        first.DestroyBuilding(false, 0);
        var academy = AtWork(Academy, ActState.Building, Minute - 5);
        TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.ACA);
        client.Until(() => academy.IsDestroyed, "the higher level");
        client.World.All<UI_CommonPopUp>().Single().infosetter.upgradeinfo!.UpGrade();
        client.Until(() => academy.infoJson!.ActionState == ActState.Research, "the order", 5);
        client.Play(2);
        Assert.Equal(1, Bars);
    }

    [Fact]
    public void The_freighter_can_leave_from_a_window_that_was_open_while_its_dock_was_upgraded()
    {
        client.Server.Host.Handler.BetweenRequests(_ => player.OfferVoyage());
        client.User.data!.Cargo = player.Tree.Cargo.Copy();
        var dock = AtWork(TransportDock, ActState.Building, Minute - 5);
        var window = UI_Manager.inst!.Open<UI_Explore>("UI_2/UiExplorePopUp")!;
        window.Init(dock);
        client.Until(() => dock.IsDestroyed, "the higher level");
        client.Play(2);
        Assert.False(window.IsDestroyed);
        window.GoExplore();
        client.Until(() => dock.infoJson!.ActionState == ActState.Voyage, "the order", 5);
        client.Play(2);
        Assert.Equal(1, Bars);
    }

    [Fact]
    public void Cancelled_research_is_not_announced()
    {
        var building = AtWork(Academy, ActState.Research);
        client.Play(1);
        building.ActionCancel();
        client.Until(() => building.infoJson!.ActionState == 0, "the answer");
        client.Play(Minute);
        Assert.Equal((0, 0, 0), (Bars, CompletionRequests, LabelsWith("is now level") + LabelsWith("joins your army")));
    }

    /// <summary>The freighter needs a hundred seconds from the open sea at -150 to the dock at -32.</summary>
    [Theory]
    [InlineData(20, -79.2f)]
    [InlineData(0, -102.8f)]
    public void The_freighter_comes_into_sight_before_it_is_back(double begun, float z)
    {
        var dock = AtWork(TransportDock, ActState.Voyage, begun).Object.Require<BuildingExplore>();
        Assert.Equal(z, dock.cargo!.Position.Z, 1.5f);
        client.Until(() => dock.gradePrefabs!.Object.Active, "the sign", 2 * Minute);
        client.Play(2);
        Assert.Equal((-32, 1), (dock.cargo.Position.Z, client.Server.Host.Handler.Log.Of("/Explore/Complete").Count));
    }

    [Theory]
    [InlineData("PS03", 2, false, "crate", "")]
    [InlineData("PS03", 2, true, "parachute-silk", "×2")]
    [InlineData("ML01", 7, false, "steel", "×7")]
    public void Parts_stay_a_surprise_until_the_ship_is_back(string code, int count, bool isBack, string picture, string amount)
    {
        var state = UI_Explore.Goods(new(code), count, isBack);
        Assert.Equal((client.World.Interface.Pictures[picture], amount), (client.World.Interface.Pictures[state.Picture], state.Count));
    }

    [Theory]
    [InlineData(99, false)]
    [InlineData(100, true)]
    public void An_amount_that_fills_the_store_is_shown_in_red(int gold, bool tooMuch)
    {
        Res.maxCapacity[0] = 1000;
        Res.resource[0] = 900.5f;
        Assert.Equal(tooMuch, new PopupIntelActive.SpyRewardItem("BSGD").Tile(gold).TooMuch);
    }

    [Theory]
    [InlineData(20, false)]
    [InlineData(21, true)]
    public void A_price_that_cant_be_paid_stays_red_under_the_mouse(int price, bool isShort)
    {
        Res.resource[0] = 20;
        var button = UI_Manager.inst!.popup.PriceButton("Search", currency: "gold", colours: Theme.Green);
        button.PriceLabel.ShowPrice(price, 0);
        button.ShownAs = State.Hover;
        Assert.Equal(isShort, button.PriceLabel.Style.Color == Theme.BadPale);
    }

    [Theory]
    [InlineData(1, 99, 3, UiFactoryLayer.State.Ready)]
    [InlineData(1, 0, 3, UiFactoryLayer.State.MissingParts)]
    [InlineData(1, 99, 0, UiFactoryLayer.State.BuildingTooLow)]
    [InlineData(-1, 99, 20, UiFactoryLayer.State.Unknown)]
    [InlineData(99, 0, 0, UiFactoryLayer.State.MaxLevel)]
    public void The_card_of_a_unit_shows_what_prevents_its_research(int level, int parts, int building, UiFactoryLayer.State state)
    {
        // Research in the academy takes no parts
        var unit = SpecUnit.GetSpecWithId(LightTank);
        var tech = client.User.data!.Units = Json.NewArray();
        if (level >= 0)
        {
            var known = Json.NewObject();
            known.UnitType = LightTank;
            known.TechLevel = Math.Min(level, unit.maxLevel);
            tech.Add(known);
        }
        foreach (var part in unit.needPartsId)
            client.User.data.Parts[$"p{part}"] = parts;
        Assert.Equal(state, UiFactoryLayer.StateOf(unit, building, out var reason));
        Assert.Equal(state is UiFactoryLayer.State.Ready or UiFactoryLayer.State.MissingParts, reason.Length == 0);
    }

    /// <summary>For every level of the command centre. The player hasn't built an airfield yet.</summary>
    [Fact]
    public void The_construction_menu_offers_exactly_what_the_server_allows()
    {
        var tables = client.Server.Host.Game.Tables;
        var rows = tables.Orderable("U").ToArray();
        for (var centre = 1; centre <= BuildingTable.HighestLevel; centre++)
        {
            var harbour = tables.Buildings[NavalBase].refLv.Count(needed => needed <= centre);
            foreach (var buildings in (Json[])[player.Tree.Buildings, client.User.data!.Buildings])
            {
                buildings.First(one => one.BuildingType == CommandCentre).Level = centre;
                buildings.First(one => one.BuildingType == NavalBase).Level = harbour;
            }
            client.User.SetRefId();
            var allowed = rows.Where(row => BuildingRequests.Allows(tables, player, row) == ResultCode.RESULT_CODE_OK);
            var offered = rows.Where(row => TFUtil.CheckCanBuild(SpecBuilding.GetSpec(row.id), tables.TabOf("U", row.id)));
            Assert.Equal(allowed.Select(row => row.name), offered.Select(row => row.name));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_link_to_a_building_opens_its_upgrade_unless_that_is_already_ordered(bool isOrdered)
    {
        var centre = client.User.GetExTypeBuildingSc(SpecBuilding.exType.COM)!;
        if (isOrdered)
            client.User.BuildingUpgrade(centre, 0, null);
        UiTotalConstruct.MoveToBuilding(SpecBuilding.exType.COM);
        Assert.Equal((true, !isOrdered), (centre.isSelected, client.World.All<UI_PopupUpgrade>().Any()));
    }

    [Fact]
    public void A_new_building_finds_its_record_even_if_a_later_answer_had_it_first()
    {
        var mine = TFGrid.GetBuildingPrefab(BlastMine)!.Make<Building>();
        mine.infoJson = Json.NewObject();
        client.User.ResponseHandler(
            Json.Parse($$"""{ "seq": 1001, "building": [{ "bd_idx": {{Index}}, "spec_bld_id": {{BlastMine}}, "lv": 1 }] }""")
        );
        client.User.ResponseHandler(
            Json.Parse($$"""{ "seq": 1000, "building": [{ "bd_idx": {{Index}}, "spec_bld_id": {{BlastMine}}, "lv": 0 }] }"""),
            mine
        );
        Assert.Equal((Index, 1), (mine.infoJson.UniqueId, mine.infoJson.Level));
        Assert.Single(client.User.data!.Buildings, record => record == mine.infoJson);
    }

    [Fact]
    public void A_ship_keeps_its_record_if_the_answer_to_its_order_reports_a_building()
    {
        var ship = TFGrid.GetBuildingPrefab(BlastMine)!.Make<Building>();
        ship.specShipInfo = SpecShip.GetSpecWithId(0);
        var record = ship.infoJson = Json.Parse("""{ "spec_ship_id": 0, "lv": 2 }""");
        client.User.ResponseHandler(
            Json.Parse($$"""{ "seq": 1000, "building": [{ "bd_idx": {{Index}}, "spec_bld_id": {{BlastMine}}, "lv": 1 }] }"""),
            ship
        );
        Assert.Equal(record, ship.infoJson);
    }

    /// <summary>In the game itself the barracks are empty, because the army has a parade ground.</summary>
    [Fact]
    public void Units_in_the_yard_of_a_barracks_stand_in_rows()
    {
        var barracks = Building.barrackList[0];
        var yard = barracks.Object.Require<BuildingUnitMake>();
        barracks.infoJson!.GarrisonType = Rifleman;
        foreach (var (count, rows) in new[] { (7, "4 3"), (12, "6 6") })
        {
            barracks.infoJson.GarrisonSize = count;
            yard.SetYardUnits(true);
            client.Play(1);
            Assert.Equal(rows, string.Join(' ', yard.yardUnits.GroupBy(unit => unit.LocalPosition.X).Select(row => row.Count())));
        }
    }
}
