using System.Text;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Takes what the game sends off the wire, checks its signature, and sends the signed answer. Whoever tests the game makes this line as
/// bad as lines can be.
/// </summary>
sealed class RequestLine(Game game, Door door, Faults faults)
{
    const string Signature = "talvoh";

    /// <summary>Bytes of a request. The longest ones bring the recording of a battle.</summary>
    const int Largest = 8_000_000;

    /// <summary>What is longer is known by its signature: that names it as well as its whole text.</summary>
    const int LongestText = 50_000;

    public async Task Serve(HttpContext context)
    {
        var path = "/" + string.Join('/', context.Request.Path.Value!.Split('/', StringSplitOptions.RemoveEmptyEntries));
        if (await Read(context.Request) is not { } body)
        {
            context.Response.StatusCode = StatusCodes.Status413PayloadTooLarge;
            return;
        }
        if (faults.TakeDrop(path))
        {
            context.Abort();
            return;
        }
        var answer = await Answer(context.Request, path, body);
        await Task.Delay(faults.DelayOf(path), game.Clock.Source, context.RequestAborted);
        if (faults.TakeLoss(path))
        {
            context.Abort();
            return;
        }
        await Send(context, faults.Rewritten(path, answer), faults.TakeLie(path));
    }

    static async Task<byte[]?> Read(HttpRequest request)
    {
        // It grows with what has come: what only is to come may never do so
        using var all = new MemoryStream();
        var part = new byte[16384];
        int read;
        while ((read = await request.Body.ReadAsync(part)) > 0)
        {
            all.Write(part, 0, read);
            if (all.Length > Largest)
                return null;
        }
        return all.ToArray();
    }

    async Task<string> Answer(HttpRequest request, string path, byte[] body)
    {
        var signature = game.Link.SignRequest(body);
        if (request.Headers[Signature] != signature)
            return Refuse(ResponseCode.ERR_POST_HASH);
        if (await Fields.Read(request, body) is not { } fields)
            return Refuse(ResultCode.ERR_PARAMS);
        return door.Serve(path, body.Length > LongestText ? signature : Encoding.UTF8.GetString(body), fields);
    }

    string Refuse(Answer why) => why.Envelope(game.Clock.Now);

    async Task Send(HttpContext context, string answer, Lie? lie)
    {
        var response = context.Response;
        if (lie == Lie.Torn)
            answer = answer.Replace("\"debugMsg\":\"", "\"debugMsg\":\"\\ud800", StringComparison.Ordinal);
        response.Headers[Signature] = game.Link.SignAnswer(answer);
        response.ContentType = "application/json; charset=utf-8";
        if (lie == Lie.Garbled)
            answer = answer[..^1] + "?";
        if (lie == Lie.Compressed)
            response.Headers.ContentEncoding = "gzip";
        var bytes = Encoding.UTF8.GetBytes(answer);
        if (lie != Lie.Endless)
            response.ContentLength = bytes.Length;
        do await response.Body.WriteAsync(bytes);
        while (lie == Lie.Endless && !context.RequestAborted.IsCancellationRequested);
    }
}
