namespace Foothold.Client;

public sealed partial class UnitPlane
{
    /// <summary>Starts an attack with a single bomb of this strength or, if the plane strafes, with a line of such shots.</summary>
    public void Init(Vector3 _p, float _dmg) =>
        Init(
            _p,
            new()
            {
                damageShot = _dmg,
                damageRange = 1,
                damageType = DamageType.Splash,
                shootNum = 1,
            },
            null
        );
}
