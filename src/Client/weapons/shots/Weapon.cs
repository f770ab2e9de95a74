namespace Foothold.Client;

/// <summary>What a unit fires with. A building has one, too, but only to say what flies from its own gun.</summary>
public sealed partial class Weapon : Component
{
    static ref SceneObject? projContainner => ref Site.Now.shots;

    /// <summary>What flies. Without one it fires rifle bullets.</summary>
    public Template? projPrefab;

    /// <summary>The muzzle. Its owner sets it before every shot.</summary>
    public Vector3 fireVector;

    Gun? gun;

    public void Init(Property wp) => gun = new(projPrefab, wp);

    /// <summary>Fires, and gives back the point that it was aimed at.</summary>
    /// <param name="_random">Where beside the target's middle its owner aims.</param>
    public Vector3 AttackTarget(Health _targetHealth, SceneObject _attacker, Vector3 _random) =>
        gun!.Fire(fireVector, _targetHealth, _attacker, _random);

    /// <summary>Shows a shot of a recorded battle. It hurts nobody.</summary>
    public void PlayAttackTarget(Vector3 _startpos, Vector3 _endpos) => gun!.Play(_startpos, _endpos);

    /// <summary>What scenes fire by themselves hangs on it, and goes with its field.</summary>
    public static void ResetContainner()
    {
        projContainner.OrNone()?.Destroy();
        projContainner = new("PROJECTILES");
    }
}
