namespace Foothold.Workshop.Making;

/// <summary>Runs jobs in parallel and in their order, but never more big ones at a time than the memory has room for.</summary>
sealed class JobQueue
{
    // Together they need one gigabyte, on any number of cores
    public const int MaxRunning = 16;
    const int MaxBigRunning = 3;

    readonly LinkedList<(string Folder, Job Job)> waiting;
    readonly Action<(string Folder, Job Job)> run;
    readonly TaskCompletionSource finished = new();
    readonly int maxRunning;
    int running;
    int bigRunning;

    JobQueue(IEnumerable<(string, Job)> jobs, int maxRunning, Action<(string, Job)> run)
    {
        waiting = new(jobs);
        this.maxRunning = Math.Min(maxRunning, Environment.ProcessorCount);
        this.run = run;
    }

    /// <param name="jobs">Each with its folder.</param>
    /// <param name="run">Must not throw anything.</param>
    public static Task Run(IEnumerable<(string Folder, Job Job)> jobs, int maxRunning, Action<(string Folder, Job Job)> run)
    {
        var queue = new JobQueue(jobs, maxRunning, run);
        queue.StartMore();
        return queue.finished.Task;
    }

    void StartMore()
    {
        lock (waiting)
        {
            while (running < maxRunning && FindNext() is { } next)
            {
                waiting.Remove(next);
                Count(next.Value.Job, 1);
                Task.Run(() => Finish(next.Value));
            }
            if (running == 0)
                finished.TrySetResult();
        }
    }

    LinkedListNode<(string Folder, Job Job)>? FindNext()
    {
        var next = waiting.First;
        while (next is not null && next.Value.Job.IsBig && bigRunning == MaxBigRunning)
            next = next.Next;
        return next;
    }

    void Finish((string Folder, Job Job) entry)
    {
        run(entry);
        lock (waiting)
            Count(entry.Job, -1);
        StartMore();
    }

    void Count(Job job, int change)
    {
        running += change;
        if (job.IsBig)
            bigRunning += change;
    }
}
