using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;
using System.Text;
using Foothold.Rules;

namespace Foothold.Tests;

/// <summary>A player who sends the server the same requests as the game.</summary>
sealed class TestPlayer(Uri server, string device)
{
    const int Threads = 64;
    static readonly HttpClient http = Connect();
    static long ticks = DateTime.UtcNow.Ticks;

    /// <summary>The server's address. A restarted server has another port.</summary>
    public Uri Address { get; set; } = server;
    public Json User { get; private set; } = Json.NewObject();
    public Json Tree { get; private set; } = Json.NewObject();
    public int Account => User.Account;

    public void Login(string nation, string nick)
    {
        var answer = Ask(
            "/User/Login",
            ("platform_type", "AN"),
            ("platform_user_id", device),
            ("game_nation", nation),
            ("nick", nick),
            ("language", "en")
        );
        if (answer["data"].ResultCode != 0)
            throw new InvalidOperationException($"The server refuses {nick}: {answer}");
        Tree = answer["data"];
        User = Tree.User;
    }

    /// <summary>All connections of these tests go straight to their server. Many systems' proxies are meant even for this machine.</summary>
    [ModuleInitializer]
    internal static void AvoidProxy() => HttpClient.DefaultProxy = new WebProxy();

    /// <summary>
    /// Players wait on threads of the same pool that the server uses for answers, and a busy machine adds new ones too slowly:
    /// without enough for both from the start, all of them would wait for ever.
    /// </summary>
    static HttpClient Connect()
    {
        ThreadPool.SetMinThreads(Threads, Threads);
        return new() { Timeout = TimeSpan.FromMinutes(5) };
    }

    public Json Building(int spec_bld_id) => Tree.Buildings.First(building => building.BuildingType == spec_bld_id);

    public Json Ask(string path, params (string Key, object Value)[] fields) => Json.Parse(Send(path, Body(fields)));

    /// <summary>Sends a request and returns its result code. User is updated, as in the game.</summary>
    public int Do(string path, params (string Key, object Value)[] fields)
    {
        var answer = Ask(path, fields);
        if (answer["code"].Int != 1)
            return answer["code"].Int;
        if (answer["data"].Has("user"))
            User = answer["data"].User;
        Last = answer["data"];
        return answer["data"].ResultCode;
    }

    /// <summary>The data in the last answer to Do.</summary>
    public Json Last { get; private set; } = Json.NewObject();

    public string Body(params (string Key, object Value)[] fields)
    {
        var all = fields.Select(field => (field.Key, Convert.ToString(field.Value, CultureInfo.InvariantCulture)!)).ToList();
        all.Add(("cl_version", "200517001"));
        if (Account > 0)
            all.AddRange([("account_idx", $"{Account}"), ("sess_id", User.SessionId)]);
        all.Add(("_t", Interlocked.Increment(ref ticks).ToString(CultureInfo.InvariantCulture)));
        return string.Join(
            '&',
            all.DistinctBy(field => field.Item1).Select(field => $"{Uri.EscapeDataString(field.Item1)}={Uri.EscapeDataString(field.Item2)}")
        );
    }

    /// <summary>Sends a request with a file, in the same form as the game, and returns its result code.</summary>
    public int Upload(string path, byte[] file, params (string Key, object Value)[] fields)
    {
        const string Boundary = "----foothold";
        using var body = new MemoryStream();
        foreach (var field in Body(fields).Split('&').Select(field => field.Split('=')))
            body.Write(
                Encoding.UTF8.GetBytes(
                    $"--{Boundary}\r\nContent-Disposition: form-data; name=\"{field[0]}\"\r\n\r\n{Uri.UnescapeDataString(field[1])}\r\n"
                )
            );
        body.Write(
            Encoding.UTF8.GetBytes(
                $"--{Boundary}\r\nContent-Disposition: form-data; name=\"__upload_file__\"; filename=\"/tmp/../x\"\r\nContent-Type: application/octet-stream\r\n\r\n"
            )
        );
        body.Write([.. file, .. Encoding.UTF8.GetBytes($"\r\n--{Boundary}--\r\n")]);
        var content = new ByteArrayContent(body.ToArray());
        content.Headers.Add("Content-Type", $"multipart/form-data; boundary={Boundary}");
        return Json.Parse(Send(path, content, TestServer.Link.SignRequest(body.ToArray())))["data"].ResultCode;
    }

    public string Send(string path, string body, string? signature = null) =>
        Send(
            path,
            new StringContent(body, Encoding.UTF8, "application/x-www-form-urlencoded"),
            signature ?? TestServer.Link.SignRequest(Encoding.UTF8.GetBytes(body))
        );

    string Send(string path, HttpContent content, string signature)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, Address.AbsoluteUri.TrimEnd('/') + path) { Content = content };
        request.Headers.Add("talvoh", signature);
        using var answer = http.Send(request);
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        var text = reader.ReadToEnd();
        if (answer.Headers.GetValues("talvoh").Single() != TestServer.Link.SignAnswer(text))
            throw new InvalidDataException("The answer isn't signed as it should be.");
        return text;
    }
}
