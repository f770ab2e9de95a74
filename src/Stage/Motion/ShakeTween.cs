namespace Foothold.Stage;

/// <summary>
/// Jolts around the original value, each weaker than the last and roughly in the opposite direction. Whenever it ends, the
/// value is back to what it was.
/// </summary>
sealed class ShakeTween(Tweens tweens, Thing owner, Animated value, double seconds, Vector4 strength, int jolts)
    : Tween(tweens, owner, value, seconds, Ease.Linear)
{
    /// <summary>How many degrees a jolt may deviate from the opposite direction.</summary>
    const float MaxDeviation = 90;

    readonly Dice dice = tweens.CosmeticDice;
    Vector4? home;
    Vector4 last;
    Vector4 next;
    float direction = tweens.CosmeticDice.Between(0, MathF.Tau);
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
        direction += MathF.PI + dice.Between(-MaxDeviation, MaxDeviation) * MathF.PI / 180;
        var (up, across) = MathF.SinCos(direction);
        // The last one returns to the original value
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

    internal override void RestoreValue() => Stop();
}
