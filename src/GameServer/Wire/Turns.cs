namespace Foothold.GameServer;

/// <summary>
/// Serves one request of each player at a time. However many a program sends at once, the others wait for a single one of them.
/// </summary>
sealed class Turns
{
    /// <summary>The end of each sender's latest request.</summary>
    readonly Dictionary<string, Task> last = [];

    /// <summary>Serves a request after the sender's earlier ones.</summary>
    public async Task<string> Take(string sender, Func<string> serve)
    {
        var served = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Task? earlier;
        lock (last)
        {
            earlier = last.GetValueOrDefault(sender);
            last[sender] = served.Task;
        }
        if (earlier is not null)
            await earlier;
        try
        {
            return serve();
        }
        finally
        {
            lock (last)
                if (last[sender] == served.Task)
                    last.Remove(sender);
            served.SetResult();
        }
    }
}
