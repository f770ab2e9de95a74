namespace Foothold.Client;

/// <summary>Weapons that are made ready before the battle, and what else a ship could do.</summary>
public sealed partial class ShipBattle
{
    const float Sight = 500;

    /// <summary>By the number of the skill.</summary>
    public static Weapon.Property?[] weaponProps = [];

    /// <summary>For the best level of each skill in the harbour.</summary>
    public static void PrepareSkills()
    {
        weaponProps = new Weapon.Property?[SpecSkill.GetSpecCount()];
        var levels = VillageUnitStats.instance!.finalSkillLevels;
        for (var i = 0; i < levels.Length; i++)
            if (levels[i] > 0 && SpecSkill.GetSpecKey((SpecSkill.SkillType)(i + 1)) is var skill)
                weaponProps[skill.id] = Weapon.ConvertSpecSkillToWeapon(skill, levels[i]);
    }

    /// <summary>The house below a place on the screen.</summary>
    public static SceneObject? PickBuilding(Vector2 screenPos) =>
        World.Current.Space.Ray(VillageCamera.instance!.villViewCamera.RayFrom(screenPos), Sight, 1u << Layers.Building)?.Object
            is { Tag: "Building" } house
            ? house
            : null;

    /// <summary>A broadside.</summary>
    public void PlayMuzzles()
    {
        foreach (var flash in muzzleParticles)
            flash.Restart();
    }
}
