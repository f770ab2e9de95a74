using System.Text;

namespace Foothold.Workshop.Making;

/// <summary>
/// Finished files kept among the sources, because making them would take minutes on a new machine. Each is stored with the key
/// of its sources, and only used while that is still the same.
/// </summary>
public sealed class PrebuiltFiles(string folder, params string[] rooms)
{
    /// <summary>Copies the files into place; null if there are none made from the same sources.</summary>
    internal Record? Take(string room, string work, string key, string place)
    {
        if (Read(room, work) is not { } kept || kept.Key != key || !kept.IsWhole(Path.Combine(folder, room)))
            return null;
        foreach (var (name, _) in kept.Files)
            Content.Write(Path.Combine(place, name), File.ReadAllBytes(Path.Combine(folder, room, name)));
        return kept with { Maker = Record.ThisMaker };
    }

    /// <summary>Stores everything that is finished in its folders.</summary>
    public void Store(string finished)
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

    /// <summary>Files that have changed since they were stored, such as "paintings/landing".</summary>
    public IEnumerable<string> Outdated(string finished) =>
        from room in rooms
        from one in Content.Finished(finished, room)
        where Read(room, one.Work)?.Key != one.Record.Key
        select $"{room}/{one.Work}";

    Record? Read(string room, string work) => Record.Read(Note(room, work));

    string Note(string room, string work) => Path.Combine(folder, room, work + ".key");
}
