namespace Foothold.Client;

/// <summary>Its part in a recorded battle.</summary>
public sealed partial class BuildingBattle
{
    static bool IsPlayback => qz_demomanager.IsPlayback;

    public void PlayHeadMove(DemoRecord rec) => Run(TurnTo(rec.subDir));

    public void PlayAttack(DemoRecord rec) => Run(PlayShot(rec.subDir, rec.targetPosition));

    IEnumerator<Wait> PlayShot(int side, Vector3 goal)
    {
        if (headSprite is not null)
            headSprite.Heading = side;
        dirHeadSnap = side;
        Weapon.Play(poolWeapon, wType, property!, Flash(), goal);
        foreach (var frame in recoil)
        {
            ShowFrame(frame);
            yield return Wait.Seconds(frameAttackInterval);
        }
    }
}
