using Foothold.Stage;

namespace Foothold;

/// <summary>
/// One game at a time plays with a data folder: two would undo each other's work. Whoever starts a second one rings, and the
/// window of the first comes to the front.
/// </summary>
sealed class Doorbell : IDisposable
{
    static readonly TimeSpan listening = TimeSpan.FromSeconds(0.4);
    readonly IDisposable claim;
    readonly string bell;
    readonly Timer ear;

    Doorbell(DataFolder data, IDisposable claim)
    {
        this.claim = claim;
        bell = BellOf(data);
        ear = new(_ => Listen(), null, listening, listening);
    }

    /// <summary>Somebody has started the game a second time. Called from any thread.</summary>
    public event Action? Rung;

    public static Doorbell Hang(DataFolder data)
    {
        if (data.Claim() is { } claim)
            return new(data, claim);
        data.Write(BellOf(data), "");
        throw new Trouble(
            $"Foothold is open already and comes to the front. A second game needs another folder than {data.Path}: --data DIR names one."
        );
    }

    static string BellOf(DataFolder data) => data.Place("bell");

    void Listen()
    {
        if (!File.Exists(bell))
            return;
        try
        {
            File.Delete(bell);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Debug($"The bell goes on ringing: {e.Message}");
        }
        Rung?.Invoke();
    }

    public void Dispose()
    {
        ear.Dispose();
        claim.Dispose();
    }
}
