namespace Foothold.Stage;

/// <summary>Work on another thread, for whoever waits for its result.</summary>
public sealed class Chore<T>(Task<T> task) : IAwaited
{
    public bool IsDone => task.IsCompleted;

    /// <summary>What came of it. A failure of the work is thrown here.</summary>
    public T Result => task.GetAwaiter().GetResult();

    public static implicit operator Wait(Chore<T> chore) => Wait.For(chore);
}
