namespace Foothold.Client;

/// <summary>What a unit fires with. A building has one too, but only to define the ammunition of its own gun.</summary>
public sealed partial class Weapon : Component
{
    sealed class FieldState
    {
        public SceneObject? projContainner;
    }

    static ref SceneObject? projContainner => ref Site.Now.Of<FieldState>().projContainner;

    /// <summary>What it fires. If null, it fires rifle bullets.</summary>
    public Template? projPrefab;

    /// <summary>The position of the muzzle. Its owner sets it before every shot.</summary>
    public Vector3 fireVector;

    Gun? gun;

    public void Init(Property wp) => gun = new(projPrefab, wp);

    /// <summary>Fires, and returns the point it was aimed at.</summary>
    /// <param name="_random">The owner's aiming offset from the target's centre.</param>
    public Vector3 AttackTarget(Health _targetHealth, SceneObject _attacker, Vector3 _random) =>
        gun!.Fire(fireVector, _targetHealth, _attacker, _random);

    /// <summary>Shows a shot in a replay. It hurts nobody.</summary>
    public void PlayAttackTarget(Vector3 _startpos, Vector3 _endpos) => gun!.Play(_startpos, _endpos);

    /// <summary>The parent of anything that scenes fire by themselves; it is destroyed with its field.</summary>
    public static void ResetContainner()
    {
        projContainner.OrNull()?.Destroy();
        projContainner = new("PROJECTILES");
    }
}
