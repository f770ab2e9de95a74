namespace Foothold.Stage;

/// <summary>
/// A change over time. It ends by itself, with Stop, or with its owner; a routine can wait for it. The owner may be inactive
/// meanwhile.
/// </summary>
public abstract class Tween : IAwaited
{
    const int Endless = int.MaxValue;

    readonly Tweens tweens;
    readonly double seconds;
    readonly Ease ease;
    double begins;
    Loop loop;
    int rounds = 1;
    int round;
    readonly bool isSteady;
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
        isSteady = owner.Holder.Get<ISteady>() is not null;
        begins = Now;
    }

    double Now => tweens.Now(inRealTime, isSteady);
    internal bool IsSteady => isSteady && !inRealTime;

    internal Thing Owner { get; }
    internal Animated Value { get; }

    public bool IsPlaying => !isOver && !Owner.IsDestroyed;
    public bool IsDone => !IsPlaying;

    /// <summary>Does it this many times; without a number, until somebody stops it.</summary>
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

    /// <summary>Goes on while the game's clock stands still, as menus do that pause the game.</summary>
    public Tween InRealTime()
    {
        begins += tweens.Now(real: true) - Now;
        inRealTime = true;
        return this;
    }

    /// <summary>What follows at the end. It doesn't, when the tween is stopped or its owner destroyed.</summary>
    public Tween Then(Action action)
    {
        next += action;
        return this;
    }

    /// <summary>Ends it where it is, without what was to follow. A shake goes back to rest, and a way home is there at once.</summary>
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

    /// <summary>Takes in how things stand, after the delay and before anything is shown.</summary>
    private protected abstract void Begin();

    /// <summary>Another round after the first one.</summary>
    private protected virtual void BeginRound(Loop loop) { }

    private protected abstract void Show(float part);

    /// <summary>A tween that only borrowed the value ends and gives it back as it was.</summary>
    internal virtual void GoHome() { }

    public static implicit operator Wait(Tween tween) => Wait.For(tween);
}
