namespace Foothold.Client;

/// <summary>Keeps ready what each skill of a ship needs: what it fires, its mark on the ground, and for some a searching eye.</summary>
public sealed class SkillManager : Component
{
    const string Folder = "Weapon Prefabs/Skill/", Area = "Object/Target Area";

    static SkillManager? instance;

    public static SkillManager Instance => instance.OrNone() ?? new SceneObject("Skill Folder").Add<SkillManager>();

    protected override void OnCreated()
    {
        if (instance.Exists()) Object.Destroy();
        else instance = this;
    }

    /// <summary>What is fired, the mark, and the eye.</summary>
    public PoolManager[] SetSkillId(int _id)
    {
        var skill = SpecSkill.GetSpecWithId(_id);
        var size = Math.Max(1, skill.shootNum);
        var plane = "Unit/" + skill.uniqueId;
        var (weapon, count, mark) = _id switch
        {
            0 or 1 or 2 or 20 => (Folder + "weapon_skill_00", size, "00"),
            3 or 5 or 6 => (plane, 1, "05"),
            4 or 7 or 8 or 9 or 12 => (plane, 1, "00"),
            11 or 15 or 17 => ($"{Folder}weapon_skill_{_id}", size, "02"),
            13 or 14 or 16 => ($"{Folder}weapon_skill_{_id}", size, "01"),
            _ => (Folder + "weapon_skill_00", 1, "00"),
        };
        return [Pool(weapon, count), Pool($"{Folder}fx_skillmark_{mark}", size), _id is 2 or 20 ? Pool(Area, size) : new()];
    }

    PoolManager Pool(string path, int size)
    {
        var pool = new PoolManager();
        if (qz_bundlemanager.GetSafePrefab(path) is { } template) pool.InitPool(template, size, Object, false);
        return pool;
    }
}
