namespace Foothold.Stage;

/// <summary>
/// Jolts around the value as it was, each weaker than the last one and about opposite to it. Whenever it ends, the value is what it was.
/// </summary>
sealed class ShakeTween(Tweens tweens, Thing owner, Animated value, double seconds, Vector4 strength, int jolts)
    : Tween(tweens, owner, value, seconds, Ease.Linear)
{
    /// <summary>How many degrees a jolt may miss the opposite of the last one.</summary>
    const float Stray = 90;

    readonly Dice dice = tweens.Effects;
    Vector4? home;
    Vector4 last;
    Vector4 next;
    float direction = tweens.Effects.Between(0, MathF.Tau);
    int jolt = -1;

    private protected override void Begin() => home = Value.Read(Owner);

    private protected override void BeginRound(Loop loop) => jolt = -1;

    private protected override void Show(float part)
    {
        while (jolt < Math.Min((int)(part * jolts), jolts - 1))
            Jolt();
        Value.Write(
            Owner,
            part == 1 ? home!.Value : Value.Add(home!.Value, Vector4.Lerp(last, next, Ease.OutQuad.At(part * jolts - jolt)))
        );
    }

    void Jolt()
    {
        jolt++;
        direction += MathF.PI + dice.Between(-Stray, Stray) * MathF.PI / 180;
        var (up, across) = MathF.SinCos(direction);
        // The last one leads back to rest
        var size = jolt == jolts - 1 ? 0 : 1 - jolt / (float)jolts;
        last = next;
        next = strength * size * new Vector4(across, up, (across + up) * 0.7f, 0);
    }

    public override void Stop()
    {
        if (IsPlaying && home is { } rest)
            Value.Write(Owner, rest);
        base.Stop();
    }

    internal override void GoHome() => Stop();
}
