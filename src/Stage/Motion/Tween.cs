namespace Foothold.Stage;

/// <summary>
/// A change over time. It ends by itself, when stopped, or with its owner; routines can wait for it. It continues while the
/// owner is inactive.
/// </summary>
public abstract class Tween : IWaitable
{
    const int Endless = int.MaxValue;

    readonly Tweens tweens;
    readonly double seconds;
    readonly Ease ease;
    double begins;
    Loop loop;
    int rounds = 1;
    int round;
    readonly bool isFixedStep;
    bool inRealTime;
    bool hasBegun;
    bool isOver;
    Action? next;

    private protected Tween(Tweens tweens, Thing owner, Animated value, double seconds, Ease ease)
    {
        this.tweens = tweens;
        Owner = owner;
        Value = value;
        this.seconds = seconds;
        this.ease = ease;
        isFixedStep = owner.Holder.Get<IFixedStep>() is not null;
        begins = Now;
    }

    double Now => tweens.Now(inRealTime, isFixedStep);
    internal bool IsFixedStep => isFixedStep && !inRealTime;

    internal Thing Owner { get; }
    internal Animated Value { get; }

    public bool IsPlaying => !isOver && !Owner.IsDestroyed;
    public bool IsDone => !IsPlaying;

    /// <summary>Runs the tween this many times in all; without a number, until it is stopped.</summary>
    public Tween Repeat(Loop loop, int times = Endless)
    {
        this.loop = loop;
        rounds = times;
        return this;
    }

    public Tween After(double seconds)
    {
        begins += seconds;
        return this;
    }

    /// <summary>Continues while the game's clock is paused, as for menus that pause the game.</summary>
    public Tween InRealTime()
    {
        begins += tweens.Now(real: true) - Now;
        inRealTime = true;
        return this;
    }

    /// <summary>Called at the end, but not if the tween is stopped or its owner destroyed.</summary>
    public Tween Then(Action action)
    {
        next += action;
        return this;
    }

    /// <summary>
    /// Stops the tween where it is, without the actions that were to follow. A value that was only changed temporarily, by Shake
    /// or From, is restored.
    /// </summary>
    public virtual void Stop() => isOver = true;

    internal void Step()
    {
        if (!IsPlaying)
            return;
        try
        {
            var passed = Now - begins;
            if (passed < 0)
                return;
            if (!hasBegun)
                Begin();
            hasBegun = true;
            var at = seconds > 0 ? passed / seconds : rounds;
            if (at < rounds)
            {
                Show((int)at, (float)(at % 1));
                return;
            }
            Show(rounds == Endless ? round : rounds - 1, 1);
            isOver = true;
            next?.Invoke();
        }
        catch (Exception e)
        {
            isOver = true;
            Log.Error($"An animation of {(Owner is Component part ? $"{part.GetType().Name} on {part.Object}" : Owner)} failed", e);
        }
    }

    void Show(int now, float time)
    {
        for (; round < now; round++)
            BeginRound(loop);
        Show(ease.At(loop == Loop.YoYo && now % 2 == 1 ? 1 - time : time));
    }

    /// <summary>Reads the starting values, after the delay and before anything is shown.</summary>
    private protected abstract void Begin();

    /// <summary>Starts another round after the first one.</summary>
    private protected virtual void BeginRound(Loop loop) { }

    private protected abstract void Show(float part);

    /// <summary>Ends a tween that only changed the value temporarily, and restores it.</summary>
    internal virtual void RestoreValue() { }

    public static implicit operator Wait(Tween tween) => Wait.For(tween);
}
