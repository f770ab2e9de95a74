using System.Net.Http.Headers;

namespace Foothold.Stage;

/// <summary>
/// The requests under way. Their answers are handed over between frames, on the game's thread and in the order of the
/// requests. Time-outs use the game's clock.
/// </summary>
public sealed class Transfers(World world) : IDisposable
{
    readonly HttpClient http = new(
        new SocketsHttpHandler { UseProxy = false, AutomaticDecompression = System.Net.DecompressionMethods.All }
    )
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };
    readonly Queue<Transfer> unsent = [];
    readonly List<Transfer> sent = [];

    /// <summary>Whether requests are sent one by one, as without a window: several at once could reach the server in any order.</summary>
    public bool OneByOne { get; set; }

    /// <summary>Set whenever an answer has arrived.</summary>
    public AutoResetEvent Changed { get; } = new(false);

    /// <summary>Requests that the server may still be working on, including those that were given up.</summary>
    public int Unanswered => sent.Count(transfer => !transfer.Work!.IsCompleted);
    public bool AllSent => unsent.Count == 0;

    public Transfer Get(string address, double seconds, params (string Name, string Value)[] headers) =>
        Begin(HttpMethod.Get, address, null, null, seconds, headers);

    public Transfer Post(string address, byte[] body, string contentType, double seconds, params (string Name, string Value)[] headers) =>
        Begin(HttpMethod.Post, address, body, contentType, seconds, headers);

    /// <summary>Blocks the game until the request is answered or times out.</summary>
    public void WaitFor(Transfer transfer)
    {
        if (transfer.IsDone)
            return;
        while (unsent.Count > 0)
            SendNext();
        if (!transfer.Work!.Wait(transfer.Limit))
            transfer.Cancelling.Cancel();
        transfer.Work.Wait();
        sent.Remove(transfer);
        transfer.Finish();
    }

    Transfer Begin(
        HttpMethod method,
        string address,
        byte[]? body,
        string? contentType,
        double seconds,
        (string Name, string Value)[] headers
    )
    {
        var transfer = new Transfer(
            cancelling =>
            {
                var request = new HttpRequestMessage(method, address);
                if (body is not null)
                {
                    request.Content = new ByteArrayContent(body);
                    request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(contentType!);
                }
                foreach (var (name, value) in headers)
                    request.Headers.TryAddWithoutValidation(name, value);
                return http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancelling);
            },
            TimeSpan.FromSeconds(seconds),
            world.Clock.Source.GetTimestamp()
        );
        unsent.Enqueue(transfer);
        return transfer;
    }

    public void SendNext()
    {
        var next = unsent.Dequeue();
        next.Work = Task.Run(next.Run);
        next.Work.ContinueWith(_ => Changed.Set(), TaskScheduler.Default);
        sent.Add(next);
    }

    internal void HandOver()
    {
        while (!OneByOne && unsent.Count > 0)
            SendNext();
        for (var i = 0; i < sent.Count; )
        {
            var transfer = sent[i];
            var isAnswered = transfer.Work!.IsCompleted;
            if (isAnswered)
                sent.RemoveAt(i);
            else
                i++;
            if (transfer.IsDone || !isAnswered && world.Clock.Source.GetElapsedTime(transfer.Started) < transfer.Limit)
                continue;
            if (!isAnswered)
                Cancel(transfer);
            transfer.Finish(isAnswered ? null : "The answer took too long");
            // The callbacks may have started other transfers
            i = Math.Min(i, sent.Count);
        }
    }

    void Cancel(Transfer transfer)
    {
        // In a run without a window, this would interrupt the server at a different moment in each run
        if (!OneByOne)
            transfer.Cancelling.Cancel();
    }

    public void Dispose()
    {
        foreach (var transfer in sent)
            transfer.Cancelling.Cancel();
        http.Dispose();
    }
}
