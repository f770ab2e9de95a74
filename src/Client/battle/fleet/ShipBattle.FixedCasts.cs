namespace Foothold.Client;

/// <summary>Casts that belong to one skill each, whatever its row says.</summary>
public sealed partial class ShipBattle
{
    const float GatherRange = 15;

    public void CastSkill_0(SpecSkill.Info skillInfo, Vector3 _toPos) => CastSkill_Howizer(skillInfo, _toPos);

    public void CastSkill_1(SpecSkill.Info skillInfo, Vector3 _toPos) => CastSkill_Howizer(skillInfo, _toPos);

    /// <param name="_o">A target area that stands where it was tapped.</param>
    public void CastSkill_2(SpecSkill.Info skillInfo, Vector3 toPos, SceneObject _o) =>
        Run(_o.Need<TargetArea>().CheckTargets(TargetCheck, skillInfo.id, Begin(skillInfo), null));

    public void CastSkill_3(SpecSkill.Info skillInfo, Vector3 toPos) => Send("O2U", 50, skillInfo, toPos);

    public void CastSkill_6(SpecSkill.Info skillInfo, Vector3 toPos) => Send("D3A", 20, skillInfo, toPos);

    public void CastSkill_7(SpecSkill.Info skillInfo, Vector3 toPos) => Send("D3A", 100, skillInfo, toPos);

    public void CastSkill_8(SpecSkill.Info skillInfo, Vector3 toPos) => Send("Bomber", 10, skillInfo, toPos);

    void Send(string name, float height, SpecSkill.Info skill, Vector3 to)
    {
        var wp = Begin(skill);
        if (qz_bundlemanager.GetSafePrefab("Unit/" + name)?.Make() is not { } plane)
            return;
        plane.Position = to + planesCome with { Y = height };
        plane.Rotation = Quaternion.Identity;
        plane.Need<UnitPlane>().Init(to, wp, null);
        Note(plane, plane.Position, to, SkillCast.By.Plane, skill_id);
    }

    /// <summary>A light that gathers the troops near it.</summary>
    public void CastSkill_11(SpecSkill.Info skillInfo, Vector2 screenPos, Vector3 toPos) =>
        Shoot<WeaponTypeFlare>("FX/ShipSkill_11_Shoot", this, skillInfo, toPos, OnHit_11);

    public void CastSkill_13(ShipBattle shipBattle, SpecSkill.Info skillInfo, Vector3 toPos) =>
        Shoot<WeaponTypeHeal>("FX/ShipSkill_13_Shoot", shipBattle, skillInfo, toPos, null);

    void Shoot<T>(string template, ShipBattle from, SpecSkill.Info skill, Vector3 to, Weapon.OnHitCallback? then)
        where T : SkillShot
    {
        var wp = Begin(skill);
        var muzzle = from.PlayMuzzleCycle();
        if (qz_bundlemanager.GetSafePrefab(template)?.Make<T>() is not { } shot)
            return;
        shot.Init(wp);
        shot.Fire(muzzle, to, then);
    }

    static void OnHit_11(Health? hitTarget, Vector3 shooterPos, Vector3 hitPos, Weapon.Property? _wp)
    {
        foreach (var unit in UnitBattle.unitList)
            if (Vector3.Distance(unit.Object.Position, hitPos) <= GatherRange)
                unit.SetFlareTarget(hitTarget, hitPos, _wp!.duration);
    }
}
