namespace Foothold.GameServer;

public delegate Answer Handler(Player player, Fields fields);

/// <summary>Who handles what. A family of requests adds its own in its constructor.</summary>
public sealed class RequestBook
{
    readonly Dictionary<string, Func<Fields, Answer>> open = [];
    readonly Dictionary<string, Handler> known = [];

    /// <summary>For everybody, also before the login.</summary>
    public void Open(string path, Func<Fields, Answer> handler) => open.Add(path, handler);

    public void Add(string path, Handler handler) => known.Add(path, handler);

    /// <summary>All that can be asked.</summary>
    public IEnumerable<string> Paths => open.Keys.Concat(known.Keys);

    internal Func<Fields, Answer>? Open(string path) => open.GetValueOrDefault(path);

    internal Handler? Find(string path) => known.GetValueOrDefault(path);
}
