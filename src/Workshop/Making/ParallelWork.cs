namespace Foothold.Workshop.Making;

/// <summary>
/// Processes many items in parallel. The calling thread helps instead of waiting, so items may call this themselves: however
/// many do, they can't block each other.
/// </summary>
static class ParallelWork
{
    public static TOut[] Do<TIn, TOut>(IReadOnlyList<TIn> all, Func<TIn, TOut> act)
    {
        var done = new TOut[all.Count];
        Parallel.For(0, all.Count, i => done[i] = act(all[i]));
        return done;
    }
}
