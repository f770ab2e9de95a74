using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>The orders that the army screen sends to the server, and those it doesn't.</summary>
public sealed class ArmyTests : IDisposable
{
    readonly TestClient client = new();

    public ArmyTests()
    {
        client.EnterVillage();
        client.User.data!.User.Gold = 100_000;
    }

    public void Dispose() => client.Dispose();

    static UiTotalDeployMent Screen => UiTotalDeployMent.instance!;
    IReadOnlyList<GameServer.Fields> Orders => client.Server.Host.Handler.Log.Of("/UnitDeck/SetUnit_v2");

    void SetSquad(int slot, int unit, int count)
    {
        client.User.data!.Army[$"id{slot}"] = unit;
        client.User.data.Army[$"n{slot}"] = count;
    }

    UiUnitBox Card(int unit)
    {
        var card = UiUnitBox.Template.Make<UiUnitBox>(UI_Manager.inst!.popup);
        card.Init(SpecUnit.GetSpecWithId(unit), client.User.MyTechUnit(), Screen);
        return card;
    }

    /// <summary>New players have three unlocked squads, with room for five riflemen each.</summary>
    [Theory]
    [InlineData(-1, 0, 5, "")]
    [InlineData(Rifleman, 1, 4, "")]
    [InlineData(Rifleman, 5, 0, "already full")]
    [InlineData(Grenadier, 2, 0, "Replace Grenadier with")]
    [InlineData(Grenadier, 0, 5, "")]
    public void A_card_fills_the_selected_squad_and_asks_before_it_dismisses_soldiers(int there, int count, int ordered, string said)
    {
        SetSquad(2, there, count);
        Screen.Init(0);
        Screen.ClickSelectDropLayer(2);
        Card(Rifleman).UnitInsert();
        if (ordered > 0)
            client.Until(() => Orders.Count == 1, "the order");
        else
            client.Play(1);
        var last = Orders.LastOrDefault();
        Assert.Equal(ordered, last?.Int("add_count") ?? 0);
        if (last is not null)
            Assert.Equal((2, 0), (last.Int("slot"), last.Int("cash_type")));
        if (said.Length > 0)
            Assert.Contains(client.World.All<Foothold.Stage.Label>(), label => label.Text.Contains(said, StringComparison.Ordinal));
    }

    /// <summary>The next click is aimed at a card, and buys whatever is there.</summary>
    [Fact]
    public void Selecting_a_squad_leaves_the_list_as_it_is()
    {
        SetSquad(2, LightTank, 0);
        Screen.Init(0);
        Screen.ClickSelectDropLayer(2);
        Assert.Equal((2, 0), (Screen.selectDropLayer, Screen.type));
    }

    [Fact]
    public void Without_a_selected_squad_the_first_one_with_room_is_filled()
    {
        SetSquad(1, Grenadier, 5);
        SetSquad(2, -1, 0);
        SetSquad(3, -1, 0);
        SendRiflemen();
        client.Until(() => Orders.Count == 1, "the order");
        Assert.Equal(2, Orders[0].Int("slot"));
        for (var slot = 1; slot <= 3; slot++)
            SetSquad(slot, Grenadier, 5);
        SendRiflemen();
        client.Play(1);
        Assert.Single(Orders);
        Assert.True(PopUp.IsShown);
        // An incomplete squad of the same kind takes new soldiers
        SetSquad(3, Rifleman, 4);
        SendRiflemen();
        client.Until(() => Orders.Count == 2, "the second order");
        Assert.Equal((3, 1), (Orders[1].Int("slot"), Orders[1].Int("add_count")));

        void SendRiflemen()
        {
            Screen.Init(0);
            Screen.selectDropLayer = 0;
            Card(Rifleman).UnitInsert();
        }
    }

    [Fact]
    public void Three_presses_fill_three_free_squads_and_dismiss_no_soldiers()
    {
        var record = client.Player.Tree.Army;
        for (var slot = 1; slot <= 3; slot++)
        {
            SetSquad(slot, -1, 0);
            record[$"id{slot}"] = -1;
            record[$"n{slot}"] = 0;
        }
        Screen.Init(0);
        for (var slot = 1; slot <= 3; slot++)
        {
            Card(slot % 2 == 0 ? Grenadier : Rifleman).UnitInsert();
            client.Until(() => Orders.Count == slot && !UserData.IsOrdered("/UnitDeck/"), "the order");
            client.Play(0.5);
        }
        Assert.Equal([1, 2, 3], Orders.Select(order => order.Int("slot")));
    }

    [Fact]
    public void An_upgrade_is_not_ordered_twice_but_another_one_can_be_ordered_meanwhile()
    {
        var tree = client.User.data!;
        tree["ship"] = Json.Parse("""[{"spec_ship_id": 0, "lv": 1}, {"spec_ship_id": 1, "lv": 1}]""");
        foreach (var resource in (string[])["res_0", "res_1", "res_2", "res_3"])
            tree.User[resource] = 99_999;
        foreach (var building in tree.Buildings)
            building.Level = Math.Max(building.Level, 5);
        client.User.SetRefId();
        foreach (var id in (int[])[0, 0, 1])
        {
            var (unit, ship) = (SpecUnit.GetSpecWithId(id), SpecShip.GetSpecWithId(id));
            foreach (var part in unit.needPartsId.Concat(ship.needPartsId))
                tree.Parts[$"p{part}"] = 99;
            Upgrade(qz_unitupgradewithparts.UnitTemplate, window => window.SetData(unit, null));
            Upgrade(qz_unitupgradewithparts.ShipTemplate, window => window.SetData(ship, null));
        }
        client.Until(() => !UserData.HasOrders, "the answers");
        var log = client.Server.Host.Handler.Log;
        Assert.Equal([0, 1], log.Of("/Tech/Research").Select(order => order.UnitType));
        Assert.Equal([0, 1], log.Of("/ShipV2/UpgradeV2").Select(order => order.ShipType));

        // The window is opened again each time, and shows the old level until the server has answered
        static void Upgrade(Template template, Action<qz_unitupgradewithparts> show)
        {
            var window = template.Make<qz_unitupgradewithparts>(UI_Manager.inst!.popup);
            show(window);
            window.ProceedUpgrade();
            window.Back();
        }
    }

    [Fact]
    public void Refilling_costs_the_price_of_the_missing_soldiers_and_empty_squads_cost_nothing()
    {
        SetSquad(1, Rifleman, 1);
        SetSquad(2, Grenadier, 5);
        SetSquad(3, -1, 0);
        var missing = Assert.Single(client.User.GetMissingUnits());
        Assert.Equal((Rifleman, 4, 4 * SpecUnit.GetSpecWithId(Rifleman).trainCost[0]), (missing.Unit.id, missing.Count, missing.Gold));
    }

    /// <summary>The arrow on a card means that the player has the parts for the next level, like the number on the army's button.</summary>
    [Theory]
    [InlineData(99, 9999, false, true)]
    [InlineData(0, 9999, false, false)]
    [InlineData(99, 0, false, true)]
    [InlineData(99, 9999, true, false)]
    public void The_upgrade_arrow_needs_parts_but_no_gold_and_no_research_under_way(int parts, int gold, bool isStudied, bool isShown)
    {
        var unit = SpecUnit.GetSpecWithId(Rifleman);
        foreach (var part in unit.needPartsId)
            client.User.data!.Parts[$"p{part}"] = parts;
        Res.resource[0] = gold;
        var school = client.User.data!.Buildings.First(record =>
            SpecBuilding.GetSpec(record.BuildingType).ex_type == SpecBuilding.exType.ACA
        );
        school.ActionState = isStudied ? Rules.ActState.Research : Rules.ActState.Idle;
        school.ActionTarget = Rifleman;
        Screen.Init(0);
        Assert.Equal(isShown, Card(Rifleman).Object.GetInChildren<Foothold.Stage.Image>().Any(image => image.Picture == "up"));
    }

    [Fact]
    public void A_ship_is_in_its_berth_even_if_the_screen_was_closed_before_the_answer()
    {
        SendFirstShip();
        client.Until(() => Screen.GetShipDeck(0), "the order");
        Screen.Close();
        client.Play(1);
        Screen.Init(2);
        Assert.Contains(
            Screen.GetBerth(0)!.GetInChildren<Foothold.Stage.Image>(),
            image => image.Picture == SpecShip.GetSpecWithId(0).Icon
        );
    }

    [Fact]
    public void A_card_that_shows_another_ship_by_the_time_of_the_answer_does_not_fly()
    {
        client.Server.Host.Faults.Delay("/ShipV2/SetArrangeV2", TimeSpan.FromSeconds(2));
        SendFirstShip();
        Screen.ClickNation("G");
        client.Until(() => Screen.GetShipDeck(0), "the order");
        Assert.Empty(client.World.All<qz_unitcardanimobject>());
    }

    /// <summary>Builds the first ship, and presses its card while the first berth is free.</summary>
    void SendFirstShip()
    {
        foreach (var tree in (Rules.Json[])[client.Player.Tree, client.User.data!])
        {
            (tree.Has("ship_v2") ? tree.Ships : tree["ship"]).First().Level = 1;
            tree.Berths["slot0"] = -1;
        }
        Screen.Init(2);
        client.Play(0.1);
        Screen.Object.GetInChildren<UiShipBox>().First(card => card is { spec_id: 0, Object.Name: not "UiShiptBoxIn" }).ClickShipIn();
    }

    /// <summary>Answers arrive for many reasons while the screen is open, such as an upgrade in a ship's own window.</summary>
    [Fact]
    public void The_selected_berth_stays_selected_when_an_answer_arrives()
    {
        client.User.refId[SpecBuilding.exType.HAR] = 3;
        client.User.data!.Berths["slot0"] = client.User.data.Berths["slot1"] = -1;
        Screen.Init(2);
        Assert.Equal((2, 0), (UiTotalDeployMent.OpenBerths(), Screen.selectShipLayer));
        Screen.ClickSelectShipLayer(1);
        UserData.RaiseMerged("user");
        client.Play(0.1);
        Assert.Equal(1, Screen.selectShipLayer);
    }
}
