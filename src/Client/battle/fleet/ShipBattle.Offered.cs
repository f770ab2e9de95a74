namespace Foothold.Client;

/// <summary>Entry points for scenes that deal with one particular skill.</summary>
public sealed partial class ShipBattle
{
    /// <summary>Units follow a flare if it lands at most this far away.</summary>
    const float FlareRange = 15;

    /// <summary>The values of the player's skills, by skill number, at the highest level among the player's ships.</summary>
    public static ref Weapon.Property?[] weaponProps => ref Site.Now.Of<FieldState>().weaponProps;

    public static void PrepareSkills()
    {
        weaponProps = new Weapon.Property?[SpecSkill.GetSpecCount()];
        foreach (var (id, skill) in UserData.instance!.GetShipSkills())
            weaponProps[id] = Weapon.ConvertSpecSkillToWeapon(skill.info, skill.lv);
    }

    /// <summary>The building under a place on the screen.</summary>
    public static SceneObject? PickBuilding(Vector2 screenPos) => VillageCamera.instance!.ThingAt(screenPos, 1u << Layers.Building)?.Object;

    /// <summary>Makes all guns flash at once.</summary>
    public void PlayMuzzles() => Array.ForEach(muzzleParticles, flash => flash.Restart());

    /// <summary>Returns a shot or a mark to its pool after this many seconds.</summary>
    public void DestroySkillObj(float _time, PoolManager _m, SceneObject _o) => BoomPrefabMng.Instance.RemoveBoomEffect(_m, _o, _time);

    public void CastSkill_0(SpecSkill.Info skillInfo, Vector3 _toPos) => Cast(skillInfo, _toPos);

    public void CastSkill_1(SpecSkill.Info skillInfo, Vector3 _toPos) => Cast(skillInfo, _toPos);

    public void CastSkill_2(SpecSkill.Info skillInfo, Vector3 toPos, SceneObject _o) => Cast(skillInfo, toPos);

    public void CastSkill_3(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_6(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_7(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_8(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    /// <summary>Fires a flare. The attackers around the place where it lands go there, or attack the building that it hits.</summary>
    public void CastSkill_11(SpecSkill.Info skillInfo, Vector2 screenPos, Vector3 toPos)
    {
        var flare = WeaponTypeFlare.Template.Make<WeaponTypeFlare>();
        flare.Init(Begin(skillInfo));
        flare.Fire(PlayMuzzleCycle(), toPos, OnHit_11);
    }

    /// <summary>Sends the attackers around a flare to where it has landed.</summary>
    public static void OnHit_11(Health? hitTarget, Vector3 shooterPos, Vector3 hitPos, Weapon.Property? _wp)
    {
        foreach (var unit in UnitBattle.unitList)
            if (Vector3.Distance(unit.Object.Position, hitPos) <= FlareRange)
                unit.SetFlareTarget(hitTarget, hitPos, _wp!.duration);
    }

    /// <summary>Fires a shell from the next gun of a ship. It heals all units near the place where it lands.</summary>
    public void CastSkill_13(ShipBattle shipBattle, SpecSkill.Info skillInfo, Vector3 toPos)
    {
        var shot = WeaponTypeHeal.Template.Make<WeaponTypeHeal>();
        shot.Init(Begin(skillInfo));
        shot.Fire(shipBattle.PlayMuzzleCycle(), toPos);
    }
}
