namespace Foothold.Stage;

/// <summary>
/// All value animations under way: <c>World.Tweens.Scale(popup).From(new(1.1f), 0.2, Ease.OutElastic).Then(Show)</c>.
/// Several may move the same value; the one that began last wins. <c>Stop()</c> before <c>To</c> makes room for the new one.
/// </summary>
public sealed partial class Tweens(World world)
{
    /// <summary>After a hang a menu goes on from where it was, instead of jumping to its end.</summary>
    const double LongestFrame = 1 / 3.0;

    readonly List<Tween> running = [];
    double realTime;
    long frame;

    internal Dice Effects => world.Effects;

    public Motion<T> Of<TOwner, T>(TOwner owner, Animated<TOwner, T> value)
        where TOwner : Thing
        where T : unmanaged => new(this, owner, value);

    /// <summary>Stops everything that moves a component, or an object with all its components.</summary>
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

    /// <summary>
    /// Ends what would bring the value back to where it was before: who asks for that place must not get one from halfway.
    /// </summary>
    internal void SendHome(Thing owner, Animated value)
    {
        foreach (var tween in running)
            if (tween.Owner == owner && tween.IsPlaying && tween.Value.Shares(value))
                tween.GoHome();
    }

    internal Tween Add(Tween tween)
    {
        running.Add(tween);
        return tween;
    }

    internal double Now(bool real, bool steady = false)
    {
        if (!real)
            return steady ? world.Clock.StepTime : world.Clock.Time;
        if (frame != world.Clock.Frame)
        {
            frame = world.Clock.Frame;
            realTime += Math.Min(world.Clock.RealFrameTime, LongestFrame);
        }
        return realTime;
    }

    /// <param name="steady">Those that go on with the physics steps, or all others.</param>
    internal void Step(bool steady = false)
    {
        Now(real: true);
        // What begins in the middle of this has its first step in the next frame
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].IsSteady == steady)
                running[i].Step();
        running.RemoveAll(static tween => !tween.IsPlaying);
    }
}
