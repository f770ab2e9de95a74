namespace Foothold.Client;

/// <summary>Entry points for scenes that deal with one particular skill.</summary>
public sealed partial class ShipBattle
{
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

    public void CastSkill_0(SpecSkill.Info skillInfo, Vector3 _toPos) => Cast(skillInfo, _toPos);

    public void CastSkill_1(SpecSkill.Info skillInfo, Vector3 _toPos) => Cast(skillInfo, _toPos);

    public void CastSkill_2(SpecSkill.Info skillInfo, Vector3 toPos, SceneObject _o) => Cast(skillInfo, toPos);

    public void CastSkill_3(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_6(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_7(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_8(SpecSkill.Info skillInfo, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_11(SpecSkill.Info skillInfo, Vector2 screenPos, Vector3 toPos) => Cast(skillInfo, toPos);

    public void CastSkill_13(ShipBattle shipBattle, SpecSkill.Info skillInfo, Vector3 toPos) => shipBattle.Cast(skillInfo, toPos);
}
