using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using WeaponType = Foothold.Client.Weapon.WeaponType;

namespace Foothold.Journeys;

/// <summary>
/// What he does after the landing. He sees what a player sees: guns and their ranges, but neither mines nor guards at home.
/// </summary>
sealed partial class Commander
{
    /// <summary>From so far beyond its range on, a gun is a danger.</summary>
    const float Soon = 3;

    /// <summary>The least danger that a skill must take away for each energy.</summary>
    const float Worthwhile = 15;

    /// <summary>Who has less left than this part wants to be healed.</summary>
    const float Hurt = 0.6f;

    /// <summary>Half the size of a man: so much farther than its range a gun hits him.</summary>
    const float Reached = 0.5f;

    /// <summary>So many wounded are worth a cast.</summary>
    const int ManyHurt = 5;

    /// <summary>So many who are in the middle of a fight are.</summary>
    const int ManyFire = 8;

    /// <summary>How many bombs of a long row hit the same place.</summary>
    const int Passes = 4;

    static BuildingBattle[] Guns() =>
        [
            .. World
                .Current.All<BuildingBattle>()
                .Where(gun => gun is { initialized: true, property: not null, bld: not null, health.hasDestroyed: false }),
        ];

    static bool Covers(BuildingBattle gun, Vector3 place, float more = Reached) =>
        Vector3.Distance(place, gun.Object.Position) is var far && far < gun.atkMaxRange + more && far > gun.atkMinRange;

    static float Damage(BuildingBattle gun, Health.Attribute target) =>
        gun.bld!.specBldInfo!.dps![gun.level - 1] * gun.property!.Against(target);

    /// <summary>What shells a crowd is worse than what hits one man, and what reaches everybody worse than what reaches a few.</summary>
    static float Threat(BuildingBattle gun, Vector3[] people) =>
        (Damage(gun, Health.Attribute.Man) + Damage(gun, Health.Attribute.Tank))
        * (1 + 2 * gun.property!.damageRange)
        * people.Count(place => Covers(gun, place, Soon))
        / people.Length;

    /// <summary>
    /// One cast: what helps a crowd, or what takes most of the danger away for its price, as soon as the boats are under way.
    /// </summary>
    void Cast()
    {
        if (UI_MenuSkill.instance.OrNone() is not { } menu)
            return;
        var guns = Guns();
        var people = UnitBattle.unitList;
        Vector3[] places =
            people.Count > 0 ? [.. people.Select(one => one.Object.Position)] : [new(4, 0, beach ?? 26), new(8, 0, beach ?? 26)];
        (float Worth, UI_ButtonUseSkill? Key, Vector3 At) best = (Worthwhile, null, default);
        foreach (var child in menu.skillGrid.Children)
        {
            if (
                child.Get<UI_ButtonUseSkill>() is not { } key
                || SpecSkill.GetSpecWithId(key.skillSpecId) is not { } skill
                || UI_MenuSkill.UseEnergy(skill.id, skill) is var price && price > ShipBattle.energy
            )
                continue;
            var (worth, at) = skill.weaponType switch
            {
                WeaponType.Howitzer or WeaponType.AirStrike => Shell(
                    Weapon.ConvertSpecSkillToWeapon(skill, key.skillLv),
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
                best = (worth, key, at);
        }
        if (best.Key is not { } chosen)
            return;
        chosen.ActivateSkillButton();
        menu.UseSkill(default, best.At, chosen.skillSpecId);
        BattleCourse.Now.Hand.PutDown();
    }

    /// <summary>
    /// The gun whose neighbourhood loses most, for each energy. Large blasts spare nobody, so not where his own people are.
    /// </summary>
    static (float Worth, Vector3 At) Shell(Weapon.Property shot, BuildingBattle[] guns, Vector3[] places, int price)
    {
        var worth = 0f;
        var at = Vector3.Zero;
        // Of a line of fire, and of shots that may fall anywhere, only some hit
        var hits =
            shot.weaponType == WeaponType.AirStrike && shot.shootNum > Passes ? Passes
            : shot.targetRange > Soon ? MathF.Max(1, shot.shootNum / Soon)
            : Math.Max(1, shot.shootNum);
        foreach (var gun in guns)
        {
            var place = gun.Object.Position;
            if (shot.damageRange > Soon && Array.Exists(places, one => Vector3.Distance(one, place) < shot.damageRange))
                continue;
            var lost =
                guns.Where(other => Vector3.Distance(other.Object.Position, place) <= shot.damageRange + Reached)
                    .Sum(other => Threat(other, places) * MathF.Min(1, hits * shot.damageShot / other.bld!.hp)) / price;
            if (lost > worth)
            {
                worth = lost;
                at = place;
            }
        }
        return (worth, at);
    }

    /// <summary>Where most of them are. So many together are worth more than any gun.</summary>
    static (float Worth, Vector3 At) Help(List<UnitBattle> them, int many, float range)
    {
        int Around(UnitBattle one) => them.Count(other => Vector3.Distance(other.Object.Position, one.Object.Position) < range);
        return them.Count >= many && them.MaxBy(Around) is { } middle && Around(middle) >= many
            ? (float.MaxValue, middle.Object.Position)
            : default;
    }

    /// <summary>
    /// Howitzers and mortars can't hit what is near: whoever lies under their fire runs
    /// up to them, if the way there isn't worse than where he is.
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
            var place = squad.controlUnits.Aggregate(Vector3.Zero, (sum, one) => sum + one.Object.Position) / squad.controlUnits.Count;
            float Fire(Vector3 at) => guns.Sum(gun => Covers(gun, at) ? Damage(gun, first.health.attribute) : 0);
            var target = (BuildingBattle?)null;
            var least = Fire(place);
            foreach (var gun in guns)
            {
                if (gun.atkMinRange < first.atkMaxRange * 0.8f || !Covers(gun, place))
                    continue;
                var near = Vector3.Lerp(
                    gun.Object.Position,
                    place,
                    MathF.Min(1, first.atkMaxRange * 0.9f / Vector3.Distance(gun.Object.Position, place))
                );
                var worst = MathF.Max(Fire(near), Fire((near + place) / 2));
                if (worst < least)
                {
                    target = gun;
                    least = worst;
                }
            }
            if (target is not null)
                squad.MoveUnitGroup(target.health, target.Object.Position);
        }
    }
}
