namespace Foothold.Client;

public sealed partial class Flame
{
    const string Ball = "Object/Sphere Dmg";
    const int Balls = 4;
    const double BallSeconds = 0.2;

    /// <summary>Fires balls of fire, one after another.</summary>
    public IEnumerator<Wait> GoFire()
    {
        var sphereObj = WeaponPrefabMng.Instance.PoolOf(qz_bundlemanager.GetSafePrefab(Ball)!);
        for (var shot = 0; shot < Balls; shot++)
        {
            var ball = sphereObj.PopObject()!;
            ball.Position = Object.Position;
            ball.Require<BuffObject>().Init(targetPosi, dmg, dotTime, maxRange, dotTic, sphereObj, attacker!);
            yield return Wait.Seconds(BallSeconds);
        }
    }
}
