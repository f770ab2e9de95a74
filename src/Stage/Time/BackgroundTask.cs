namespace Foothold.Stage;

/// <summary>Work on another thread whose result somebody is waiting for.</summary>
public sealed class BackgroundTask<T>(Task<T> task) : IWaitable
{
    public bool IsDone => task.IsCompleted;

    /// <summary>The result. If the work failed, this throws its exception.</summary>
    public T Result => task.GetAwaiter().GetResult();

    public static implicit operator Wait(BackgroundTask<T> task) => Wait.For(task);
}
