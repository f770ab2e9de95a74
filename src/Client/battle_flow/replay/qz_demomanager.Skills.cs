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
        VillageCamera.instance!.FollowShells(rec.targetPosition);
        var pool = recordSkillPool[rec.prefabId!];
        if (pool.PopObject() is not { } projectile)
            return;
        try
        {
            projectile.Position = rec.objectPosition;
            Cast(projectile, pool, rec.targetPosition, SkillCast.Read(rec.extraData));
        }
        catch (Exception e)
        {
            Log.Error($"{rec.prefabId} of the replay {lastrecordname} can't be shown", e);
            projectile.Destroy();
        }
    }

    static void Cast(SceneObject projectile, PoolManager pool, Vector3 goal, SkillCast cast)
    {
        if (cast.Way == SkillCast.By.Transport)
        {
            projectile.Require<UnitPlane>().Init(goal);
            return;
        }
        var property = Weapon.ConvertSpecSkillToWeapon(SpecSkill.GetSpecWithId(cast.Skill), cast.Level);
        if (cast.Way == SkillCast.By.Plane)
        {
            var plane = projectile.Require<UnitPlane>();
            plane.Init(goal, property, pool);
            plane.loopSound = SoundMng.inst.OrNull()?.AirPlan(cast.Skill);
            return;
        }
        SoundMng.inst.OrNull()?.SkillEffect(cast.Skill);
        // For other shots, the recording says which gun has fired
        if (cast.Way == SkillCast.By.Help)
            ShipBattle.FlashAt(projectile.Position);
        var shot = projectile.Require<Missile>();
        shot.deleteTime = property.duration;
        shot.attackSpeed = property.atkSpeed;
        FleetSkills.ApplyLook(shot, cast.Skill);
        // The recorded target is where the shot landed, so it needs no further scatter
        property.targetRange = 0;
        if (shot.finishType == Missile.FinishType.Boom)
            shot.RecordtInit(projectile.Position, goal, pool, property);
        else
            shot.Init(goal, property, pool, null);
    }
}
