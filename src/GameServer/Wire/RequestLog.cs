namespace Foothold.GameServer;

/// <summary>The last requests, newest last. Anybody may send some, so it never grows large.</summary>
public sealed class RequestLog
{
    const int Most = 1000;
    const int MostLetters = 2_000_000;
    readonly Lock turn = new();
    readonly Queue<(string Path, string Body)> requests = [];
    int letters;

    public void Add(string path, string body)
    {
        lock (turn)
        {
            requests.Enqueue((path, body));
            letters += body.Length;
            while (requests.Count > Most || letters > MostLetters)
                letters -= requests.Dequeue().Body.Length;
        }
    }

    public List<Fields> Of(string path)
    {
        lock (turn)
            return [.. requests.Where(request => request.Path == path).Select(request => Fields.Parse(request.Body))];
    }
}
