namespace Foothold.Client;

/// <summary>How the skills of ships are shown in a replay.</summary>
public sealed partial class qz_demomanager
{
    static readonly string[] folders = ["Unit/", "Weapon Prefabs/", "Weapon Prefabs/Skill/", "FX/", ""];

    static Dictionary<string, PoolManager> recordSkillPool => Session.Now.Of<SessionState>().recordSkillPool;

    /// <summary>Forgets all objects of a replay, when its field is left.</summary>
    public static void ReSetPool()
    {
        foreach (var pool in recordSkillPool.Values)
            pool.ClearPool();
        recordSkillPool.Clear();
        replayObject.Clear();
    }

    void SetSkillPool(IEnumerable<string> prefabid)
    {
        foreach (var name in prefabid)
        {
            if (recordSkillPool.ContainsKey(name))
                continue;
            if (folders.Select(folder => World.Templates.Find(folder + name)).FirstOrDefault(found => found is not null) is { } template)
                (recordSkillPool[name] = new()).InitPool(template, 1, Object, false);
            else
                Log.Error($"There is no {name} for the replay {lastrecordname}");
        }
    }

    static void Cast(in DemoRecord rec)
    {
        var pool = recordSkillPool[rec.prefabId!];
        if (pool.PopObject() is not { } one)
            return;
        try
        {
            one.Position = rec.objectPosition;
            Cast(one, pool, rec.targetPosition, SkillCast.Read(rec.extraData));
        }
        catch (Exception e)
        {
            Log.Error($"{rec.prefabId} of the replay {lastrecordname} can't be shown", e);
            one.Destroy();
        }
    }

    static void Cast(SceneObject one, PoolManager pool, Vector3 goal, SkillCast told)
    {
        if (told.Way == SkillCast.By.Transport)
        {
            one.Require<UnitPlane>().Init(goal);
            return;
        }
        var how = Weapon.ConvertSpecSkillToWeapon(SpecSkill.GetSpecWithId(told.Skill), told.Level);
        if (told.Way == SkillCast.By.Plane)
        {
            one.Require<UnitPlane>().Init(goal, how, pool);
            return;
        }
        var shot = one.Require<Missile>();
        shot.deleteTime = how.duration;
        shot.attackSpeed = how.atkSpeed;
        FleetSkills.Dress(shot, told.Skill);
        // The recorded target is where the shot landed, so it needs no further scatter
        how.targetRange = 0;
        if (shot.finishType == Missile.FinishType.Boom)
            shot.RecordtInit(one.Position, goal, pool, how);
        else
            shot.Init(goal, how, pool, null);
    }
}
