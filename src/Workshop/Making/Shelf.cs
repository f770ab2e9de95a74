using System.Text;

namespace Foothold.Workshop.Making;

/// <summary>
/// Finished pieces that lie among the sources, because making them takes a new machine minutes. Each has the key of what it was
/// made from, and is taken only while that is still the same.
/// </summary>
public sealed class Shelf(string folder, params string[] rooms)
{
    /// <summary>Puts the piece into its place; null if there is none that was made from the same.</summary>
    internal Record? Take(string room, string work, string key, string place)
    {
        if (Read(room, work) is not { } kept || kept.Key != key || !kept.IsWhole(Path.Combine(folder, room)))
            return null;
        foreach (var (name, _) in kept.Files)
            Content.Write(Path.Combine(place, name), File.ReadAllBytes(Path.Combine(folder, room, name)));
        return kept with { Maker = Record.ThisMaker };
    }

    /// <summary>Takes over all that is finished in its rooms.</summary>
    public void Keep(string finished)
    {
        foreach (var room in rooms)
        {
            var place = Path.Combine(folder, room);
            if (Directory.Exists(place))
                Directory.Delete(place, recursive: true);
            foreach (var (work, record) in Content.Finished(finished, room))
            {
                foreach (var (name, _) in record.Files)
                    Content.Write(Path.Combine(place, name), File.ReadAllBytes(Path.Combine(finished, room, name)));
                Content.Write(Note(room, work), Encoding.UTF8.GetBytes((record with { Maker = "" }).Text()));
            }
        }
    }

    /// <summary>What has changed since it was kept, such as "paintings/landing".</summary>
    public IEnumerable<string> Outdated(string finished) =>
        from room in rooms
        from one in Content.Finished(finished, room)
        where Read(room, one.Work)?.Key != one.Record.Key
        select $"{room}/{one.Work}";

    Record? Read(string room, string work) => Record.Read(Note(room, work));

    string Note(string room, string work) => Path.Combine(folder, room, work + ".key");
}
