using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// What anybody may fetch: tables, recordings, and what the publisher says to everybody: whether the game is open, the news, the
/// terms, where players meet.
/// </summary>
public sealed partial class Pages(Game game)
{
    /// <summary>The answer to the question whether the game is open: 0 open, 1 maintenance, 2 there is a new version.</summary>
    public Json Service { get; set; } = Json.Parse("""{"Code":0}""");

    /// <summary>Greets everybody with the news.</summary>
    public bool HasNews { get; set; }

    public void Open(WebApplication app)
    {
        app.MapGet("/tables/{name}", Table);
        app.MapGet("/replays/{replay:int}/{pass}", Recording);
        app.MapGet("/API/GetServiceinfo.aspx", () => Results.Text(Service.ToString(), "application/json"));
        app.MapGet(
            "/api/baseinfo",
            () => Results.Text(HasNews ? """{"data":{"lobby":true}}""" : """{"data":{"lobby":false}}""", "application/json")
        );
        app.MapGet("/lobbylist", (string? lang) => Results.Text(News(lang ?? ""), "text/html", Encoding.UTF8));
        app.MapGet(
            "/API/GetNoticeList.aspx",
            () => Results.Text("""{"Event":{"Count":0,"List":[]},"Notice":{"Count":0,"List":[]}}""", "application/json")
        );
        app.MapGet("/{file}", Written);
    }

    IResult Table(string name) =>
        game.Tables.Shared.FirstOrDefault(one => Path.GetFileName(one.Path) == name).Path is { } path
            ? Results.File(path, "text/plain")
            : Results.NotFound();

    IResult Recording(int replay, string pass) =>
        pass == game.Replays.PassTo(replay) && game.Replays.Find(replay) is { } path ? Results.File(path) : Results.NotFound();

    /// <summary>What somebody has written once for all.</summary>
    IResult Written(string file)
    {
        if (!Page().IsMatch(file))
            return Results.NotFound();
        var place = Path.GetFullPath(Path.Combine(game.Tables.Shelf.Folder, "..", "pages", file));
        if (!File.Exists(place))
            return Results.NotFound();
        return Results.File(
            place,
            file.EndsWith("html", StringComparison.Ordinal) ? "text/html; charset=utf-8" : "text/plain; charset=utf-8"
        );
    }

    string News(string language)
    {
        var code = language switch
        {
            "ko" => "kr",
            "ja" => "jp",
            _ => language,
        };
        var page = new StringBuilder("<html><body>");
        for (var i = 1; Say($"notice_{i}_title").Length > 0; i++)
            page.Append($"<h2>{Say($"notice_{i}_title")}</h2><p>{Say($"notice_{i}_text")}</p>");
        return page.Append("</body></html>").ToString();

        string Say(string key) => WebUtility.HtmlEncode(game.Phrases.Say(code, key));
    }

    [GeneratedRegex(@"^((terms|agreement)_[a-z]{2}\.txt|community_[a-z]{2}\.html)$")]
    private static partial Regex Page();
}
