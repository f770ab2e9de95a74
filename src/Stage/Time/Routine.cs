namespace Foothold.Stage;

/// <summary>A coroutine: a sequence of steps with waits between them.</summary>
public sealed class Routine : IWaitable
{
    readonly IEnumerator<Wait> steps;
    readonly Clock clock;
    readonly bool isFixedStep;
    Wait rest;
    bool isStepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
        isFixedStep = owner is IFixedStep;
        clock = owner.World.Clock;
    }

    internal Component Owner { get; }
    double Now => isFixedStep ? clock.StepTime : clock.Time;
    public bool IsDone { get; private set; }

    /// <summary>Stops it, along with the routine it is waiting for, which was only started for its sake.</summary>
    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        // A routine that stops itself is still running and can't be disposed yet
        if (isStepping)
            return;
        rest.Routine?.Stop();
        steps.Dispose();
    }

    internal void TryStep(bool endOfFrame)
    {
        if (rest.AtEndOfFrame != endOfFrame)
            return;
        try
        {
            if (rest.IsOver(clock, Now))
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
            if (!steps.MoveNext())
                IsDone = true;
            else if (!IsDone)
                rest = steps.Current.From(clock, Now);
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
