using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Makes the line as bad as lines can be, for whoever tests what the game does then. Set by path; all are off at first.</summary>
public sealed class Faults
{
    readonly Lock turn = new();
    readonly Dictionary<string, (int Code, string Text)> refusals = [];
    readonly Dictionary<string, TimeSpan> delays = [];
    readonly Dictionary<string, int> drops = [];
    readonly Dictionary<string, int> lost = [];
    readonly Dictionary<string, int> lying = [];
    readonly Dictionary<string, Lie> lies = [];

    /// <summary>How long everything waits before it is looked at, on the server's clock.</summary>
    public TimeSpan Slowness { get; set; }

    /// <summary>The list of tables lacks this one.</summary>
    public string ForgottenTable { get; set; } = "";

    /// <summary>Nothing can be saved.</summary>
    public bool IsDiskFull { get; set; }

    /// <summary>
    /// Changes what answers say, by the path that was asked, before they are
    /// signed: they are true for everybody who checks them.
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

    /// <summary>Every request of this path is refused, until somebody sets the code to 0.</summary>
    public void Refuse(string path, int code, string text = "")
    {
        lock (turn)
            if (code == 0)
                refusals.Remove(path);
            else
                refusals[path] = (code, text);
    }

    /// <summary>Handled at once, answered later, on the server's clock.</summary>
    public void Delay(string path, TimeSpan time) => Set(delays, path, time);

    /// <summary>The next requests never arrive.</summary>
    public void Drop(string path, int times) => Set(drops, path, times);

    /// <summary>The next requests are handled, but their answers get lost.</summary>
    public void Lose(string path, int times) => Set(lost, path, times);

    /// <summary>The next answers arrive false.</summary>
    public void Falsify(string path, Lie lie, int times)
    {
        Set(lies, path, lie);
        Set(lying, path, times);
    }

    public TimeSpan DelayOf(string path)
    {
        lock (turn)
            return delays.GetValueOrDefault(path);
    }

    public bool TakeDrop(string path) => Take(drops, path);

    public bool TakeLoss(string path) => Take(lost, path);

    public Lie? TakeLie(string path)
    {
        if (!Take(lying, path))
            return null;
        lock (turn)
            return lies[path];
    }

    public Answer? RefusalOf(string path)
    {
        lock (turn)
            return refusals.TryGetValue(path, out var refusal)
                ? new Answer
                {
                    Result = refusal.Code,
                    Text = refusal.Text.Length > 0 ? refusal.Text : ((ResultCode)refusal.Code).ToString(),
                }
                : null;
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
