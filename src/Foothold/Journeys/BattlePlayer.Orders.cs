using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// What happens after the landing. Only what a player would see is taken into account: guns and their ranges, but neither mines
/// nor guards inside their posts.
/// </summary>
sealed partial class BattlePlayer
{
    /// <summary>A gun becomes a danger this far beyond its range.</summary>
    const float Soon = 3;

    /// <summary>The minimum danger that a skill must remove per point of energy.</summary>
    const float Worthwhile = 15;

    /// <summary>Units with less health than this fraction need healing.</summary>
    const float Hurt = 0.6f;

    /// <summary>Half the size of a soldier: how much farther than its range a gun can hit one.</summary>
    const float Reached = 0.5f;

    /// <summary>The number of wounded for which a healing skill is always worth its energy.</summary>
    const int ManyHurt = 5;

    /// <summary>The number of fighting units for which a stimulant is always worth its energy.</summary>
    const int ManyFire = 8;

    /// <summary>How many bombs in a long row hit the same place.</summary>
    const int Passes = 4;

    static BuildingBattle[] Guns() =>
        [
            .. World
                .Current.All<BuildingBattle>()
                .Where(gun => gun is { initialized: true, property: not null, bld: not null, health.hasDestroyed: false }),
        ];

    static bool Covers(BuildingBattle gun, Vector3 position, float more = Reached) =>
        Vector3.Distance(position, gun.Object.Position) is var far && far < gun.atkMaxRange + more && far > gun.atkMinRange;

    static float Damage(BuildingBattle gun, Health.Attribute target) =>
        gun.bld!.specBldInfo!.dps![gun.level - 1] * gun.property!.Against(target);

    /// <summary>
    /// A gun that shells a crowd is worse than one that hits a single man, and one that reaches everybody is worse than one
    /// that reaches a few.
    /// </summary>
    static float Threat(BuildingBattle gun, Vector3[] people) =>
        (Damage(gun, Health.Attribute.Man) + Damage(gun, Health.Attribute.Tank))
        * (1 + 2 * gun.property!.damageRange)
        * people.Count(position => Covers(gun, position, Soon))
        / people.Length;

    /// <summary>
    /// Casts one skill: one that helps a crowd, or the one that removes the most danger for its price. The
    /// first is cast as soon as the boats are under way.
    /// </summary>
    void Cast()
    {
        if (UI_MenuSkill.instance.OrNull() is not { } menu)
            return;
        var guns = Guns();
        var people = UnitBattle.unitList;
        Vector3[] places =
            people.Count > 0 ? [.. people.Select(one => one.Object.Position)] : [new(4, 0, beach ?? 26), new(8, 0, beach ?? 26)];
        (float Worth, UI_ButtonUseSkill? Key, Vector3 At) best = (Worthwhile, null, default);
        foreach (var child in menu.skillGrid.Children)
        {
            if (
                child.Get<UI_ButtonUseSkill>() is not { } button
                || SpecSkill.GetSpecWithId(button.skillSpecId) is not { } skill
                || UI_MenuSkill.UseEnergy(skill.id, skill) is var price && price > ShipBattle.energy
            )
                continue;
            var (worth, at) = skill.weaponType switch
            {
                WeaponType.Howitzer or WeaponType.AirStrike => Shell(
                    Weapon.ConvertSpecSkillToWeapon(skill, button.skillLv),
                    guns,
                    places,
                    price
                ),
                WeaponType.Heal => Help(people.FindAll(one => one.hpPercentage < Hurt), ManyHurt, skill.damageRange),
                WeaponType.STI => Help(
                    people.FindAll(one => one.curState == UnitBattle.State.Attacking && one.health.buffType == Health.BuffType.Normal),
                    ManyFire,
                    skill.damageRange
                ),
                _ => default,
            };
            if (worth > best.Worth)
                best = (worth, button, at);
        }
        if (best.Key is not { } chosen)
            return;
        chosen.ActivateSkillButton();
        menu.UseSkill(default, best.At, chosen.skillSpecId);
        BattleState.Now.Selection.Clear();
    }

    /// <summary>
    /// The best place to shell, by danger removed per point of energy. Large explosions spare nobody, so not where the
    /// player's own troops are.
    /// </summary>
    static (float Worth, Vector3 At) Shell(Weapon.Property shot, BuildingBattle[] guns, Vector3[] places, int price)
    {
        var worth = 0f;
        var at = Vector3.Zero;
        // With a line of fire, or shots that may fall anywhere, only some hit
        var hits =
            shot.weaponType == WeaponType.AirStrike && shot.shootNum > Passes ? Passes
            : shot.targetRange > Soon ? MathF.Max(1, shot.shootNum / Soon)
            : Math.Max(1, shot.shootNum);
        foreach (var gun in guns)
        {
            var position = gun.Object.Position;
            if (shot.damageRange > Soon && Array.Exists(places, one => Vector3.Distance(one, position) < shot.damageRange))
                continue;
            var lost =
                guns.Where(other => Vector3.Distance(other.Object.Position, position) <= shot.damageRange + Reached)
                    .Sum(other => Threat(other, places) * MathF.Min(1, hits * shot.damageShot / other.bld!.hp)) / price;
            if (lost > worth)
            {
                worth = lost;
                at = position;
            }
        }
        return (worth, at);
    }

    /// <summary>The place where most of them are. This many together are worth more than any gun.</summary>
    static (float Worth, Vector3 At) Help(List<UnitBattle> them, int many, float range)
    {
        int Around(UnitBattle one) => them.Count(other => Vector3.Distance(other.Object.Position, one.Object.Position) < range);
        return them.Count >= many && them.MaxBy(Around) is { } middle && Around(middle) >= many
            ? (float.MaxValue, middle.Object.Position)
            : default;
    }

    /// <summary>
    /// Howitzers and mortars can't hit anything close to them: squads under their fire run up to them, unless the way there is
    /// worse than where they are.
    /// </summary>
    static void Storm()
    {
        var guns = Guns();
        foreach (var squad in DropUnitButton.dropedUnitList)
        {
            if (squad.allDead || squad.controlUnits is not [var first, ..] || first.weaponType == WeaponType.Heal || first.atkMinRange > 0)
                continue;
            if (squad.controlUnits.Exists(one => one.isCompulsion || one.targetHealth is { hitTargetType: Health.HitTargetType.Unit }))
                continue;
            var position = squad.controlUnits.Aggregate(Vector3.Zero, (sum, one) => sum + one.Object.Position) / squad.controlUnits.Count;
            float Fire(Vector3 at) => guns.Sum(gun => Covers(gun, at) ? Damage(gun, first.health.attribute) : 0);
            var target = (BuildingBattle?)null;
            var min = Fire(position);
            foreach (var gun in guns)
            {
                if (gun.atkMinRange < first.atkMaxRange * 0.8f || !Covers(gun, position))
                    continue;
                var near = Vector3.Lerp(
                    gun.Object.Position,
                    position,
                    MathF.Min(1, first.atkMaxRange * 0.9f / Vector3.Distance(gun.Object.Position, position))
                );
                var worst = MathF.Max(Fire(near), Fire((near + position) / 2));
                if (worst < min)
                {
                    target = gun;
                    min = worst;
                }
            }
            if (target is not null)
                squad.MoveUnitGroup(target.health, target.Object.Position);
        }
    }
}
