using System.Globalization;

namespace Foothold.Client;

/// <summary>What it does for a skill.</summary>
public sealed partial class ShipBattle
{
    const double MarkSeconds = 1;
    const float LeastMark = 1.3f;
    static readonly Vector3 planesCome = new(0, 20, -100);

    PoolManager Shots => getSkillDic[skill_id][0];

    Weapon.Property Begin(SpecSkill.Info skillInfo)
    {
        skill_id = skillInfo.id;
        return Weapon.ConvertSpecSkillToWeapon(skillInfo, UI_MenuSkill.Level);
    }

    /// <summary>False for a kind that no ship can cast.</summary>
    public bool Cast(SpecSkill.Info skillInfo, Vector3 at)
    {
        switch (skillInfo.weaponType)
        {
            case Weapon.WeaponType.Howitzer or Weapon.WeaponType.Disturb:
                CastSkill_Howizer(skillInfo, at);
                break;
            case Weapon.WeaponType.Heal or Weapon.WeaponType.Stun or Weapon.WeaponType.Smoke or Weapon.WeaponType.STI:
                CastSkill_Heal(skillInfo, at);
                break;
            case Weapon.WeaponType.AirStrike:
                CastSkill_AirStrike(skillInfo, at);
                break;
            case Weapon.WeaponType.Unitmove:
                CastSkill_Unitmove(skillInfo, at);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>One shell after the other.</summary>
    public void CastSkill_Howizer(SpecSkill.Info skillInfo, Vector3 _toPos)
    {
        var wp = Begin(skillInfo);
        if (wp.targetType == Weapon.TargetType.RandomEnemy && getSkillDic[skill_id][2].PopObject() is { } eye)
        {
            eye.Position = _toPos;
            Run(eye.Need<TargetArea>().CheckTargets(TargetCheck, skill_id, wp, getSkillDic[skill_id][2]));
            return;
        }
        var points = new Vector3[Math.Max(1, wp.shootNum)];
        Array.Fill(points, _toPos);
        Mark(_toPos, wp);
        Run(FireCr(Fighting.BetweenShells, Shots, points, wp));
    }

    void TargetCheck(List<SceneObject> _targets, int _skillid, Weapon.Property _wp)
    {
        var points = new Vector3[_wp.shootNum];
        for (var i = 0; i < points.Length; i++)
            Mark(points[i] = World.Dice.Pick(_targets).Position, _wp, scatters: false);
        // Each was aimed at by itself
        _wp.targetRange = 0;
        Run(FireCr(Fighting.BetweenShells, getSkillDic[_skillid][0], points, _wp));
    }

    /// <summary>As large as what will happen there. Planes that strafe come along a line that is always as long.</summary>
    void Mark(Vector3 place, Weapon.Property wp, bool scatters = true)
    {
        var strafes = wp is { weaponType: Weapon.WeaponType.AirStrike, damageRange: <= 1 };
        getSkillDic[skill_id]
            [1]
            .Show(place, (float)MarkSeconds, strafes ? 1 : MathF.Max(LeastMark, wp.damageRange + (scatters ? wp.targetRange / 2 : 0)));
    }

    IEnumerator<Wait> FireCr(double _time, PoolManager _m, Vector3[] _toPos, Weapon.Property _wp)
    {
        var skill = skill_id;
        for (var i = 0; i < _toPos.Length; i++)
        {
            if (_m.PopObject() is not { } shell)
                yield break;
            var gun = muzzleParticles.Length > 0 && !isHide ? i % muzzleParticles.Length : -1;
            shell.Position = gun < 0 ? Object.Position : Gun(gun);
            if (gun >= 0)
            {
                muzzleParticles[gun].Restart();
                waves?.QueueAttack();
                if (qz_demomanager.IsRecording)
                    qz_demomanager.AddRecord(
                        new()
                        {
                            recordType = RecordType.ACT_SHIP,
                            recordId = recordId,
                            extraData = gun.ToString(CultureInfo.InvariantCulture),
                        }
                    );
            }
            SoundMng.inst.OrNone()?.SkillEffect(skill);
            var missile = shell.Need<Missile>();
            missile.attackSpeed = missile.deleteTime = _wp.duration;
            FleetSkills.Dress(missile, skill);
            var from = shell.Position;
            Note(shell, from, missile.Init(_toPos[i], _wp, _m, null), SkillCast.By.Gun, skill);
            yield return Wait.Seconds(_time);
        }
    }

    /// <summary>A flare: it shows mines, and the troops gather below it.</summary>
    public void CastSkill_Unitmove(SpecSkill.Info skillInfo, Vector3 _toPos)
    {
        var wp = Begin(skillInfo);
        if (Throw(wp, _toPos) is not { } shot)
            return;
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.ACT_SHIP,
                    recordId = recordId,
                    extraData = "ONLY_MUZZLE",
                }
            );
        Note(shot, shot.Position, _toPos, SkillCast.By.Flare, skill_id);
    }

    /// <summary>Whatever acts for a while where it comes down.</summary>
    public void CastSkill_Heal(SpecSkill.Info skillInfo, Vector3 _toPos)
    {
        if (Throw(Begin(skillInfo), _toPos) is { } shot)
            Note(shot, shot.Position, _toPos, SkillCast.By.Help, skill_id);
    }

    SceneObject? Throw(Weapon.Property wp, Vector3 to)
    {
        SoundMng.inst.OrNone()?.SkillEffect(skill_id);
        if (Shots.PopObject() is not { } shot)
            return null;
        shot.Position = PlayMuzzleCycle();
        var missile = shot.Need<Missile>();
        missile.deleteTime = wp.duration;
        missile.attackSpeed = wp.atkSpeed;
        missile.Init(to, wp, Shots, null);
        Mark(to, wp);
        return shot;
    }

    public void CastSkill_AirStrike(SpecSkill.Info skillInfo, Vector3 _toPos)
    {
        var wp = Begin(skillInfo);
        if (Shots.PopObject() is not { } plane)
            return;
        plane.Position = _toPos + planesCome;
        plane.Rotation = Quaternion.Identity;
        var run = plane.Need<UnitPlane>();
        run.Init(_toPos, wp, Shots);
        run.loopSound = SoundMng.inst.OrNone()?.AirPlan(skill_id);
        Mark(_toPos, wp);
        Note(plane, plane.Position, _toPos, SkillCast.By.Plane, skill_id);
    }

    static void Note(SceneObject what, Vector3 from, Vector3 to, SkillCast.By way, int skill)
    {
        if (!qz_demomanager.IsRecording)
            return;
        qz_demomanager.AddRecord(
            new()
            {
                recordType = RecordType.SKILL,
                recordId = qz_demomanager.GetCurrentRecordId(),
                prefabId = what.Name,
                objectPosition = from,
                targetPosition = to,
                extraData = new SkillCast(way, skill, UI_MenuSkill.Level).ToString(),
            }
        );
    }
}
