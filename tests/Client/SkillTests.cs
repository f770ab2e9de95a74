using System.Numerics;
using Foothold.Client;
using Foothold.Client.pell;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>The skills of ships and planes, and which units and buildings they affect.</summary>
public sealed class SkillTests
{
    static ShipBattle Ship(int skill)
    {
        var ship = new SceneObject("Ship") { Position = new(-20, 0, 20) }.Add<ShipBattle>();
        ShipBattle.ResetSkill();
        ship.SetShipWithSkillId(skill);
        return ship;
    }

    [Theory]
    // The skill, and the number of seconds within which it takes effect
    [InlineData("GFS", 4)]
    [InlineData("MGF", 6)]
    [InlineData("DTF", 5)]
    [InlineData("O2U", 5)]
    [InlineData("F4U", 5)]
    [InlineData("BF109", 5)]
    [InlineData("SBD", 6)]
    [InlineData("JU87", 6)]
    [InlineData("B25", 7)]
    [InlineData("V1ROC", 5)]
    [InlineData("RAZE", 6)]
    [InlineData("IBF", 4)]
    [InlineData("APF", 4)]
    [InlineData("SFOD", 5)]
    public void A_skill_damages_its_target_and_the_friends_around_it(string name, double within)
    {
        using var range = new FiringRange($"{GoldMine} 8 20 20, {Watchtower} 5 20 45");
        var mine = FiringRange.Find(GoldMine);
        var tower = FiringRange.Find(Watchtower);
        UnitBattle[] friends = [.. Enumerable.Range(0, 9).Select(i => range.Send(Rifleman, 1, -5, i))];
        for (var i = 0; i < friends.Length; i++)
        {
            // Stunned before they come near, because they would shoot at the mine as well
            friends[i].health.GetStun(1e6f);
            friends[i].Object.Position = new(18.5f + i % 3 * 1.5f, 0, 18.5f + i / 3 * 1.5f);
        }
        var skill = SpecSkill.GetIdWithUniqueIdInfo(name)!;
        Assert.True(Ship(skill.id).Cast(skill, mine.Object.Position));
        range.Play(0.3);
        Assert.Equal(mine.maxHp, mine.hp);
        range.Until(() => mine.hp < mine.maxHp, "the first hit", within);
        range.Play(4);
        Assert.Equal(tower.maxHp, tower.hp);
        // The game warns players before they fire
        Assert.Equal(skill.HurtsFriends, friends.Any(friend => friend.isDead || friend.hp < friend.maxHp));
    }

    [Fact]
    public void Ships_spare_what_earns_a_star_but_neither_cars_nor_tanks()
    {
        using var range = new FiringRange($"{CommandCentre} 8 20 20, {GoldMine} 8 40 40, {GuardPost} 5 20 40 {Rifleman} 6");
        qz_battleresource.currentStageResource!.spec_mission_a = qz_pvedata.GetMissionSpec("CAMP_COMMAND");
        qz_battleresource.currentStageResource.spec_mission_b = qz_pvedata.GetMissionSpec("CAMP_GUARDS");
        qz_battleresource.currentStageResource.spec_mission_c = qz_pvedata.GetMissionSpec("CAMP_ALL");
        var tank = range.Send(LightTank, 10, 40, 40);
        var car = range.Send(ScoutCar, 10, 40, 40);
        tank.health.GetStun(1e6f);
        car.health.GetStun(1e6f);
        var (centre, mine, post) = (FiringRange.Find(CommandCentre), FiringRange.Find(GoldMine), FiringRange.Find(GuardPost));
        var skill = SpecSkill.GetIdWithUniqueIdInfo("GFS")!;
        foreach (var target in (Building[])[centre, mine, post])
        {
            Assert.True(Ship(skill.id).Cast(skill, target.Object.Position));
            range.Play(8);
        }
        var damage = mine.maxHp - mine.hp;
        Assert.Equal(damage, tank.maxHp - tank.hp, 1f);
        Assert.Equal(damage, car.maxHp - car.hp, 1f);
        Assert.True(post.hp < post.maxHp);
        Assert.Equal(centre.maxHp, centre.hp);
        Assert.All(
            range.World.All<UnitBattle>().Where(unit => unit.health.team == Health.Team.B),
            guard => Assert.Equal(guard.maxHp, guard.hp)
        );
    }

    [Fact]
    public void No_shot_is_wasted_on_what_only_the_army_can_harm()
    {
        using var range = new FiringRange($"{CommandCentre} 8 20 20, {Watchtower} 5 26 20, {GoldMine} 8 25 25");
        var stage = qz_battleresource.currentStageResource!;
        stage.spec_mission_a = qz_pvedata.GetMissionSpec("CAMP_COMMAND");
        var (centre, tower, mine) = (FiringRange.Find(CommandCentre), FiringRange.Find(Watchtower), FiringRange.Find(GoldMine));
        var menu = UI_MenuSkill.instance!;
        menu.skillLv = 1;

        // Shells that would harm nobody cost nothing
        Assert.Equal(0, Price("GFS"));
        Assert.True(Price("IPG") > 0);
        // Beside the centre there may be mines
        Assert.True(Price("GFS", -4.5f) > 0);

        // Those that choose their own targets, and towers that have changed sides, leave the centre alone
        Assert.True(Price("DTF") > 0);
        range.Play(6);
        var barrage = SpecSkill.GetIdWithUniqueIdInfo("DTF")!;
        Assert.True(tower.maxHp - tower.hp + mine.maxHp - mine.hp >= barrage.shootNum * barrage.damageShot[0]);
        var before = mine.hp;
        tower.health!.Disturb(20);
        range.Until(() => mine.hp < before, "the tower's first shot", 15);
        Assert.Equal(centre.maxHp, centre.hp);

        // Once it has earned its star, it is a target like any other
        stage.mission_current_a = "Y";
        Assert.True(Price("GFS") > 0);
        range.Until(() => centre.hp < centre.maxHp, "the first hit", 5);

        int Price(string name, float aside = 0)
        {
            var skill = SpecSkill.GetIdWithUniqueIdInfo(name)!;
            Ship(skill.id);
            ShipBattle.energy = 100;
            menu.UseSkill(default, centre.Object.Position + new Vector3(aside, 0, 0), skill.id);
            return 100 - ShipBattle.energy;
        }
    }

    [Fact]
    public void A_shock_stuns_both_sides_and_a_turncoat_signal_turns_only_the_enemy()
    {
        using var range = new FiringRange($"{GoldMine} 8 40 40, {Watchtower} 5 20 20");
        var tower = FiringRange.Find(Watchtower);
        var ours = range.Send(Rifleman, 5, 18, 21);
        var theirs = range.Send(Rifleman, 5, 21, 18, Health.Team.B);
        Cast("IPG");
        range.Until(() => ours.health.buffType == Health.BuffType.Stun, "the shock", 5);
        Assert.Equal(Health.BuffType.Stun, theirs.health.buffType);
        Assert.Equal(Health.BuffType.Stun, tower.health!.buffType);
        Cast("DISTURB");
        range.Until(() => theirs.health.team == Health.Team.A, "the signal", 5);
        Assert.Equal(Health.Team.A, tower.health.team);
        Assert.Equal(Health.Team.A, ours.health.team);
        range.Until(() => theirs.isDead || theirs.health.team == Health.Team.B, "the end of it", 15);

        void Cast(string name)
        {
            var skill = SpecSkill.GetIdWithUniqueIdInfo(name)!;
            Ship(skill.id).Cast(skill, tower.Object.Position);
        }
    }

    [Fact]
    public void Stars_are_gone_from_ruins_and_from_those_whom_a_forced_march_frees()
    {
        using var range = new FiringRange($"{GoldMine} 8 40 40, {Watchtower} 5 20 20");
        var tower = FiringRange.Find(Watchtower);
        var tank = range.Send(LightTank, 5, 18, 20);
        Cast("IPG");
        range.Until(() => tank.health.buffType == Health.BuffType.Stun, "the shock", 5);
        range.Play(0.1);
        Assert.Equal(2, Signs());
        tower.Destroyed(true);
        range.Play(0.1);
        Assert.Equal(1, Signs());
        Cast("STEAMUP");
        range.Until(() => tank.health.buffType == Health.BuffType.Sti, "the forced march", 3);
        range.Play(0.1);
        Assert.Equal(1, Signs());

        int Signs() => range.World.All<FollowingEffect>().Count(sign => sign.Object.ActiveInTree);

        void Cast(string name)
        {
            var skill = SpecSkill.GetIdWithUniqueIdInfo(name)!;
            Ship(skill.id).Cast(skill, tank.Object.Position);
        }
    }

    [Fact]
    public void A_tower_loses_sight_of_anyone_in_smoke_but_fires_out_of_it()
    {
        using var range = new FiringRange($"{Watchtower} 8 30 20");
        var tower = FiringRange.Find(Watchtower);
        var tank = range.Send(HeavyTank, 10, 24, 20);
        tank.health.GetStun(1e6f);
        Assert.True(Loss(tower.Object.Position) > 0);
        Assert.Equal(0, Loss(tank.Object.Position));

        float Loss(Vector3 smoke)
        {
            range.Until(() => tank.hp < tank.maxHp, "the first hit", 20);
            var skill = SpecSkill.GetIdWithUniqueIdInfo("SMB")!;
            Ship(skill.id).Cast(skill, smoke);
            range.Play(3);
            var before = tank.hp;
            range.Play(4);
            return before - tank.hp;
        }
    }

    [Fact]
    public void Nobody_fires_out_of_a_smoke_screen()
    {
        using var range = new FiringRange($"{GoldMine} 20 20 20");
        UnitBattle[] men = [.. Enumerable.Range(0, 8).Select(i => range.Send(Rifleman, 5, 15, 16 + i))];
        range.Play(6);
        var skill = SpecSkill.GetIdWithUniqueIdInfo("SMB")!;
        Ship(skill.id).Cast(skill, new(17, 0, 20));
        range.Until(() => men.All(man => man.health.etcType == Health.EtcType.InSmoke), "the smoke", 5);
        range.Play(1);
        var shots = men.Sum(man => man.magazine);
        range.Play(4);
        Assert.Equal(shots, men.Sum(man => man.magazine));
    }

    [Fact]
    public void A_tower_that_has_changed_sides_shoots_at_buildings_but_not_at_guard_posts()
    {
        using var range = new FiringRange($"{GuardPost} 5 20 25, {Watchtower} 5 20 20, {GoldMine} 5 20 15");
        var post = FiringRange.Find(GuardPost);
        var mine = FiringRange.Find(GoldMine);
        var tower = FiringRange.Find(Watchtower);
        tower.health!.Disturb(30);
        range.Until(() => mine.hp < mine.maxHp, "its first shot", 15);
        range.Play(3);
        Assert.Equal(post.maxHp, post.hp);
    }

    [Fact]
    public void Units_shoot_mines_revealed_by_a_flare()
    {
        using var range = new FiringRange($"{BlastMine} 1 24 20, {GoldMine} 5 34 20");
        var mine = FiringRange.Find(BlastMine);
        var men = Enumerable.Range(0, 5).Select(i => range.Send(Rifleman, 1, 12, 18 + i)).ToArray();
        var flare = SpecSkill.GetIdWithUniqueIdInfo("FLR")!;
        Ship(flare.id).Cast(flare, mine.Object.Position);
        range.Until(() => mine.hasDestroyed, "the end of the mine", 12);
        Assert.All(men, man => Assert.Equal(man.maxHp, man.hp));
    }

    /// <summary>The player selects the next skill while shells are still being fired.</summary>
    [Fact]
    public void A_recording_contains_the_level_of_each_skill_cast()
    {
        using var range = new FiringRange($"{GoldMine} 8 20 20");
        var barrage = SpecSkill.GetIdWithUniqueIdInfo("MGF")!;
        qz_demomanager.StartRecord();
        UI_MenuSkill.instance!.skillLv = 3;
        Ship(barrage.id).Cast(barrage, new(20, 0, 20));
        UI_MenuSkill.instance.skillLv = 1;
        range.Play(4);
        var film = Path.GetFileNameWithoutExtension(qz_demomanager.SaveRecord());
        range.Until(() => qz_demomanager.saving!.IsDone, "the file");
        qz_demomanager.OpenReplayFileData(film);
        var shells = qz_demomanager.recordList.FindAll(record => record.recordType == RecordType.SKILL);
        Assert.Equal(barrage.shootNum, shells.Count);
        Assert.All(shells, shell => Assert.Equal(3, SkillCast.Read(shell.extraData).Level));
    }

    [Fact]
    public void Small_turrets_fire_bursts_while_the_large_gun_does_its_own_work()
    {
        using var range = new FiringRange($"{GoldMine} 8 20 20");
        var tank = range.Send(TwinTurretTank, 1, 16, 20);
        var foe = range.Send(Rifleman, 5, 16, 24, Health.Team.B);
        var heads = tank.Object.Require<SubHead>().subHeads;
        Assert.Equal(2, heads.Count);
        range.Until(() => heads[0].targetHealth is not null, "a target", 5);
        range.Until(() => foe.hp < foe.maxHp || foe.isDead, "its first hit", 10);
        Assert.All(heads, head => Assert.InRange(head.bulletNum, 1, head.shootNum));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_healing_shot_heals_both_sides_at_once_or_little_by_little(bool isDotHeal)
    {
        using var range = new FiringRange();
        UnitBattle[] wounded = [range.Send(Rifleman, 5, 12, 20), range.Send(Rifleman, 5, 14, 20, Health.Team.B)];
        foreach (var unit in wounded)
        {
            unit.health.GetStun(1e6f);
            unit.hp = 10;
        }
        var shot = new SceneObject("Shot").Add<WeaponTypeHeal>(one => one.isDotHeal = isDotHeal);
        shot.Init(
            new()
            {
                damageShot = 30,
                damageRange = 5,
                duration = 3,
            }
        );
        shot.Fire(new(13, 2, 20), new(13, 0, 20));
        range.Play(1.5);
        Assert.All(wounded, unit => Assert.Equal(isDotHeal, unit.hp < 39));
        range.Play(3);
        Assert.All(wounded, unit => Assert.Equal(40, unit.hp, 0.01f));
    }

    [Fact]
    public void A_signal_flare_sends_the_attackers_around_it_to_the_building_that_it_hits()
    {
        using var range = new FiringRange($"{GoldMine} 8 30 20, {GoldMine} 8 16 14");
        var mine = FiringRange.Find(GoldMine);
        var near = range.Send(Rifleman, 1, 16, 20);
        UnitBattle[] others = [range.Send(Rifleman, 1, 14, 20), range.Send(Rifleman, 1, 34, 20, Health.Team.B)];
        foreach (var unit in others.Append(near))
            unit.health.GetStun(1e6f);
        var skill = SpecSkill.GetIdWithUniqueIdInfo("FLR")!;
        Ship(skill.id).CastSkill_11(skill, default, mine.Object.Position);
        range.Until(() => near.targetHealth == mine.health, "the order", 8);
        Assert.DoesNotContain(others, unit => unit.targetHealth == mine.health);
    }

    [Fact]
    public void A_scripted_shot_that_is_fired_again_lands_first_and_then_flies_again()
    {
        using var range = new FiringRange();
        SkillShot[] shots =
        [
            new SceneObject("Shot").Add<WeaponTypeDirect>(),
            new SceneObject("Shot").Add<WeaponTypeFlare>(),
            new SceneObject("Shot").Add<WeaponTypeHowitzer>(),
            new SceneObject("Shot").Add<WeaponTypeFlame>(),
        ];
        foreach (var shot in shots)
        {
            var landed = new List<float>();
            shot.Init(new());
            shot.Fire(new(0, 0, 20), new(10, 0, 20), (_, from, _, _) => landed.Add(from.X));
            range.Play(0.2);
            shot.Fire(new(1, 0, 20), new(6, 0, 20), (_, from, _, _) => landed.Add(from.X));
            Assert.Equal([0], landed);
            range.Play(2);
            Assert.Equal([0, 1], landed);
        }
    }
}
