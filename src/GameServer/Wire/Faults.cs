using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Simulates a bad connection, for testing how the game copes. Set by path; all faults are off at first.</summary>
public sealed class Faults
{
    readonly Lock turn = new();
    readonly Dictionary<string, (int Code, string Text, int Times)> refusals = [];
    readonly Dictionary<string, TimeSpan> delays = [];
    readonly Dictionary<string, int> drops = [];
    readonly Dictionary<string, int> lost = [];
    readonly Dictionary<string, int> corrupted = [];
    readonly Dictionary<string, Corruption> corruptions = [];

    /// <summary>How long each request waits before it is handled, by the server's clock.</summary>
    public TimeSpan Slowness { get; set; }

    /// <summary>The table to leave out of the list of tables.</summary>
    public string ForgottenTable { get; set; } = "";

    /// <summary>
    /// Called with the path of each request that arrives, one at a time. It can still decide what happens to this one.
    /// </summary>
    public Action<string>? Arriving { get; set; }

    internal void Announce(string path)
    {
        lock (turn)
            Arriving?.Invoke(path);
    }

    /// <summary>
    /// Changes answers before they are signed, by the path of the request: to everyone who checks them, they are genuine.
    /// </summary>
    public Action<string, Json>? Rewrite { get; set; }

    internal string Rewritten(string path, string answer)
    {
        if (Rewrite is not { } rewrite)
            return answer;
        var envelope = Json.Parse(answer);
        rewrite(path, envelope);
        return envelope.ToString();
    }

    /// <summary>Refuses this many requests to a path, or all of them until the code is set to 0.</summary>
    public void Refuse(string path, int code, string text = "", int times = int.MaxValue)
    {
        lock (turn)
            if (code == 0)
                refusals.Remove(path);
            else
                refusals[path] = (code, text, times);
    }

    /// <summary>Handles requests at once but answers them later, by the server's clock.</summary>
    public void Delay(string path, TimeSpan time) => Set(delays, path, time);

    /// <summary>Loses the next requests to this path, before they arrive.</summary>
    public void Drop(string path, int times) => Set(drops, path, times);

    /// <summary>Handles the next requests to this path, but loses their answers.</summary>
    public void Lose(string path, int times) => Set(lost, path, times);

    /// <summary>Corrupts the next answers from this path.</summary>
    public void Corrupt(string path, Corruption corruption, int times)
    {
        Set(corruptions, path, corruption);
        Set(corrupted, path, times);
    }

    /// <summary>Answers new requests without delay.</summary>
    public void AnswerAtOnce()
    {
        Arriving = null;
        lock (turn)
            delays.Clear();
    }

    /// <summary>Turns off all faults.</summary>
    public void Clear()
    {
        Arriving = null;
        Slowness = TimeSpan.Zero;
        lock (turn)
        {
            refusals.Clear();
            delays.Clear();
            drops.Clear();
            lost.Clear();
            corrupted.Clear();
        }
    }

    public TimeSpan DelayOf(string path)
    {
        lock (turn)
            return delays.GetValueOrDefault(path);
    }

    public bool TakeDrop(string path) => Take(drops, path);

    public bool TakeLoss(string path) => Take(lost, path);

    public Corruption? TakeCorruption(string path)
    {
        if (!Take(corrupted, path))
            return null;
        lock (turn)
            return corruptions[path];
    }

    public Answer? RefusalOf(string path)
    {
        lock (turn)
        {
            if (!refusals.TryGetValue(path, out var refusal) || refusal.Times == 0)
                return null;
            refusals[path] = refusal with { Times = refusal.Times - 1 };
            return new() { Result = refusal.Code, Text = refusal.Text.Length > 0 ? refusal.Text : ((ResultCode)refusal.Code).ToString() };
        }
    }

    void Set<T>(Dictionary<string, T> faults, string path, T value)
    {
        lock (turn)
            faults[path] = value;
    }

    bool Take(Dictionary<string, int> faults, string path)
    {
        lock (turn)
        {
            var left = faults.GetValueOrDefault(path);
            if (left > 0)
                faults[path] = left - 1;
            return left > 0;
        }
    }
}
