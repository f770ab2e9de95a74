namespace Foothold.Client;

/// <summary>Keeps ready what each skill of a ship needs: what it fires, its mark on the ground, and for some a searching eye.</summary>
public sealed class SkillManager : Component
{
    const string Area = "Object/Target Area";

    static SkillManager? instance;

    public static SkillManager Instance => instance.OrNone() ?? new SceneObject("Skill Folder").Add<SkillManager>();

    protected override void OnCreated()
    {
        if (instance.Exists())
            Object.Destroy();
        else
            instance = this;
    }

    /// <summary>What is fired, the mark, and the eye.</summary>
    public PoolManager[] SetSkillId(int _id)
    {
        var skill = SpecSkill.GetSpecWithId(_id);
        var size = Math.Max(1, skill.shootNum);
        var look = FleetSkills.Of(skill);
        return
        [
            Pool(look.Shot, skill.weaponType == Weapon.WeaponType.AirStrike ? 1 : size),
            Pool(look.Mark, size),
            skill.targetType == Weapon.TargetType.RandomEnemy ? Pool(Area, size) : new(),
        ];
    }

    PoolManager Pool(string path, int size)
    {
        var pool = new PoolManager();
        if (qz_bundlemanager.GetSafePrefab(path) is { } template)
            pool.InitPool(template, size, Object, false);
        return pool;
    }
}
