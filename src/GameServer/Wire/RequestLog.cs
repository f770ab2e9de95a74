namespace Foothold.GameServer;

/// <summary>The last requests, newest last.</summary>
public sealed class RequestLog
{
    const int Longest = 1000;
    readonly Lock turn = new();
    readonly Queue<(string Path, Fields Fields)> requests = [];

    public void Add(string path, Fields fields)
    {
        lock (turn)
        {
            requests.Enqueue((path, fields));
            if (requests.Count > Longest)
                requests.Dequeue();
        }
    }

    public List<Fields> Of(string path)
    {
        lock (turn)
            return [.. requests.Where(request => request.Path == path).Select(request => request.Fields)];
    }
}
