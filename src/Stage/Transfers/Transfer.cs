using System.Net.Http.Headers;
using System.Text;

namespace Foothold.Stage;

/// <summary>One request and what came of it. An error status is an answer; only no answer at all is an error.</summary>
public sealed class Transfer : IAwaited
{
    readonly Func<CancellationToken, Task<HttpResponseMessage>> send;
    long received, expected;

    internal Transfer(Func<CancellationToken, Task<HttpResponseMessage>> send, TimeSpan limit, long started) => (this.send, Limit, Started) = (send, limit, started);

    internal TimeSpan Limit { get; }
    internal long Started { get; }
    internal Task? Work;
    internal HttpResponseMessage? Answer;
    internal readonly CancellationTokenSource Cancelling = new();

    public bool IsDone { get; internal set; }

    /// <summary>Why there is no answer; null when there is one.</summary>
    public string? Error { get; internal set; }

    public int Status { get; internal set; }
    public byte[] Body { get; internal set; } = [];
    public string Text => Encoding.UTF8.GetString(Body);

    public long Received => Volatile.Read(ref received);
    public float Progress => IsDone ? 1 : Volatile.Read(ref expected) is > 0 and var all ? Math.Min(1, (float)Received / all) : 0;

    /// <summary>Called between frames, on the game's thread.</summary>
    public event Action<Transfer>? Done;

    /// <summary>A header of the answer, whatever the case of its letters; null when it has none.</summary>
    public string? Header(string name) =>
        Answer is not null && (Find(Answer.Headers, name) ?? Find(Answer.Content.Headers, name)) is { } values ? string.Join(",", values) : null;

    static IEnumerable<string>? Find(HttpHeaders headers, string name) => headers.TryGetValues(name, out var values) ? values : null;

    public static implicit operator Wait(Transfer transfer) => Wait.For(transfer);

    internal async Task Run()
    {
        try
        {
            Answer = await send(Cancelling.Token).ConfigureAwait(false);
            Volatile.Write(ref expected, Answer.Content.Headers.ContentLength ?? 0);
            await using var from = await Answer.Content.ReadAsStreamAsync(Cancelling.Token).ConfigureAwait(false);
            using var all = new MemoryStream();
            var part = new byte[32768];
            int read;
            while ((read = await from.ReadAsync(part, Cancelling.Token).ConfigureAwait(false)) > 0)
            {
                all.Write(part, 0, read);
                Interlocked.Add(ref received, read);
            }
            (Body, Status) = (all.ToArray(), (int)Answer.StatusCode);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException)
        {
            (Error, Body) = (e.Message, []);
        }
    }

    internal void Finish()
    {
        IsDone = true;
        try
        {
            Done?.Invoke(this);
        }
        catch (Exception e)
        {
            Log.Error("What waited for an answer failed", e);
        }
        Answer?.Dispose();
    }
}
