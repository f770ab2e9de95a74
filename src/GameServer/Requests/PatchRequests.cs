using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The tables the game should have, and where to download them.</summary>
public sealed class PatchRequests(Game game, Faults faults) : IRequests
{
    public void AddTo(RequestBook book) => book.AddOpen("/PatchInfo", List);

    Answer List(Fields fields)
    {
        var newest = game
            .Tables.Shared.Where(file => file.Name != faults.ForgottenTable)
            .GroupBy(file => file.Name)
            .Select(versions => versions.MaxBy(file => file.Version));
        return new Answer().With("patchInfo", Json.NewArray(newest.Select(Entry)));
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
