namespace Foothold.Workshop.Making;

/// <summary>
/// Does the same with many things at once. Whoever asks works along: a work within another one never waits for a thread that
/// is busy waiting itself.
/// </summary>
static class Together
{
    public static TOut[] Do<TIn, TOut>(IReadOnlyList<TIn> all, Func<TIn, TOut> act)
    {
        var done = new TOut[all.Count];
        Parallel.For(0, all.Count, i => done[i] = act(all[i]));
        return done;
    }
}
