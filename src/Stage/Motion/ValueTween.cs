namespace Foothold.Stage;

/// <summary>Changes a value from what it is when the tween starts, either to an end value or by an amount.</summary>
sealed class ValueTween(Tweens tweens, Thing owner, Animated value, double seconds, Ease ease) : Tween(tweens, owner, value, seconds, ease)
{
    Vector4 start;
    Vector4 end;
    Vector4 change;

    public Vector4? To { get; init; }
    public Vector4 By { get; init; }

    /// <summary>Whether the tween returns the value to normal.</summary>
    public bool RestoresValue { get; init; }

    private protected override void Begin()
    {
        start = Value.Read(Owner);
        change = To is { } goal ? Value.Change(start, goal) : By;
        end = To ?? Value.Add(start, By);
    }

    private protected override void BeginRound(Loop loop)
    {
        if (loop == Loop.Incremental)
            (start, end) = (end, Value.Add(end, change));
    }

    private protected override void Show(float part) => Value.Write(Owner, part == 1 ? end : Value.Add(start, change * part));

    /// <summary>
    /// Restores a temporarily changed value: the next animation must not mistake an intermediate value for the normal one.
    /// </summary>
    public override void Stop()
    {
        if (RestoresValue && IsPlaying)
            Value.Write(Owner, To!.Value);
        base.Stop();
    }

    internal override void RestoreValue()
    {
        if (RestoresValue)
            Stop();
    }
}
