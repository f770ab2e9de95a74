namespace Foothold.Stage;

/// <summary>A flow of steps with waits between them.</summary>
public sealed class Routine : IAwaited
{
    readonly IEnumerator<Wait> steps;
    readonly Clock clock;
    readonly bool isSteady;
    Wait rest;
    bool walking;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
        isSteady = owner is ISteady;
        clock = owner.World.Clock;
    }

    internal Component Owner { get; }
    double Now => isSteady ? clock.StepTime : clock.Time;
    public bool IsDone { get; private set; }

    /// <summary>Ends it, and the routine that it waits for: that one was begun for its sake.</summary>
    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        // A routine that stops itself is still inside its step and can't be disposed of there
        if (walking)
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
        walking = true;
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
            walking = false;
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
