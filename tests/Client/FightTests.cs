using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>Fights between units and buildings.</summary>
public sealed class FightTests
{
    /// <summary>A closed ring of buildings.</summary>
    static readonly string ring = string.Concat(
        Enumerable
            .Range(-2, 5)
            .SelectMany(x =>
                Enumerable
                    .Range(-2, 5)
                    .Where(z => Math.Max(Math.Abs(x), Math.Abs(z)) == 2)
                    .Select(z => $", {GoldMine} 10 {26 + 3 * x} {26 + 3 * z}")
            )
    );

    [Fact]
    public void A_rifleman_walks_up_to_a_house_and_shoots_it_down()
    {
        using var range = new FiringRange($"{GoldMine} 1 20 20");
        var mine = FiringRange.Find(GoldMine);
        var man = range.Send(Rifleman, 1, 5, 20);
        range.Until(() => mine.hp < mine.maxHp, "the first hit", 20);
        Assert.InRange(Vector3.Distance(man.Object.Position, mine.Object.Position), 2, man.atkMaxRange + 1.5f);
        var before = mine.hp;
        var seconds = 15.0;
        range.Play(seconds);
        // The rifleman's damage per second, compared with the table
        var damagePerSecond = (before - mine.hp) / seconds / man.health.toSteel;
        Assert.InRange(damagePerSecond, man.spec!.dps[0] * 0.9, man.spec.dps[0] * 1.1);
    }

    [Theory]
    [InlineData(Sapper)]
    [InlineData(MineRoller)]
    public void Specialists_clear_mines_before_they_step_on_them(int unit)
    {
        using var range = new FiringRange($"{BlastMine} 1 14 20, {GoldMine} 5 24 20");
        var mine = FiringRange.Find(BlastMine);
        var one = range.Send(unit, 3, 5, 20);
        range.Until(() => mine.hasDestroyed, "the end of the mine", 40);
        Assert.Equal(0, mine.hp);
        Assert.InRange(one.Object.Position.X, 5, 12);
    }

    [Fact]
    public void The_health_bar_of_a_mine_only_shows_where_it_lies_once_it_is_found()
    {
        using var range = new FiringRange($"{BlastMine} 1 14 20, {GoldMine} 5 24 20");
        var mine = FiringRange.Find(BlastMine);
        mine.AddDamage(1);
        Assert.Null(mine.ui_hpbar);
        mine.Get<Mine>()!.ViewMine(2);
        range.Play(1);
        Assert.NotNull(mine.ui_hpbar);
        range.Play(2);
        Assert.Null(mine.ui_hpbar);
        var sapper = range.Send(Sapper, 1, 5, 20);
        range.Until(() => mine.ui_hpbar is not null, "the first grenade", 20);
        var bar = mine.ui_hpbar!.Object.GetInChildren<Bar>().Single();
        Assert.True(bar.Enabled);
        sapper.AddDamage(sapper.maxHp);
        range.Play(4);
        Assert.False(bar.Enabled);
    }

    [Fact]
    public void A_tower_and_a_tank_fight_until_one_of_them_is_gone()
    {
        using var range = new FiringRange($"{Watchtower} 1 20 20");
        var tower = FiringRange.Find(Watchtower);
        var tank = range.Send(LightTank, 5, 5, 20);
        range.Until(() => tower.hasDestroyed || tank.isDead, "an end", 90);
        Assert.True(tower.hasDestroyed, "A tank of the fifth level beats a tower of the first");
        Assert.InRange(tank.hpPercentage, 0.1f, 0.99f);
    }

    [Fact]
    public void A_building_shows_its_health_on_a_bar_that_was_hidden_over_a_soldier()
    {
        using var range = new FiringRange($"{GoldMine} 1 20 20");
        var man = range.Send(Rifleman, 1, 5, 5);
        man.AddDamage(man.maxHp * 0.1f);
        range.Play(0.1);
        man.AddDamage(man.maxHp);
        range.Play(1);
        var mine = FiringRange.Find(GoldMine);
        mine.AddDamage(1);
        Assert.True(mine.ui_hpbar!.Object.GetInChildren<Bar>().Single().Enabled);
    }

    [Theory]
    [InlineData("")]
    [InlineData(", 16 10 20 20")]
    public void A_wall_is_no_shelter_from_machine_guns(string wall)
    {
        using var range = new FiringRange($"{MachineGunNest} 5 23 16{wall}");
        var nest = FiringRange.Find(MachineGunNest);
        var car = range.Send(ScoutCar, 1, 18.1f, 20);
        car.maxHp = 1e6f;
        car.hp = 1e6f;
        car.atkMaxRange = 99;
        range.Play(12);
        Assert.InRange((car.maxHp - car.hp) / 12 / nest.specBldInfo!.toAC, nest.specBldInfo.dps![4] * 0.7, nest.specBldInfo.dps[4] * 1.1);
    }

    [Fact]
    public void Wire_halves_the_speed_of_vehicles()
    {
        using var range = new FiringRange($"{WireAlongZ} 1 16 20, {WireAlongZ} 1 17 20, {GoldMine} 10 40 20");
        var car = range.Send(ScoutCar, 1, 8, 20.5f);
        range.Until(() => car.Object.Position.X > 16, "the wire", 20);
        var from = car.Object.Position.X;
        range.Play(1);
        Assert.InRange(car.Object.Position.X - from, car.moveSpeed * 0.4f, car.moveSpeed * 0.6f);
        range.Until(() => car.Object.Position.X > 20, "open ground", 20);
        Assert.Equal(car.moveSpeed, car.navAgent.Speed);
    }

    [Fact]
    public void Soldiers_who_stand_in_the_wire_at_the_end_of_the_battle_survive()
    {
        using var range = new FiringRange($"{WireAlongZ} 1 16 20, {GoldMine} 1 40 20");
        var man = range.Send(Rifleman, 1, 8, 20.5f);
        range.Until(() => man.hp < man.maxHp, "the wire", 20);
        FiringRange.Find(GoldMine).Destroyed(true);
        var health = man.hp;
        range.Play(10);
        Assert.Equal(health, man.hp);
    }

    [Fact]
    public void Stars_show_whom_a_shock_mine_has_stunned()
    {
        const int shockMine = 47;
        using var range = new FiringRange($"{shockMine} 1 12 20, {GoldMine} 20 40 20");
        var tank = range.Send(LightTank, 1, 8, 20);
        bool HasStars() => range.World.All<FollowingEffect>().Any(stars => stars.Object.ActiveInTree);
        range.Until(() => tank.health.buffType == Health.BuffType.Stun, "the shock", 20);
        range.Play(5);
        Assert.True(HasStars());
        range.Until(() => tank.health.buffType == Health.BuffType.Normal, "the end of the shock", 20);
        range.Play(0.5);
        Assert.False(HasStars());
    }

    [Fact]
    public void A_medic_heals_the_injured_and_rests_when_there_are_none()
    {
        using var range = new FiringRange($"{GoldMine} 20 40 20");
        var man = range.Send(Rifleman, 3, 8, 20);
        var medic = range.Send(Medic, 3, 4, 20);
        man.health.GetStun(1e6f);
        man.AddDamage(man.maxHp / 2);
        range.Until(() => man.hp == man.maxHp, "the healing", 20);
        range.Play(3);
        var ready = medic.magazine;
        for (var i = 0; i < 30; i++)
        {
            range.Play(0.2);
            Assert.Equal((UnitBattle.State.Idle, ready), (medic.curState, medic.magazine));
        }
    }

    [Fact]
    public void A_flame_bunker_burns_neither_itself_nor_its_neighbours_down()
    {
        using var range = new FiringRange($"{FlameBunker} 5 20 20, {GoldMine} 1 17 20");
        var bunker = FiringRange.Find(FlameBunker);
        var mine = FiringRange.Find(GoldMine);
        var man = range.Send(Rifleman, 1, 17.5f, 22.6f);
        man.maxHp = 1e6f;
        man.hp = 1e6f;
        man.health.GetStun(1e6f);
        range.Play(20);
        Assert.True(man.hp < man.maxHp);
        Assert.Equal(bunker.maxHp, bunker.hp);
        Assert.InRange(mine.hpPercentage, 0.5f, 1);
    }

    [Fact]
    public void A_flame_bunker_with_a_range_finder_burns_what_it_aims_at()
    {
        using var range = new FiringRange($"{FlameBunker} 5 20 20");
        var bunker = FiringRange.Find(FlameBunker);
        var man = range.Send(Rifleman, 1, 20, 20 + bunker.specBldInfo!.atkMaxRange + 1);
        man.maxHp = 1e6f;
        man.hp = 1e6f;
        man.health.GetStun(1e6f);
        range.Play(10);
        Assert.Equal(man.maxHp, man.hp);
        bunker.infoJson![UICommon.BUILDING_EQUIP_KEY][SpecEquipParts.C_atkMaxRange] = 2f;
        bunker.battle!.initialized = false;
        bunker.battle.Init(bunker.specBldInfo, bunker.level);
        range.Play(10);
        Assert.True(man.hp < man.maxHp);
    }

    /// <summary>A tower in the middle of a closed ring of buildings, and a weapon that can't reach across them.</summary>
    [Fact]
    public void A_unit_sent_to_an_unreachable_target_attacks_another_one()
    {
        using var range = new FiringRange($"{Watchtower} 1 26 26{ring}");
        var tower = FiringRange.Find(Watchtower);
        var man = range.Send(FlameTrooper, 1, 12, 26);
        man.maxHp = 1e6f;
        man.hp = 1e6f;
        man.SetFlareTarget(tower.health, tower.Object.Position, float.PositiveInfinity);
        range.Until(
            () => Building.bldList.Exists(building => building.specId == GoldMine && building.hp < building.maxHp),
            "the first hit on the ring",
            30
        );
        Assert.Equal(tower.maxHp, tower.hp);
    }

    [Fact]
    public void Paratroopers_can_retreat_from_a_yard_without_an_exit()
    {
        using var range = new FiringRange(ring);
        for (var i = 0; i < 3; i++)
            range.Send(Paratrooper, 1, 25 + i, 27);
        range.Play(2);
        BattleState.Now.isRetreat = true;
        range.Until(() => UnitBattle.unitList.Count == 0, "the end of the retreat", 30);
    }

    /// <summary>A tank among six others, which keep firing at another building.</summary>
    [Fact]
    public void A_unit_gets_out_of_a_crowd_to_attack_its_target()
    {
        using var range = new FiringRange($"{GoldMine} 20 20 20, {Academy} 20 45 45");
        var mine = FiringRange.Find(GoldMine);
        mine.maxHp = 1e6f;
        mine.hp = 1e6f;
        var tank = range.Send(LightTank, 1, 16, 20);
        for (var i = 0; i < 6; i++)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / 6);
            range.Send(LightTank, 1, 16 + 1.4f * x, 20 + 1.4f * z);
        }
        range.Play(6);
        var target = FiringRange.Find(Academy);
        tank.SetFlareTarget(target.health, target.Object.Position, float.PositiveInfinity);
        range.Until(() => tank.Object.Position.X > 22, "the way out", 30);
    }
}
