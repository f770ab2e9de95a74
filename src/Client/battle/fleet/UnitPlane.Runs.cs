namespace Foothold.Client;

/// <summary>What it drops or fires, and where.</summary>
public sealed partial class UnitPlane
{
    const int Strafes = 15;
    const double Quick = 0.05;

    /// <summary>A new load for every run.</summary>
    void BombSetting()
    {
        var usual =
            IsFighter ? "Weapon Prefabs/Skill/weapon_skill_03"
            : planName == PlanName.V1 ? "Weapon Prefabs/Bomb-V1"
            : "Weapon Prefabs/Bomb-1";
        if ((bombPrefabs ?? qz_bundlemanager.GetSafePrefab(usual)) is not { } template)
            return;
        if (bombPrefabs is not null)
            shootNum = Math.Max(1, shootNum);
        bomb = WeaponPrefabMng.Instance.PoolOf(template);
        if (bomb.PopObject() is not { } one)
            return;
        bombPrefabType =
            one.Get<Bullet>() is not null ? BombPrefabType.bullet
            : one.Get<Bomb>() is not null ? BombPrefabType.bomb
            : one.Get<Missile>() is not null ? BombPrefabType.missle
            : bombPrefabType;
        bomb.PushObject(one);
    }

    /// <param name="waypointIndex">0 where it began, 1 near the target.</param>
    void Attack(int waypointIndex)
    {
        if (!target || waypointIndex != 1)
            return;
        target = false;
        Run(Bombing(targetPosi));
    }

    IEnumerator<Wait> Bombing(Vector3 _ps) =>
        IsFighter
            ? Strafe(_ps)
            : planName switch
            {
                PlanName.B25 => Carpet(_ps),
                PlanName.V1 => Crash(),
                _ => Dive(_ps),
            };

    /// <summary>A line of fire across the target.</summary>
    IEnumerator<Wait> Strafe(Vector3 at)
    {
        for (shootNum = Strafes; shootNum >= 1; shootNum--)
        {
            Launch(Object.Position, Beside(at));
            yield return Wait.Seconds(Quick);
        }
    }

    Vector3 Beside(Vector3 at) => new(at.X + World.Dice.Between(-1, 2), 0, at.Z + Strafes / 2f - shootNum);

    /// <summary>One bomb after the other along its way, the middle ones on the target.</summary>
    IEnumerator<Wait> Carpet(Vector3 at)
    {
        var place = at - Object.Forward * ((shootNum - 1) * 0.5f * targetRange);
        for (; shootNum > 0; shootNum--)
        {
            yield return Wait.Seconds(Quick);
            var right = Vector3.Cross(Vector3.UnitY, Object.Forward);
            var x = World.Dice.Between(-2f, 2);
            Launch(place - right * targetRange + new Vector3(x, 0, World.Dice.Between(-2f, 2)), at);
            yield return Wait.Seconds(World.Dice.Between(0.01f, 0.05f));
            place += Object.Forward * targetRange;
        }
    }

    /// <summary>It is itself the bomb.</summary>
    IEnumerator<Wait> Crash()
    {
        Launch(Object.Position, targetPosi)?.Get<Bomb>()?.RemovePool();
        yield break;
    }

    IEnumerator<Wait> Dive(Vector3 at)
    {
        Launch(Object.Position, Beside(at));
        yield break;
    }

    SceneObject? Launch(Vector3 from, Vector3 aim)
    {
        if (bomb.PopObject() is not { } one)
            return null;
        one.Position = from;
        switch (bombPrefabType)
        {
            case BombPrefabType.bullet:
                one.Need<Bullet>().Init(aim, wp!, bomb, null);
                break;
            case BombPrefabType.missle:
                one.Need<Missile>().Init(aim, wp!, bomb, null);
                break;
            default:
                one.Need<Bomb>().Init(bomb, wp!);
                break;
        }
        return one;
    }
}
