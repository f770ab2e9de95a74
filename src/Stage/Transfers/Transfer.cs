using System.Net.Http.Headers;
using System.Text;

namespace Foothold.Stage;

/// <summary>One request and its result. An error status is an answer; only getting no answer at all is an error.</summary>
public sealed class Transfer : IWaitable
{
    /// <summary>The maximum size of an answer in bytes, decompressed. Everything that the game requests is smaller.</summary>
    public const int MaxBytes = 32_000_000;

    readonly Func<CancellationToken, Task<HttpResponseMessage>> send;
    HttpResponseMessage? answer;
    long received;
    long expected;

    /// <summary>The result, until the game's thread picks it up.</summary>
    (int Status, byte[] Body, string? Error) result;

    internal Transfer(Func<CancellationToken, Task<HttpResponseMessage>> send, TimeSpan limit, long started)
    {
        this.send = send;
        Limit = limit;
        Started = started;
    }

    internal TimeSpan Limit { get; }
    internal long Started { get; }
    internal CancellationTokenSource Cancelling { get; } = new();
    internal Task? Work { get; set; }

    public bool IsDone { get; private set; }

    /// <summary>Why the request has failed; null if there is an answer.</summary>
    public string? Error { get; private set; }

    public int Status { get; private set; }
    public byte[] Body { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Body);

    public long Received => Volatile.Read(ref received);

    /// <summary>The received part of the answer, from 0 to 1; 0 as long as the total size is unknown.</summary>
    public float Progress
    {
        get
        {
            if (IsDone)
                return 1;
            return Volatile.Read(ref expected) is > 0 and var all ? Math.Min(1, (float)Received / all) : 0;
        }
    }

    /// <summary>Raised when the request has ended, between frames and on the game's thread.</summary>
    public event Action<Transfer>? Done;

    /// <summary>A header of the answer, ignoring case; null if it isn't there.</summary>
    public string? Header(string name) =>
        IsDone && answer is not null && (Find(answer.Headers, name) ?? Find(answer.Content.Headers, name)) is { } values
            ? string.Join(",", values)
            : null;

    static IEnumerable<string>? Find(HttpHeaders headers, string name) => headers.TryGetValues(name, out var values) ? values : null;

    public static implicit operator Wait(Transfer transfer) => Wait.For(transfer);

    internal async Task Run()
    {
        try
        {
            answer = await send(Cancelling.Token).ConfigureAwait(false);
            Volatile.Write(ref expected, answer.Content.Headers.ContentLength ?? 0);
            await using var from = await answer.Content.ReadAsStreamAsync(Cancelling.Token).ConfigureAwait(false);
            using var all = new MemoryStream();
            var part = new byte[32768];
            while (true)
            {
                var read = await from.ReadAsync(part, Cancelling.Token).ConfigureAwait(false);
                if (read == 0)
                    break;
                if (all.Length + read > MaxBytes)
                    throw new InvalidDataException("The answer is too large");
                all.Write(part, 0, read);
                Interlocked.Add(ref received, read);
            }
            result = ((int)answer.StatusCode, all.ToArray(), null);
        }
        // Whatever is wrong with the address, the connection or the answer, the caller has to be told
        catch (Exception e)
        {
            result = (0, [], e.Message);
        }
    }

    /// <param name="failure">Why the request was given up; null if it was answered.</param>
    internal void Finish(string? failure = null)
    {
        (Status, Body, Error) = failure is null ? result : (0, [], failure);
        IsDone = true;
        try
        {
            Done?.Invoke(this);
        }
        catch (Exception e)
        {
            Log.Error("The callback of a request failed", e);
        }
        // A request still under way ends by itself
        if (failure is null)
            answer?.Dispose();
    }
}
