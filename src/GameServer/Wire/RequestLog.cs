namespace Foothold.GameServer;

/// <summary>The last requests, the newest last. Anyone can send requests, so its size is limited.</summary>
public sealed class RequestLog
{
    const int MaxRequests = 1000;
    const int MaxCharacters = 2_000_000;
    readonly Lock turn = new();
    readonly Queue<(string Path, string Body)> requests = [];
    int characters;

    public void Add(string path, string body)
    {
        lock (turn)
        {
            requests.Enqueue((path, body));
            characters += body.Length;
            while (requests.Count > MaxRequests || characters > MaxCharacters)
                characters -= requests.Dequeue().Body.Length;
        }
    }

    public List<Fields> Of(string path)
    {
        lock (turn)
            return [.. requests.Where(request => request.Path == path).Select(request => Fields.Parse(request.Body))];
    }
}
