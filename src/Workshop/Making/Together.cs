namespace Foothold.Workshop.Making;

/// <summary>
/// Does the same with many things side by side. The thread that asks for it works along instead of waiting, so that works may
/// call this too: however many do, none can block the others.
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
