using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// What anyone may download: tables, recordings, and the publisher's public information: whether the game is open, the news,
/// the terms, and where players meet.
/// </summary>
public sealed partial class Pages(Game game)
{
    /// <summary>The answer to the question whether the game is open: 0 open, 1 maintenance, 2 there is a new version.</summary>
    public Json Service { get; set; } = Json.Parse("""{"Code":0}""");

    /// <summary>Whether everybody is greeted with the news.</summary>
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
            (HttpRequest asked, string? lang) =>
                Results.Text(NoticeList($"{asked.Scheme}://{asked.Host}", lang ?? "").ToString(), "application/json")
        );
        app.MapGet("/{file}", Written);
    }

    IResult Table(string name) =>
        game.Tables.Shared.FirstOrDefault(one => Path.GetFileName(one.Path) == name).Path is { } path
            ? Results.File(path, "text/plain")
            : Results.NotFound();

    IResult Recording(int replay, string pass) =>
        pass == game.Replays.PassTo(replay) && game.Replays.Find(replay) is { } path ? Results.File(path) : Results.NotFound();

    /// <summary>Returns one of the hand-written pages.</summary>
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
        var notices = Notices(language)
            .Select(one => $"<h2>{WebUtility.HtmlEncode(one.Title)}</h2><p>{WebUtility.HtmlEncode(one.Text)}</p>");
        return $"<html><body>{string.Concat(notices)}</body></html>";
    }

    /// <summary>The news for clients that show items one by one. Events would have pictures, but there are none.</summary>
    Json NoticeList(string server, string language)
    {
        var list = Json.Parse("""{"Event":{"Count":0,"List":[]},"Notice":{"Count":0,"List":[]}}""");
        foreach (var (title, text) in Notices(language))
        {
            var notice = Json.NewObject();
            notice["Link"] = $"{server}/lobbylist?lang={language}";
            notice["URL"] = $"{title}\n{text}";
            list["Notice"]["List"].Add(notice);
        }
        list["Notice"]["Count"] = list["Notice"]["List"].Count;
        return list;
    }

    IEnumerable<(string Title, string Text)> Notices(string language)
    {
        var code = Array.Find(Languages.All, known => known.Tag == language)?.Code ?? language;
        for (var i = 1; game.Phrases.Text(code, $"notice_{i}_title") is { Length: > 0 } title; i++)
            yield return (title, game.Phrases.Text(code, $"notice_{i}_text"));
    }

    [GeneratedRegex(@"^((terms|agreement)_[a-z]{2}\.txt|community_[a-z]{2}\.html)$")]
    private static partial Regex Page();
}
