/*
 * Polls routines and delayed calls against one time, chosen by areFixedSteps. Step first runs the
 * calls that are due, then the routines whose wait is over; End polls only routines waiting for
 * the end of the frame. Routines that are done stay listed until StepAll removes them after its
 * loop, so code run by a routine can start or stop others without shifting the indexes.
 */
using System.Runtime.InteropServices;

namespace Foothold.Stage;

/// <summary>
/// A world's routines and delayed calls, in the order in which they were started: those of components on fixed steps, or all others.
/// </summary>
sealed class Routines(World world, bool areFixedSteps)
{
    readonly List<Routine> running = [];
    readonly List<(Thing Owner, double Due, Action Action)> calls = [];
    readonly List<(Thing Owner, Action Action)> due = [];

    double Now => areFixedSteps ? world.Clock.StepTime : world.Clock.Time;

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsDestroyed || !owner.Object.ActiveInTree)
        {
            Log.Warning($"{owner.GetType().Name} on {owner.Object.Path} is inactive: its routine was not started.");
            routine.Stop();
            return routine;
        }
        // The first part runs at once, inside Start, so a routine that finishes without waiting is
        // never listed.
        routine.Step();
        if (!routine.IsDone)
            running.Add(routine);
        return routine;
    }

    public void Stop(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner)
                routine.Stop();
    }

    public void CallAfter(Thing owner, double seconds, Action action) => calls.Add((owner, Now + seconds, action));

    public void CancelCall(Thing owner, Action action) => calls.RemoveAll(call => call.Owner == owner && call.Action == action);

    public void Step()
    {
        var now = Now;
        var left = 0;
        // Moves due calls out and closes the gaps in place. With due times 1, 3, 2 at time 2, the
        // first and third go to due, the second moves to index 0, and the last two entries are cut
        // off. Actions run only afterwards, because a CallAfter inside one changes the list; the
        // new call waits for the next Step, even with a delay of 0.
        foreach (var call in CollectionsMarshal.AsSpan(calls))
            if (call.Owner.IsDestroyed)
                continue;
            else if (call.Due <= now)
                due.Add((call.Owner, call.Action));
            else
                calls[left++] = call;
        calls.RemoveRange(left, calls.Count - left);
        foreach (var (owner, action) in due)
            // A call before this one may have destroyed the owner
            if (!owner.IsDestroyed)
                Guard(action);
        due.Clear();
        StepAll(endOfFrame: false);
    }

    public void End() => StepAll(endOfFrame: true);

    void StepAll(bool endOfFrame)
    {
        var areAllRunning = true;
        // The count is fixed beforehand: routines started during this pass have already taken
        // their first step and are polled from the next pass on.
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var routine = running[i];
            if (!routine.IsDone && (routine.Owner.IsDestroyed || !routine.Owner.Object.ActiveInTree))
                routine.Stop();
            if (!routine.IsDone)
                routine.TryStep(endOfFrame);
            areAllRunning &= !routine.IsDone;
        }
        if (!areAllRunning)
            running.RemoveAll(static routine => routine.IsDone);
    }

    static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error($"The delayed call {action.Method.DeclaringType?.Name}.{action.Method.Name} failed", e);
        }
    }
}
