using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using SpecSkill = Foothold.Client.SpecSkill;

namespace Foothold.Journeys;

/// <summary>Fights a battle from the first boat to the end by itself, with the orders that a player could give.</summary>
/// <param name="leads">After the landing he sends his squads at the guns that reach them.</param>
sealed class Commander(Play play, float? beach, bool leads)
{
    const double Pause = 0.5, LatePause = 12, CastPause = 4, OrderPause = 1, Longest = 300;
    const float Near = 12, Sight = 1.3f, Hurt = 0.6f, Step = 2;
    const int ManyHurt = 5;

    readonly List<Vector3> shore = [];
    int sent;

    /// <summary>What came of a battle, under the names that journeys have for it.</summary>
    public List<(string Name, int Value)> Fight()
    {
        var begin = play.Clock.Passed;
        var (next, cast, order) = (begin, begin + TimeSpan.FromSeconds(CastPause), begin);
        while (!BattleCourse.Now.isReported)
        {
            // Somebody leads this battle, though he touches nothing
            VillageCamera.instance!.lastTouchTime = 0;
            if (play.Clock.Passed >= next && Next() is { } squad)
            {
                Land(squad);
                next = play.Clock.Passed + TimeSpan.FromSeconds(beach is null ? LatePause : Pause);
            }
            // Who lands his people one by one doesn't think of his ships either
            if (beach is not null && play.Clock.Passed >= cast)
            {
                Cast();
                cast = play.Clock.Passed + TimeSpan.FromSeconds(CastPause);
            }
            if (leads && play.Clock.Passed >= order)
            {
                Lead();
                order = play.Clock.Passed + TimeSpan.FromSeconds(OrderPause);
            }
            if ((play.Clock.Passed - begin).TotalSeconds > Longest) throw new JourneyFailure("The battle doesn't end.");
            play.Frame();
        }
        if (sent == 0) throw new JourneyFailure("Nobody was there to fight.");
        var (book, alive) = (qz_battleresource.currentStageResource!, DropUnitButton.allUnitList.Sum(squad => squad.controlUnits.Count));
        return [("destroyed", book.DestroyedPercent), ("stars", book.StarsNow), ("seconds", (int)(play.Clock.Passed - begin).TotalSeconds), ("sent", sent), ("lost", sent - alive)];
    }

    /// <summary>Armour goes first, and what shoots far comes last.</summary>
    static DropUnitButton? Next() => DropUnitButton.allUnitList.Where(squad => !squad.droped).MinBy(squad => SpecUnit.GetSpecWithId(squad.holder.unitSpecId) is var row && row.atkMinRange > 0 ? 2 : row.attribute == "Man" ? 1 : 0);

    void Land(DropUnitButton squad)
    {
        squad.ActivateDropButton();
        // The places that light up for this squad
        shore.Clear();
        foreach (var place in play.World.All<BoxCollider>())
            if (place.Object.Layer == Layers.Landing && place.Object.ActiveInTree) shore.Add(place.Object.Position + place.Centre);
        if (shore.Count == 0) throw new JourneyFailure("There is no shore to land on.");
        var goal = beach is { } z ? z + play.World.Seeds.Between(-3f, 3f) : play.World.Seeds.Between(4f, 48f);
        VillageUnitStats.DropUnit(shore.MinBy(place => MathF.Abs(place.Z - goal)));
        sent += squad.unitCount;
    }

    /// <summary>Guns before houses: each squad shoots at the nearest one that it can nearly reach. With guards before it, or without a gun, it knows best itself.</summary>
    static void Lead()
    {
        foreach (var squad in DropUnitButton.dropedUnitList)
        {
            if (squad.allDead || squad.controlUnits.Count == 0 || squad.controlUnits.Exists(unit => unit.isCompulsion || unit.targetHealth is { hitTargetType: Health.HitTargetType.Unit })) continue;
            var place = squad.controlUnits.Aggregate(Vector3.Zero, (sum, unit) => sum + unit.Object.Position) / squad.controlUnits.Count;
            var (near, far) = (squad.controlUnits[0].atkMinRange, squad.controlUnits[0].atkMaxRange + Step);
            var gun = World.Current.All<BuildingBattle>().Where(gun => IsAlive(gun) && Vector3.Distance(place, gun.Object.Position) is var way && way > near && way < far).MinBy(gun => Vector3.Distance(gun.Object.Position, place));
            if (gun is not null) squad.MoveUnitGroup(gun.health, gun.Object.Position);
        }
    }

    static bool IsAlive(BuildingBattle gun) => gun is { initialized: true, property: not null, health.hasDestroyed: false };

    /// <summary>The first skill that can be paid and helps, where it helps most.</summary>
    static void Cast()
    {
        if (UI_MenuSkill.instance.OrNone() is not { } menu || UnitBattle.unitList.Count == 0) return;
        foreach (var child in menu.skillGrid.Children)
            if (child.Get<UI_ButtonUseSkill>() is { } key && SpecSkill.GetSpecWithId(key.skillSpecId) is var skill && UI_MenuSkill.UseEnergy(skill.id, skill) <= ShipBattle.energy && TargetOf(skill) is { } target)
            {
                key.ActivateSkillButton();
                menu.UseSkill(default, target, skill.id);
                UI_MenuSkill.DeactivateSkillButton();
                VillageCamera.instance!.pickMode = VillageCamera.BattlePickMode.NONE;
                return;
            }
    }

    static Vector3? TargetOf(SpecSkill.Info skill)
    {
        if (skill.weaponType is Weapon.WeaponType.Howitzer or Weapon.WeaponType.AirStrike or Weapon.WeaponType.Stun or Weapon.WeaponType.Disturb) return WorstGun()?.Object.Position;
        if (skill.weaponType != Weapon.WeaponType.Heal) return null;
        var hurt = UnitBattle.unitList.Where(unit => unit.hpPercentage < Hurt).ToArray();
        return hurt.Length >= ManyHurt ? hurt.MaxBy(one => hurt.Count(other => Vector3.Distance(one.Object.Position, other.Object.Position) < Near / 2))!.Object.Position : null;
    }

    /// <summary>Of those that reach somebody, the one that does most damage.</summary>
    static BuildingBattle? WorstGun() => World.Current.All<BuildingBattle>()
        .Where(gun => IsAlive(gun) && UnitBattle.unitList.Exists(unit => Vector3.Distance(unit.Object.Position, gun.Object.Position) < gun.atkMaxRange * Sight))
        .MaxBy(gun => gun.property!.damageShot * MathF.Max(1, gun.shootNum));
}
