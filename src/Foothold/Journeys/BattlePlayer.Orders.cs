using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// The battle player's orders after the landing. They only consider what a player would see: guns and their ranges, but neither
/// mines nor guards inside their posts.
/// </summary>
sealed partial class BattlePlayer
{
    /// <summary>How far beyond its range a gun counts as a danger.</summary>
    const float DangerMargin = 3;

    /// <summary>The spread or blast radius, in cells, above which a skill's shots count as wide.</summary>
    const float WideShot = 3;

    /// <summary>The minimum danger that a skill must remove per point of energy.</summary>
    const float MinWorth = 15;

    /// <summary>The fraction of health below which units need healing.</summary>
    const float WoundedHealth = 0.6f;

    /// <summary>Half the size of a soldier: a gun can hit one this far beyond its range.</summary>
    const float SoldierRadius = 0.5f;

    /// <summary>The number of wounded for which a healing skill is always worth its energy.</summary>
    const int ManyWounded = 5;

    /// <summary>The number of fighting units for which a stimulant is always worth its energy.</summary>
    const int ManyFighting = 8;

    /// <summary>How many bombs in a long row hit the same place.</summary>
    const int BombsPerPlace = 4;

    static BuildingBattle[] Guns() =>
        [
            .. World
                .Current.All<BuildingBattle>()
                .Where(gun => gun is { initialized: true, property: not null, bld: not null, health.hasDestroyed: false }),
        ];

    public static bool Covers(BuildingBattle gun, Vector3 position, float more = SoldierRadius) =>
        Vector3.Distance(position, gun.Object.Position) is var far && far < gun.atkMaxRange + more && far > gun.atkMinRange;

    public static float Damage(BuildingBattle gun, Health.Attribute target) =>
        gun.bld!.specBldInfo!.dps![gun.level - 1] * gun.property!.Against(target);

    /// <summary>
    /// Rates the danger of a gun: higher if it hits several people at once, and the more of them it can reach.
    /// </summary>
    static float Threat(BuildingBattle gun, Vector3[] people) =>
        (Damage(gun, Health.Attribute.Man) + Damage(gun, Health.Attribute.Tank))
        * (1 + 2 * gun.property!.damageRange)
        * people.Count(position => Covers(gun, position, DangerMargin))
        / people.Length;

    /// <summary>
    /// Casts one skill: one that helps a crowd, or the one that removes the most danger for its price. The
    /// first is cast as soon as the boats are under way.
    /// </summary>
    void Cast()
    {
        if (UI_MenuSkill.instance.OrNull() is not { } menu)
            return;
        var guns = Array.FindAll(Guns(), gun => !qz_battleresource.EarnsStar(gun.health!));
        var people = UnitBattle.unitList;
        Vector3[] places =
            people.Count > 0 ? [.. people.Select(one => one.Object.Position)] : [new(4, 0, beach ?? 26), new(8, 0, beach ?? 26)];
        (float Worth, UI_ButtonUseSkill? Key, Vector3 At) best = (MinWorth, null, default);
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
                WeaponType.Heal => Help(people.FindAll(one => one.hpPercentage < WoundedHealth), ManyWounded, skill.damageRange),
                WeaponType.STI => Help(
                    people.FindAll(one => one.curState == UnitBattle.State.Attacking && one.health.buffType == Health.BuffType.Normal),
                    ManyFighting,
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
    /// Finds the best place to shell, by danger removed per point of energy. Large explosions hurt everyone, so it is never
    /// near the player's own troops.
    /// </summary>
    static (float Worth, Vector3 At) Shell(Weapon.Property shot, BuildingBattle[] guns, Vector3[] places, int price)
    {
        var worth = 0f;
        var at = Vector3.Zero;
        var hits = HitsOf(shot);
        foreach (var gun in guns)
        {
            var position = gun.Object.Position;
            if (shot.damageRange > WideShot && Array.Exists(places, one => Vector3.Distance(one, position) < shot.damageRange))
                continue;
            var lost =
                guns.Where(other => Vector3.Distance(other.Object.Position, position) <= shot.damageRange + SoldierRadius)
                    .Sum(other => Threat(other, places) * MathF.Min(1, hits * shot.damageShot / other.bld!.hp)) / price;
            if (lost > worth)
            {
                worth = lost;
                at = position;
            }
        }
        return (worth, at);
    }

    /// <summary>
    /// How many of a skill's shots hit their target. In a long row of bombs, and among shots that may fall anywhere, it is only some.
    /// </summary>
    public static float HitsOf(Weapon.Property shot) =>
        shot.weaponType == WeaponType.AirStrike && shot.shootNum > BombsPerPlace ? BombsPerPlace
        : shot.targetRange > WideShot ? MathF.Max(1, shot.shootNum / 3f)
        : Math.Max(1, shot.shootNum);

    /// <summary>
    /// Finds the place where a helping skill reaches most units. If they are many, it is worth more than destroying any gun.
    /// </summary>
    static (float Worth, Vector3 At) Help(List<UnitBattle> them, int many, float range)
    {
        int Around(UnitBattle one) => them.Count(other => Vector3.Distance(other.Object.Position, one.Object.Position) < range);
        return them.Count >= many && them.MaxBy(Around) is { } middle && Around(middle) >= many
            ? (float.MaxValue, middle.Object.Position)
            : default;
    }

    /// <summary>
    /// Sends squads under fire from howitzers and mortars right up to these, where they can't be hit, unless the way there is
    /// more dangerous.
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
