using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Which tables the game should have, and where they are.</summary>
public sealed class PatchRequests
{
    readonly Game game;

    public PatchRequests(Game game, RequestBook book, Faults faults)
    {
        this.game = game;
        book.Open(
            "/PatchInfo",
            _ =>
                new Answer().With(
                    "patchInfo",
                    Json.NewArray(
                        game.Tables.Shelf.Files.Where(file => file.Name != TableShelf.ServerBook && file.Name != faults.ForgottenTable)
                            .GroupBy(file => file.Name)
                            .Select(versions => versions.MaxBy(file => file.Version))
                            .Select(Entry)
                    )
                )
        );
    }

    Json Entry((string Name, int Version, string Path) file)
    {
        var entry = Json.NewObject();
        entry["cate"] = file.Name;
        entry["version"] = file.Version;
        entry["tag"] = "A";
        entry["comnt"] = "";
        entry["url"] = new Uri(game.Address, $"/tables/{Path.GetFileName(file.Path)}").AbsoluteUri;
        entry["file_size"] = new FileInfo(file.Path).Length;
        return entry;
    }
}
