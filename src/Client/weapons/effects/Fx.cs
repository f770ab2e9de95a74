namespace Foothold.Client;

/// <summary>Plays what an effect consists of, pictures and particles, from its beginning.</summary>
static class Fx
{
    /// <summary>What has neither an end nor a length of its own.</summary>
    const float Usual = 2;

    /// <summary>A muzzle's flash, towards one of sixteen sides.</summary>
    public static void Flash(this SceneObject flash, Vector3 muzzle, int heading)
    {
        flash.Position = muzzle;
        flash.Rotation = Angles.Towards(Headings.Way(heading));
        flash.Restart();
    }

    public static void Restart(this SceneObject effect)
    {
        // Whatever plays begins anew when it comes back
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
        return seconds > 0 ? seconds : Usual;
    }

    /// <summary>Shows one copy of an effect; it goes back by itself.</summary>
    /// <param name="seconds">How long it stays, if that isn't its own business.</param>
    public static SceneObject? Show(this PoolManager pool, Vector3 place, float seconds = 0, float size = 1)
    {
        if (pool.PopObject(place, size) is not { } effect)
            return null;
        BoomPrefabMng.Instance.RemoveBoomEffect(pool, effect, seconds > 0 ? seconds : pool.Length ??= LengthOf(effect));
        return effect;
    }
}
