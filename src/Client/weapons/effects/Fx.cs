namespace Foothold.Client;

/// <summary>Plays all the parts of an effect, pictures and particles, from the beginning.</summary>
static class Fx
{
    /// <summary>How many seconds an effect is shown that has no length of its own.</summary>
    const float DefaultSeconds = 2;

    const double RecoilSeconds = 0.06;

    /// <summary>Points a muzzle flash in one of sixteen directions.</summary>
    public static void Flash(this SceneObject flash, Vector3 muzzle, int heading)
    {
        flash.Position = muzzle;
        flash.Rotation = Angles.Towards(Headings.Direction(heading));
        flash.Restart();
    }

    /// <summary>Shows how a turret recoils from a shot. The first picture is the turret at rest.</summary>
    public static IEnumerator<Wait> Recoil(this SpriteView turret, SpriteSet[] steps)
    {
        for (var step = 1; step <= steps.Length; step++)
        {
            turret.Picture = steps[step % steps.Length];
            yield return Wait.Seconds(RecoilSeconds);
        }
    }

    public static void Restart(this SceneObject effect)
    {
        // Pictures and particles start from the beginning when they are reactivated
        effect.Active = false;
        effect.Active = true;
    }

    static float LengthOf(SceneObject effect)
    {
        var seconds = 0f;
        foreach (var player in effect.GetInChildren<ClipPlayer>())
            seconds = MathF.Max(seconds, player.Seconds);
        foreach (var cloud in effect.GetInChildren<Particles>())
            seconds = MathF.Max(seconds, cloud.LongestLife);
        return seconds > 0 ? seconds : DefaultSeconds;
    }

    /// <summary>Shows a copy of an effect, which returns to its pool by itself.</summary>
    /// <param name="seconds">How long the effect is shown. If 0, the length of its pictures and particles counts.</param>
    public static SceneObject? Show(this PoolManager pool, Vector3 position, float seconds = 0, float size = 1)
    {
        if (pool.PopObject(position, size) is not { } effect)
            return null;
        BoomPrefabMng.Instance.RemoveBoomEffect(pool, effect, seconds > 0 ? seconds : pool.Duration ??= LengthOf(effect));
        return effect;
    }

    /// <summary>Shows a sign on a unit or building, which it follows.</summary>
    public static FollowingEffect? ShowOn(this PoolManager signs, Health target, float seconds)
    {
        var sign = signs.Show(target.Object.Position, seconds, target.unitSize)?.GetOrAdd<FollowingEffect>();
        sign?.Follow(target);
        return sign;
    }
}
