using System.Globalization;
using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;
using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Tests;

/// <summary>Equipment: which units and buildings can use which pieces, and the effect in battle.</summary>
public sealed class EquipmentTests
{
    const int Free = -1;
    const int SharpRounds = 8;
    const int BestRounds = 11;
    const int BestBunks = 15;
    const int BestKit = 19;
    const int SidePlates = 20;
    const int FreshShells = 56;
    const int SecondShift = 68;

    static Json Items => UserData.instance!.data!.Equipment;

    static Json Own(int index, int row, int level = 1, int holder = Free)
    {
        var item = Json.NewObject();
        item.ItemId = index;
        item.ItemType = row;
        item.Level = level;
        item.Grade = row % 4 + 1;
        item.WearerId = holder;
        Items.Add(item);
        return item;
    }

    static Json Tech => UserData.instance!.data!.Units.First(tech => tech.UnitType == Rifleman);

    [Fact]
    public void The_window_shows_the_values_used_in_battle()
    {
        using var range = new FiringRange($"{GoldMine} 5 20 20");
        foreach (var (slot, row) in new[] { BestRounds, BestBunks, BestKit }.Index())
        {
            Own(slot + 1, row, 10, Rifleman);
            Tech[$"equip_idx{slot}"] = slot + 1;
        }
        Tech.TechLevel = 4;
        var window = UI_Manager.inst!.Open("UI/Final/UI_UnitUpgrade_1120")!.Require<qz_unitupgradewithparts>();
        window.SetData(SpecUnit.GetSpecWithId(Rifleman), null);
        var squad = Json.NewObject();
        squad["id"] = Rifleman;
        squad["num"] = 10;
        squad["idx"] = 1;
        var holder = UserData.instance!.MyUnitHolderNew(squad);
        var man = range.Send(holder, 5, 20);

        Assert.InRange(man.maxHp, Shown("Hit points") - 3, Shown("Hit points") + 3);
        Assert.Equal((int)(10 * (1 + Bonus("Size"))), holder.count);
        squad["num"] = 1;
        Assert.Equal(2, UserData.instance.MyUnitHolderNew(squad).count);
        var mine = FiringRange.Find(GoldMine);
        range.Until(() => mine.hp < mine.maxHp, "the first hit", 20);
        var before = mine.hp;
        var seconds = 15.0;
        range.Play(seconds);
        var damagePerSecond = (before - mine.hp) / seconds / man.health.toSteel;
        Assert.InRange(damagePerSecond, Shown("Damage per second") * 0.92, Shown("Damage per second") * 1.08);

        double Shown(string value) => Number(Row(window, value).Now) * (1 + Bonus(value));
        double Bonus(string value) => Number(Row(window, value).Bonus) / 100;
    }

    /// <summary>
    /// Units that heal, that stun, and that have more than one gun. Each faces a soldier who can't move, or a watchtower.
    /// </summary>
    [Theory]
    [InlineData(Medic, "Healing per second")]
    [InlineData(TwinTurretTank, "Damage per second", "Small turrets' damage")]
    [InlineData(JammerTruck, "Stuns for")]
    public void Special_units_have_the_effect_that_their_window_shows(int unit, params string[] values)
    {
        using var range = new FiringRange($"{Watchtower} 1 {(unit == JammerTruck ? "16 20" : "60 60")}");
        var window = UI_Manager.inst!.Open("UI/Final/UI_UnitUpgrade_1120")!.Require<qz_unitupgradewithparts>();
        window.SetData(SpecUnit.GetSpecWithId(unit), null);
        var told = values.Sum(value => Number(Row(window, value).Now));
        var one = range.Send(unit, 1, 8, 20);
        if (unit == JammerTruck)
        {
            var tower = FiringRange.Find(Watchtower).health!;
            range.Until(() => tower.buffType == Health.BuffType.Stun, "the first shock", 20);
            var from = range.World.Clock.Time;
            range.Until(() => tower.buffType == Health.BuffType.Normal, "its end", 20);
            Assert.InRange(range.World.Clock.Time - from, told - 0.2, told + 0.2);
            return;
        }
        var other = range.Send(Rifleman, 1, 13, 20, unit == Medic ? Health.Team.A : Health.Team.B);
        other.maxHp = 1e6f;
        other.hp = 5e5f;
        other.hpPercentage = .5f;
        other.health.GetStun(100);
        range.Play(10);
        var before = other.hp;
        var seconds = 40.0;
        range.Play(seconds);
        Assert.InRange(Math.Abs(other.hp - before) / seconds / one.health.toMan, told * 0.9, told * 1.1);
    }

    static Stat Row(qz_unitupgradewithparts window, string value) =>
        window.Object.GetInChildren<Stat>().First(stat => stat.Name.Text == value);

    /// <summary>The first number in a text such as "+26.5% men (+7)".</summary>
    static double Number(Label label) => double.Parse(Regex.Match(label.Text, @"[\d.,]+").Value, CultureInfo.CurrentCulture);

    /// <summary>
    /// The first piece is the one being tested, for the riflemen's second slot. Others are already in use, or in the store room.
    /// </summary>
    [Theory]
    [InlineData(SharpRounds, Free, -1, "", true)]
    [InlineData(SharpRounds, Free, 0, "One of these is enough.", false)]
    [InlineData(SharpRounds, Free, 1, "", true)]
    [InlineData(SharpRounds, 7, -1, "Somebody is wearing this.", false)]
    [InlineData(SidePlates, Free, -1, "It doesn't fit here.", false)]
    public void A_slot_takes_a_free_piece_unless_the_unit_already_has_one_of_its_type(
        int row,
        int holder,
        int sameIn,
        string words,
        bool fits
    )
    {
        using var client = InVillage();
        Own(1, row, holder: holder);
        Own(2, BestRounds, holder: Rifleman);
        if (sameIn >= 0)
            Tech[$"equip_idx{sameIn}"] = 2;
        var check = EquipCheck.CheckEquipItemActionCondition(new UnitWearer(SpecUnit.GetSpecWithId(Rifleman)), 1, 1, checkEquip: true);
        Assert.Equal((words, fits), (check.checkMsg, check.equipState));
    }

    [Fact]
    public void Missing_supplies_are_reported_before_missing_gold_and_copies_in_use_cannot_be_merged()
    {
        using var client = InVillage();
        var wearer = new UnitWearer(SpecUnit.GetSpecWithId(Rifleman));
        var data = UserData.instance!.data!;
        Own(1, SharpRounds);
        data.User.Gold = 0;
        data.UpgradeParts["id0"] = 0;
        Assert.Equal("Not enough supplies.", EquipCheck.CheckEquipItemActionCondition(wearer, 0, 1, checkUpg: true).checkMsg);
        data.UpgradeParts.Remove("id0");
        Assert.EndsWith("-EQ-6", EquipCheck.CheckEquipItemActionCondition(wearer, 0, 1, checkUpg: true).checkMsg, StringComparison.Ordinal);
        Items[0].Level = 5;
        Own(2, SharpRounds, 5);
        Own(3, SharpRounds, 5, Rifleman);
        var check = EquipCheck.CheckEquipItemActionCondition(wearer, 0, 1, checkSynth: true);
        Assert.Equal((true, true), (check.synthState, check.showSynthButton));
        var window = UI_Manager.inst!.Open("UI_2/UI_PopupEquipSynth")!.Require<UI_PopupEquipSynth>();
        window.SetupUI(1);
        window.OnClickEquipSynth();
        Assert.Empty(client.Server.Host.Handler.Log.Of("/Parts/EquipSynth"));
        Assert.Contains(
            client.World.Interface.VisibleElements(),
            element => element.Words.StartsWith("Pieces missing: 1", StringComparison.Ordinal)
        );
    }

    /// <summary>The window may also show what a building could be converted to.</summary>
    [Theory]
    [InlineData(GoldMine)]
    [InlineData(Watchtower)]
    public void A_mine_cannot_use_equipment_for_soldiers_or_towers(int shown)
    {
        using var client = InVillage();
        var mine = UserData.instance!.data!.Buildings.First(one => one.BuildingType == GoldMine);
        var wearer = new BuildingWearer(SpecBuilding.GetSpec(shown), mine.UniqueId);
        Own(1, SharpRounds);
        Own(2, FreshShells);
        var other = EquipCheck.CheckEquipItemActionCondition(wearer, 0, 1, checkEquip: true);
        var tower = EquipCheck.CheckEquipItemActionCondition(wearer, 0, 2, checkEquip: true);
        Assert.Equal((false, ""), (other.equipState, other.checkMsg));
        Assert.Equal((false, "It was made for somebody else."), (tower.equipState, tower.checkMsg));
    }

    [Fact]
    public void A_piece_that_is_upgraded_in_another_buildings_window_helps_its_wearer_at_once()
    {
        using var client = InVillage();
        var mine = UserData.instance!.data!.Buildings.First(one => one.BuildingType == GoldMine);
        var centre = UserData.instance.data.Buildings.First(one => one.BuildingType == CommandCentre);
        mine["eq0"] = Own(1, SecondShift, level: 5, holder: mine.UniqueId).ItemId;
        new BuildingWearer(SpecBuilding.GetSpec(CommandCentre), centre.UniqueId).RecalculateBonuses();
        Assert.Equal(
            SpecEquipParts.GetSpecWithId(SecondShift).val_statusList[0][4],
            mine[UICommon.BUILDING_EQUIP_KEY]["increaseoutput"].Float
        );
    }

    [Fact]
    public void The_best_free_piece_comes_first_unless_the_unit_already_uses_one()
    {
        var all = Json.NewArray();
        foreach (var (grade, row, level, holder) in new[] { (3, 12, 5, Free), (3, 12, 7, 101), (2, 40, 1, Free) })
        {
            var item = Json.NewObject();
            item.Grade = grade;
            item.ItemType = row;
            item.Level = level;
            item.WearerId = holder;
            all.Add(item);
        }
        // The last piece, with the highest score, is the first one in the window's list
        UI_PopupEquipListView.EquipSort(all, EquipSortType.GRADE, -1);
        Assert.Equal([-68_793_000, 24_001_001, 31_205_002], all.Select(item => item["_ss"].Int));
        UI_PopupEquipListView.EquipSort(all, EquipSortType.GRADE, 101);
        Assert.Equal(131_207_002, all[2]["_ss"].Int);
    }

    [Fact]
    public void A_visitor_sees_a_ship_but_no_upgrade_buttons()
    {
        using var client = InVillage();
        var ship = SpecShip.GetSpecWithId(0);
        UserData.instance!.opponentData = Json.Parse(
            """{"ship":[{"spec_ship_id":0,"lv":5,"slot_1":"GFS","base_open_slot":1}],"ship_v2_skill":{"s0":3}}"""
        );
        TFGrid.instance!.isVisit = true;
        var window = UI_Manager.inst!.Open("UI/Final/UI_ShipUpgrade_1120")!.Require<qz_unitupgradewithparts>();
        window.SetData(ship, null);
        client.Play(0.1);
        var words = client.World.Interface.VisibleElements().Select(element => element.Words).ToHashSet();
        Assert.Contains($"{Lang.Get(ship.name)} Lv. 5", words);
        Assert.DoesNotContain(Lang.Get("ui_btn_upgrade"), words);
        window.Leave();
        Assert.True(window.IsDestroyed);
    }

    static TestClient InVillage()
    {
        var client = new TestClient();
        client.EnterVillage();
        return client;
    }
}
