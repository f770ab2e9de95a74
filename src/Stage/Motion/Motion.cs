namespace Foothold.Stage;

/// <summary>Starts animations of one value, such as the position of an object.</summary>
public readonly struct Motion<T>
    where T : unmanaged
{
    readonly Tweens tweens;
    readonly Thing owner;
    readonly Animated value;

    internal Motion(Tweens tweens, Thing owner, Animated value)
    {
        this.tweens = tweens;
        this.owner = owner;
        this.value = value;
    }

    public Tween To(T end, double seconds, Ease ease = Ease.OutQuad) =>
        tweens.Add(new ValueTween(tweens, owner, value, seconds, ease) { To = value.ToStored(Animated.Pack(end)) });

    public Tween By(T change, double seconds, Ease ease = Ease.OutQuad) =>
        tweens.Add(new ValueTween(tweens, owner, value, seconds, ease) { By = Animated.Pack(change) });

    /// <summary>Sets the value at once, and then moves it back to what it was.</summary>
    public Tween From(T start, double seconds, Ease ease = Ease.OutQuad)
    {
        tweens.RestoreTemporaryValues(owner, value);
        var home = value.Read(owner);
        value.Write(owner, value.ToStored(Animated.Pack(start)));
        return tweens.Add(new ValueTween(tweens, owner, value, seconds, ease) { To = home, RestoresValue = true });
    }

    /// <summary>Shakes the value and leaves it as it was. Replaces any shake still running.</summary>
    /// <param name="strength">The maximum distance in each direction.</param>
    /// <param name="vibrato">Jolts per second.</param>
    public Tween Shake(T strength, double seconds, float vibrato = 10)
    {
        tweens.RestoreTemporaryValues(owner, value);
        var jolts = Math.Max(2, (int)(vibrato * seconds));
        return tweens.Add(new ShakeTween(tweens, owner, value, seconds, Animated.Pack(strength), jolts));
    }

    /// <summary>Stops whatever moves this value: <c>Position(panel).X.Stop().To(0, 0.3)</c>.</summary>
    public Motion<T> Stop()
    {
        tweens.Stop(owner, value);
        return this;
    }

    internal Motion<float> Axis(int axis) => new(tweens, owner, new AnimatedAxis(value, axis));
}
