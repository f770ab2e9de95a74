namespace Foothold.Client;

/// <summary>How planes drop bombs or strafe.</summary>
public sealed partial class UnitPlane
{
    const int StrafeShots = 15;
    const double ShotPause = 0.05;

    Vector3 targetPosi;
    Weapon.Property? wp;
    PoolManager shots = new();

    /// <summary>Loads the plane's ammunition.</summary>
    void BombSetting()
    {
        var usual =
            Strafes ? "Weapon Prefabs/Skill/weapon_skill_03"
            : planName == PlanName.V1 ? "Weapon Prefabs/Bomb-V1"
            : "Weapon Prefabs/Bomb-1";
        shots = WeaponPrefabMng.Instance.PoolOf(qz_bundlemanager.GetSafePrefab(usual)!);
    }

    /// <param name="waypointIndex">The point that the plane has reached: 0 is its start, 1 is near the target.</param>
    void Attack(int waypointIndex)
    {
        if (waypointIndex == 1)
            Run(Bombing(targetPosi));
    }

    /// <summary>Attacks a place with a line of shots, a carpet of bombs or a single bomb.</summary>
    IEnumerator<Wait> Bombing(Vector3 _ps) =>
        Strafes ? Strafe(_ps)
        : planName == PlanName.B25 ? Carpet(_ps)
        : DropOne();

    IEnumerator<Wait> DropOne()
    {
        Drop(Object.Position);
        yield break;
    }

    /// <summary>Fires a line of shots across the target.</summary>
    IEnumerator<Wait> Strafe(Vector3 target)
    {
        for (var left = StrafeShots; left >= 1; left--)
        {
            if (shots.PopObject() is { } shot)
            {
                shot.Position = Object.Position;
                var aim = new Vector3(target.X + World.Dice.Between(-1, 2), 0, target.Z + StrafeShots / 2f - left);
                shot.Require<Missile>().Init(aim, wp!, shots, null);
            }
            yield return Wait.Seconds(ShotPause);
        }
    }

    /// <summary>Drops one bomb after another along the plane's path, the middle ones on the target.</summary>
    IEnumerator<Wait> Carpet(Vector3 target)
    {
        var apart = wp!.targetRange;
        var position = target + new Vector3(0, FlightHeight, 0) - Object.Forward * ((wp.shootNum - 1) * 0.5f * apart);
        for (var left = wp.shootNum; left > 0; left--)
        {
            yield return Wait.Seconds(ShotPause);
            var right = Vector3.Cross(Vector3.UnitY, Object.Forward);
            var x = World.Dice.Between(-2f, 2);
            Drop(position - right * apart + new Vector3(x, 0, World.Dice.Between(-2f, 2)));
            yield return Wait.Seconds(World.Dice.Between(0.01f, 0.05f));
            position += Object.Forward * apart;
        }
    }

    Bomb? Drop(Vector3 from)
    {
        if (shots.PopObject()?.Require<Bomb>() is not { } bomb)
            return null;
        bomb.Object.Position = from;
        bomb.Init(shots, wp!);
        return bomb;
    }
}
