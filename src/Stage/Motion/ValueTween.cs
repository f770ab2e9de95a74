namespace Foothold.Stage;

/// <summary>From the value as it is when the tween begins, to an end or by a change.</summary>
sealed class ValueTween(Tweens tweens, Thing owner, Animated value, double seconds, Ease ease) : Tween(tweens, owner, value, seconds, ease)
{
    Vector4 start;
    Vector4 end;
    Vector4 change;

    public Vector4? To { get; init; }
    public Vector4 By { get; init; }

    /// <summary>It leads back to the owner's usual value.</summary>
    public bool IsHomeward { get; init; }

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
    /// A value that was only borrowed is given back: whoever moves it next must not take a place on the way for its home.
    /// </summary>
    public override void Stop()
    {
        if (IsHomeward && IsPlaying)
            Value.Write(Owner, To!.Value);
        base.Stop();
    }

    internal override void GoHome()
    {
        if (IsHomeward)
            Stop();
    }
}
