using System.Numerics;
using Foothold.Client;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>
/// Attacks a base with ships alone: first what earns a star, then whatever brings new energy. If that doesn't harm the stars' targets, it
/// leaves them alone.
/// </summary>
sealed class FleetPlayer(Play play)
{
    /// <summary>The seconds after which the effect of any skill can be seen, even if planes have to arrive first.</summary>
    const double CastPause = 5;

    /// <summary>How many points of energy a star is worth.</summary>
    const float StarWorth = 20;

    /// <summary>Half the size of a small building: an explosion can hit one this far beyond its range.</summary>
    const float BuildingRadius = 1;

    bool canEarnStars = true;

    /// <summary>Returns the results of the battle, under the names that journeys use for them.</summary>
    public List<(string Name, int Value)> Fight()
    {
        var begin = play.Clock.Passed;
        while (!BattleState.Now.isShowPopUp && BestCast() is { Aim: { } aim } best)
        {
            // Prevents the time-out, because nobody touches the screen
            VillageCamera.instance!.lastTouchTime = 0;
            var before = HealthOfStars();
            best.Button.ActivateSkillButton();
            UI_MenuSkill.instance!.UseSkill(default, aim.Object.Position, best.Button.skillSpecId);
            BattleState.Now.Selection.Clear();
            play.Wait(CastPause);
            canEarnStars &= !best.IsForStars || HealthOfStars() < before;
        }
        if (!BattleState.Now.isShowPopUp)
            UI_VillageMenu.ExitUnit();
        return BattlePlayer.Results(play, begin, sent: 0);
    }

    Health[] Targets() => [.. play.World.All<Health>().Where(IsTarget)];

    static bool IsTarget(Health one) =>
        one is { hasDestroyed: false, isResBox: false, team: Health.Team.B }
        && (one.unit is { isDead: false } || one is { attackerBle: true, bld: not null });

    float HealthOfStars() => Targets().Where(qz_battleresource.EarnsStar).Sum(one => one.GetHealthPercentage());

    /// <summary>Finds the skill and the place that do most for their price. There is no aim if nothing is left to do.</summary>
    (UI_ButtonUseSkill Button, Health? Aim, bool IsForStars) BestCast()
    {
        var targets = Targets();
        var casts =
            from child in UI_MenuSkill.instance!.skillGrid.Children
            let button = child.Require<UI_ButtonUseSkill>()
            let skill = SpecSkill.GetSpecWithId(button.skillSpecId)
            let price = UI_MenuSkill.UseEnergy(skill.id, skill)
            where price <= ShipBattle.energy
            let shot = Weapon.ConvertSpecSkillToWeapon(skill, button.skillLv)
            // Nothing is fired at a target that ships can't harm
            from aim in targets
            where canEarnStars || !qz_battleresource.EarnsStar(aim)
            let damage = DamageOf(skill.weaponType, shot, aim, targets)
            let worth = damage.Sum(one => WorthOf(one.Target) * MathF.Min(1, one.Damage / (one.Target.unit?.hp ?? one.Target.bld!.hp)))
            where worth > 0
            orderby worth / price descending
            select (button, aim, damage.Any(one => qz_battleresource.EarnsStar(one.Target)));
        return casts.FirstOrDefault();
    }

    float WorthOf(Health target) =>
        !qz_battleresource.EarnsStar(target) ? target.bld?.specBldInfo!.destroyPoint ?? 0
        : canEarnStars ? StarWorth
        : 0;

    /// <summary>What a skill does to each target if it is aimed at one of them.</summary>
    static (Health Target, float Damage)[] DamageOf(WeaponType type, Weapon.Property shot, Health aim, Health[] targets)
    {
        var hit = Array.FindAll(
            targets,
            one => Vector3.Distance(one.Object.Position, aim.Object.Position) < shot.damageRange + BuildingRadius
        );
        if (type is WeaponType.Howitzer or WeaponType.AirStrike)
            return [.. hit.Select(one => (one, BattlePlayer.HitsOf(shot) * shot.damageShot))];
        if (type != WeaponType.Disturb)
            return [];
        // Towers that change sides fire at all others around them
        BuildingBattle[] turned = [.. hit.Select(one => one.bld?.battle).OfType<BuildingBattle>()];
        return
        [
            .. targets
                .Except(hit)
                .Select(one =>
                    (
                        one,
                        shot.duration
                            * turned
                                .Where(gun => BattlePlayer.Covers(gun, one.Object.Position))
                                .Sum(gun => BattlePlayer.Damage(gun, one.attribute))
                    )
                ),
        ];
    }
}
