/*
 * Drives an iterator from one yield to the next. Step runs it to its next yield and stores the
 * yielded wait; TryStep, polled by Routines, calls Step again once that wait is over. Finishing,
 * stopping and failing all set IsDone, and the caller has to check it before TryStep, which
 * doesn't.
 */
namespace Foothold.Stage;

/// <summary>A coroutine: a sequence of steps with waits between them.</summary>
public sealed class Routine : IWaitable
{
    readonly IEnumerator<Wait> steps;
    readonly Clock clock;
    readonly bool isFixedStep;
    Wait wait;
    bool isStepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
        isFixedStep = owner is IFixedStep;
        clock = owner.World.Clock;
    }

    internal Component Owner { get; }
    /// <summary>
    /// Waits of a fixed-step owner are measured in step time, even when a frame starts them.
    /// </summary>
    double Now => isFixedStep ? clock.StepTime : clock.Time;
    public bool IsDone { get; private set; }

    /// <summary>Stops the routine, along with the one it is waiting for.</summary>
    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        // A routine that stops itself is still running and can't be disposed yet
        if (isStepping)
            return;
        wait.Routine?.Stop();
        steps.Dispose();
    }

    internal void TryStep(bool endOfFrame)
    {
        if (wait.AtEndOfFrame != endOfFrame)
            return;
        try
        {
            if (wait.IsOver(clock, Now))
                Step();
        }
        catch (Exception e)
        {
            Fail(e);
            steps.Dispose();
        }
    }

    internal void Step()
    {
        isStepping = true;
        try
        {
            // The body may stop its own routine during MoveNext. IsDone is then already true, so
            // the yielded wait is ignored and the iterator is disposed below.
            if (!steps.MoveNext())
                IsDone = true;
            else if (!IsDone)
                wait = steps.Current.From(clock, Now);
        }
        catch (Exception e)
        {
            Fail(e);
        }
        finally
        {
            isStepping = false;
        }
        if (IsDone)
            steps.Dispose();
    }

    void Fail(Exception e)
    {
        IsDone = true;
        Log.Error($"A routine of {Owner.GetType().Name} on {Owner.Object.Path} failed", e);
    }
}
