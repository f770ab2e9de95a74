namespace Foothold.GameServer;

public delegate Answer Handler(Player player, Fields fields);

/// <summary>Who handles what. A family of requests adds its own in its constructor.</summary>
public sealed class RequestBook
{
    readonly Dictionary<string, Func<Fields, Answer>> open = [];
    readonly Dictionary<string, (Handler Handler, bool TellsNews)> known = [];

    /// <summary>For everybody, also before the login.</summary>
    public void Open(string path, Func<Fields, Answer> handler) => open.Add(path, handler);

    /// <summary>Sent one at a time; the game takes its answer over by itself, so news may travel with it.</summary>
    public void Queued(string path, Handler handler) => known.Add(path, (handler, true));

    public void Direct(string path, Handler handler) => known.Add(path, (handler, false));

    /// <summary>All that can be asked.</summary>
    public IEnumerable<string> Paths => open.Keys.Concat(known.Keys);

    internal Func<Fields, Answer>? Open(string path) => open.GetValueOrDefault(path);
    internal (Handler Handler, bool TellsNews)? Find(string path) => known.TryGetValue(path, out var request) ? request : null;
}
