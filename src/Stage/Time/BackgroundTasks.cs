namespace Foothold.Stage;

/// <summary>
/// Work on other threads: loading, painting, decompressing. A run without a window waits for all of it between frames, so that
/// no game time passes in the meantime.
/// </summary>
public sealed class BackgroundTasks
{
    readonly List<Task> running = [];

    /// <summary>Runs something on another thread. It must not touch the scene tree.</summary>
    public BackgroundTask<T> Begin<T>(Func<T> work)
    {
        var task = Task.Run(work);
        lock (running)
            running.Add(task);
        return new(task);
    }

    /// <summary>Adds work that is already a task.</summary>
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
        // Exceptions belong to the code that started the task; here it only matters that it has ended
        foreach (var task in all)
            ((IAsyncResult)task).AsyncWaitHandle.WaitOne();
    }

    internal void Forget()
    {
        lock (running)
            running.RemoveAll(static task => task.IsCompleted);
    }
}
