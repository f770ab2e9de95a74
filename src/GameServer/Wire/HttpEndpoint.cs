using System.Buffers;
using System.Text;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Reads the game's requests, checks their signatures, and sends back signed answers. For tests, the connection can be made as
/// bad as connections get.
/// </summary>
sealed class HttpEndpoint(Game game, RequestHandler handler, Faults faults)
{
    const string Signature = "talvoh";

    /// <summary>The maximum size of a request in bytes. The longest ones contain the recording of a battle.</summary>
    const int MaxBytes = 8_000_000;

    /// <summary>
    /// The maximum size of a request that is remembered as its whole text. Longer ones, mostly recordings, are identified by
    /// their signature.
    /// </summary>
    const int MaxShortBytes = 50_000;

    /// <summary>How much of a request is read at a time.</summary>
    const int PartBytes = 16384;

    /// <summary>How many long requests are read at the same time. More would fill the memory.</summary>
    const int MaxLongRequests = 8;

    /// <summary>How long a request may take to arrive. After that, the game no longer waits for an answer.</summary>
    static readonly TimeSpan maxTime = TimeSpan.FromSeconds(15);

    readonly SemaphoreSlim longRequests = new(MaxLongRequests);
    readonly Turns turns = new();

    public async Task Serve(HttpContext context)
    {
        var path = "/" + string.Join('/', context.Request.Path.Value!.Split('/', StringSplitOptions.RemoveEmptyEntries));
        if (await Receive(context, path) is not { } answer)
            return;
        // Decided now: by the time the answer is sent, the next request to this path may have arrived
        var isLost = faults.TakeLoss(path);
        await Task.Delay(faults.DelayOf(path), game.Clock.Source, context.RequestAborted);
        if (isLost)
        {
            context.Abort();
            return;
        }
        await Send(context, faults.Rewritten(path, answer), faults.TakeCorruption(path));
    }

    /// <summary>The answer; null if the request was too long, took too long to arrive, or got lost.</summary>
    async Task<string?> Receive(HttpContext context, string path)
    {
        using var late = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted);
        late.CancelAfter(maxTime);
        var isLong = context.Request.ContentLength is not <= MaxShortBytes;
        try
        {
            if (isLong)
                await longRequests.WaitAsync(late.Token);
        }
        catch (OperationCanceledException)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return null;
        }
        try
        {
            if (await Read(context.Request, late.Token) is not { } body)
            {
                context.Response.StatusCode = StatusCodes.Status413PayloadTooLarge;
                return null;
            }
            faults.Announce(path);
            if (!faults.TakeDrop(path))
                return await Answer(context.Request, path, body);
            context.Abort();
        }
        catch (OperationCanceledException)
        {
            context.Abort();
        }
        finally
        {
            if (isLong)
                longRequests.Release();
        }
        return null;
    }

    static async Task<byte[]?> Read(HttpRequest request, CancellationToken late)
    {
        // The buffer grows with the data received, because the announced length may be wrong
        using var all = new MemoryStream();
        var part = ArrayPool<byte>.Shared.Rent(PartBytes);
        try
        {
            int read;
            while ((read = await request.Body.ReadAsync(part, late)) > 0)
            {
                all.Write(part, 0, read);
                if (all.Length > MaxBytes)
                    return null;
            }
            return all.ToArray();
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(part);
        }
    }

    async Task<string> Answer(HttpRequest request, string path, byte[] body)
    {
        var signature = game.Link.SignRequest(body);
        if (request.Headers[Signature] != signature)
            return Refuse(ResponseCode.ERR_POST_HASH);
        if (await Fields.Read(request, body) is not { } fields)
            return Refuse(ResultCode.ERR_PARAMS);
        var text = body.Length > MaxShortBytes ? signature : Encoding.UTF8.GetString(body);
        return await turns.Take(handler.SenderOf(path, fields), () => handler.Serve(path, text, fields));
    }

    string Refuse(Answer why) => why.Envelope(game.Clock.Now);

    async Task Send(HttpContext context, string answer, Corruption? corruption)
    {
        var response = context.Response;
        if (corruption == Corruption.Torn)
            answer = answer.Replace("\"debugMsg\":\"", "\"debugMsg\":\"\\ud800", StringComparison.Ordinal);
        response.Headers[Signature] = game.Link.SignAnswer(answer);
        response.ContentType = "application/json; charset=utf-8";
        if (corruption == Corruption.Garbled)
            answer = answer[..^1] + "?";
        if (corruption == Corruption.Compressed)
            response.Headers.ContentEncoding = "gzip";
        var bytes = Encoding.UTF8.GetBytes(answer);
        if (corruption != Corruption.Endless)
            response.ContentLength = bytes.Length;
        do await response.Body.WriteAsync(bytes);
        while (corruption == Corruption.Endless && !context.RequestAborted.IsCancellationRequested);
    }
}
