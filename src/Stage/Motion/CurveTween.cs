namespace Foothold.Stage;

/// <summary>Moves an object along a curve, starting from its current position.</summary>
sealed class CurveTween(
    Tweens tweens,
    SceneObject one,
    Animated position,
    Vector3[] through,
    double seconds,
    Ease ease,
    bool looks,
    Action<int>? reached
) : Tween(tweens, one, position, seconds, ease)
{
    Curve? curve;
    int next;

    private protected override void Begin() => curve = new(one.Position, through);

    private protected override void BeginRound(Loop loop) => next = 0;

    private protected override void Show(float part)
    {
        var (position, direction) = curve!.At(part);
        one.Position = position;
        if (looks && direction != Vector3.Zero)
            one.Rotation = Angles.Towards(direction);
        while (reached is not null && IsPlaying && next <= through.Length && part >= curve.PartOf(next))
            reached(next++);
    }
}
