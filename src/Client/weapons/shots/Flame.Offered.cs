namespace Foothold.Client;

public sealed partial class Flame
{
    const string Ball = "Object/Sphere Dmg";
    const int Balls = 4;
    const double BallSeconds = 0.2;
    const float Width = 2;

    /// <summary>Fires a burst at a place.</summary>
    /// <param name="_range">How far bursts scatter.</param>
    /// <param name="_maxRange">The length of the burst.</param>
    public void Init(Vector3 _target, float _dmg, float _range, float _maxRange, PoolManager _m, SceneObject _attacker)
    {
        dmg = _dmg;
        Burn(_target.Scatter(_range), new() { damageRange = Width, maxRanage = _maxRange }, _attacker);
    }

    /// <summary>Ends the burst at once.</summary>
    public void RemoveMp() => Object.Require<PoolCrt>().Remove();

    /// <summary>Returns a ball of fire to its pool after this many seconds.</summary>
    public void RemoveSphere(SceneObject _g, float _time) => _g.Require<PoolCrt>().Remove(_time);

    /// <summary>Fires balls of fire, one after another.</summary>
    public IEnumerator<Wait> GoFire()
    {
        Object.Restart();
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
