namespace Foothold.Stage;

/// <summary>
/// All running animations: <c>World.Tweens.Scale(popup).From(new(1.1f), 0.2, Ease.OutElastic).Then(Show)</c>. If several
/// change the same value, the one that started last wins. Call <c>Stop()</c> before <c>To</c> to replace the old one.
/// </summary>
public sealed partial class Tweens(World world)
{
    /// <summary>After a hang, an animation continues from where it was, instead of jumping to its end.</summary>
    const double LongestFrame = 1 / 3.0;

    readonly List<Tween> running = [];
    double realTime;
    long frame;

    internal Dice CosmeticDice => world.CosmeticDice;

    public Motion<T> Of<TOwner, T>(TOwner owner, Animated<TOwner, T> value)
        where TOwner : Thing
        where T : unmanaged => new(this, owner, value);

    /// <summary>Stops everything that animates a component, or an object and all its components.</summary>
    public void Stop(Thing owner)
    {
        foreach (var tween in running)
            if (tween.Owner == owner || tween.Owner is Component part && part.Object == owner)
                tween.Stop();
    }

    internal void Stop(Thing owner, Animated value)
    {
        foreach (var tween in running)
            if (tween.Owner == owner && tween.Value.Shares(value))
                tween.Stop();
    }

    /// <summary>Ends animations that would restore the value later: the next one must not start from a temporary value.</summary>
    internal void RestoreTemporaryValues(Thing owner, Animated value)
    {
        foreach (var tween in running)
            if (tween.Owner == owner && tween.IsPlaying && tween.Value.Shares(value))
                tween.RestoreValue();
    }

    internal Tween Add(Tween tween)
    {
        running.Add(tween);
        return tween;
    }

    internal double Now(bool real, bool isFixedStep = false)
    {
        if (!real)
            return isFixedStep ? world.Clock.StepTime : world.Clock.Time;
        if (frame != world.Clock.Frame)
        {
            frame = world.Clock.Frame;
            realTime += Math.Min(world.Clock.RealFrameTime, LongestFrame);
        }
        return realTime;
    }

    /// <param name="isFixedStep">Whether to advance those of components on fixed steps, or all others.</param>
    internal void Step(bool isFixedStep = false)
    {
        Now(real: true);
        // Tweens started during this loop take their first step in the next frame
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].IsFixedStep == isFixedStep)
                running[i].Step();
        running.RemoveAll(static tween => !tween.IsPlaying);
    }
}
