using System.Globalization;

namespace Foothold.Client;

/// <summary>How a ship casts its skills.</summary>
public sealed partial class ShipBattle
{
    const float MarkSeconds = 1;
    const float MinMarkSize = 1.3f;

    Weapon.Property Begin(SpecSkill.Info skillInfo)
    {
        skill_id = skillInfo.id;
        return Weapon.ConvertSpecSkillToWeapon(skillInfo, UI_MenuSkill.Level);
    }

    /// <summary>Casts a skill at a place. Returns false if no ship can cast that kind.</summary>
    public bool Cast(SpecSkill.Info skillInfo, Vector3 at)
    {
        switch (skillInfo.weaponType)
        {
            case WeaponType.Howitzer or WeaponType.Disturb:
                CastSkill_Howizer(skillInfo, at);
                break;
            case WeaponType.Heal or WeaponType.Stun or WeaponType.Smoke or WeaponType.STI:
                CastSkill_Heal(skillInfo, at);
                break;
            case WeaponType.AirStrike:
                CastSkill_AirStrike(skillInfo, at);
                break;
            case WeaponType.Unitmove:
                CastSkill_Unitmove(skillInfo, at);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>Fires one shell after another, at the place itself or at buildings around it.</summary>
    public void CastSkill_Howizer(SpecSkill.Info skillInfo, Vector3 _toPos)
    {
        var wp = Begin(skillInfo);
        var eyes = getSkillDic[skillInfo.id].Eyes;
        if (eyes?.PopObject() is { } eye)
        {
            eye.Position = _toPos;
            Run(eye.Require<TargetArea>().CheckTargets(TargetCheck, skillInfo.id, wp, eyes));
            return;
        }
        var points = new Vector3[Math.Max(1, wp.shootNum)];
        Array.Fill(points, _toPos);
        Mark(skillInfo.id, _toPos, wp);
        Run(FireCr(skillInfo.id, points, wp));
    }

    void TargetCheck(List<SceneObject> _targets, int _skillid, Weapon.Property _wp)
    {
        // Each shell has its own target, and needs no further scatter
        _wp.targetRange = 0;
        var points = new Vector3[_wp.shootNum];
        for (var i = 0; i < points.Length; i++)
        {
            points[i] = World.Dice.Pick(_targets).Position;
            Mark(_skillid, points[i], _wp);
        }
        Run(FireCr(_skillid, points, _wp));
    }

    /// <summary>Marks the affected area on the ground. For strafing planes that is a line whose length never changes.</summary>
    void Mark(int skill, Vector3 position, Weapon.Property wp)
    {
        var strafes = wp is { weaponType: WeaponType.AirStrike, damageRange: <= 1 };
        getSkillDic[skill].Marks.Show(position, MarkSeconds, strafes ? 1 : MathF.Max(MinMarkSize, wp.damageRange + wp.targetRange / 2));
    }

    IEnumerator<Wait> FireCr(int skill, Vector3[] _toPos, Weapon.Property _wp)
    {
        var shells = getSkillDic[skill].Shots;
        for (var i = 0; i < _toPos.Length; i++)
        {
            if (shells.PopObject() is not { } shell)
                yield break;
            var from = muzzleParticles.Length > 0 && !isHide ? FireGun(i % muzzleParticles.Length) : Object.Position;
            shell.Position = from;
            SoundMng.inst.OrNull()?.SkillEffect(skill);
            var missile = shell.Require<Missile>();
            missile.attackSpeed = _wp.duration;
            missile.deleteTime = _wp.duration;
            FleetSkills.ApplyLook(missile, skill);
            Record(shell, from, missile.Init(_toPos[i], _wp, shells, null), new(SkillCast.By.Gun, skill, _wp.level));
            yield return Wait.Seconds(BattleRules.ShellInterval);
        }
    }

    Vector3 FireGun(int number)
    {
        muzzleParticles[number].Restart();
        waves?.QueueAttack();
        RecordGun(number.ToString(CultureInfo.InvariantCulture));
        return Gun(number);
    }

    /// <summary>Fires a flare, which reveals mines.</summary>
    public void CastSkill_Unitmove(SpecSkill.Info skillInfo, Vector3 _toPos)
    {
        RecordGun("ONLY_MUZZLE");
        Throw(skillInfo, _toPos, SkillCast.By.Flare);
    }

    /// <summary>Fires a shell that keeps working for a while where it lands.</summary>
    public void CastSkill_Heal(SpecSkill.Info skillInfo, Vector3 _toPos) => Throw(skillInfo, _toPos, SkillCast.By.Help);

    void Throw(SpecSkill.Info skillInfo, Vector3 to, SkillCast.By way)
    {
        var wp = Begin(skillInfo);
        var shots = getSkillDic[skillInfo.id].Shots;
        SoundMng.inst.OrNull()?.SkillEffect(skillInfo.id);
        if (shots.PopObject() is not { } shot)
            return;
        var from = PlayMuzzleCycle();
        shot.Position = from;
        var missile = shot.Require<Missile>();
        missile.deleteTime = wp.duration;
        missile.attackSpeed = wp.atkSpeed;
        missile.Init(to, wp, shots, null);
        Mark(skillInfo.id, to, wp);
        Record(shot, from, to, new(way, skillInfo.id, wp.level));
    }

    public void CastSkill_AirStrike(SpecSkill.Info skillInfo, Vector3 _toPos)
    {
        var wp = Begin(skillInfo);
        var planes = getSkillDic[skillInfo.id].Shots;
        if (planes.PopObject() is not { } plane)
            return;
        var run = plane.Require<UnitPlane>();
        run.Init(_toPos, wp, planes);
        run.loopSound = SoundMng.inst.OrNull()?.AirPlan(skillInfo.id);
        Mark(skillInfo.id, _toPos, wp);
        Record(plane, plane.Position, _toPos, new(SkillCast.By.Plane, skillInfo.id, wp.level));
    }

    static void Record(SceneObject what, Vector3 from, Vector3 to, SkillCast cast)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.SKILL,
                    recordId = qz_demomanager.GetCurrentRecordId(),
                    prefabId = what.Name,
                    objectPosition = from,
                    targetPosition = to,
                    extraData = cast.ToString(),
                }
            );
    }

    /// <summary>Records which gun has fired, so that it also flashes in the replay.</summary>
    void RecordGun(string which)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.ACT_SHIP,
                    recordId = recordId,
                    extraData = which,
                }
            );
    }
}
