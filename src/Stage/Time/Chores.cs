namespace Foothold.Stage;

/// <summary>
/// Work on other threads: loading, painting, unpacking. A run without a window waits for all of it between frames, so that
/// no game time passes meanwhile.
/// </summary>
public sealed class Chores
{
    readonly List<Task> running = [];

    /// <summary>Does something on another thread. It must not touch the scene tree.</summary>
    public Chore<T> Begin<T>(Func<T> work)
    {
        var task = Task.Run(work);
        lock (running)
            running.Add(task);
        return new(task);
    }

    /// <summary>The same for work that is a task already.</summary>
    public void Watch(Task task)
    {
        lock (running)
            running.Add(task);
    }

    internal void Finish()
    {
        Task[] all;
        lock (running)
        {
            all = [.. running];
            running.Clear();
        }
        // Whoever began a chore hears of its failure; here only its end counts
        foreach (var task in all)
            ((IAsyncResult)task).AsyncWaitHandle.WaitOne();
    }

    internal void Forget()
    {
        lock (running)
            running.RemoveAll(static task => task.IsCompleted);
    }
}
