namespace Foothold.Client;

/// <summary>
/// Creates the pools for each ship's skill: the shells or planes, the marks on the ground and, for some skills, the objects
/// that find targets.
/// </summary>
public sealed class SkillManager : Component
{
    const string Area = "Object/Target Area";

    static SkillManager? instance => World.The<SkillManager>();

    public static SkillManager Instance => instance.OrNull() ?? new SceneObject("Skill Folder").Add<SkillManager>();

    public SkillPools SetSkillId(int _id)
    {
        var skill = SpecSkill.GetSpecWithId(_id);
        var look = FleetSkills.Of(skill);
        var size = Math.Max(1, skill.shootNum);
        return new(
            Pool(look.Shot, skill.weaponType == WeaponType.AirStrike ? 1 : size),
            Pool(look.Mark, size),
            skill.targetType == TargetType.RandomEnemy ? Pool(Area, size) : null
        );
    }

    PoolManager Pool(string path, int size)
    {
        var pool = new PoolManager();
        pool.InitPool(qz_bundlemanager.GetSafePrefab(path)!, size, Object, false);
        return pool;
    }
}
