using System.Text;

namespace Foothold.Workshop.Making;

/// <summary>
/// Finished files kept among the sources, because making them would take minutes on a new machine. Each is stored with the key
/// of its sources, and only used while that is still the same.
/// </summary>
public sealed class PrebuiltFiles(string folder, params string[] subfolders)
{
    public bool Includes(string subfolder) => subfolders.Contains(subfolder);

    /// <summary>Copies an item's files to a folder. Returns null if there are none made from the same sources.</summary>
    internal Record? CopyTo(string subfolder, string job, string key, string target)
    {
        if (Read(subfolder, job) is not { } prebuilt || prebuilt.Key != key || !prebuilt.IsWhole(Path.Combine(folder, subfolder)))
            return null;
        foreach (var (name, _) in prebuilt.Files)
            Content.Write(Path.Combine(target, name), File.ReadAllBytes(Path.Combine(folder, subfolder, name)));
        return prebuilt with { Maker = Record.ThisMaker };
    }

    /// <summary>Replaces the stored files with those of a folder of finished content.</summary>
    public void Store(string finished)
    {
        foreach (var subfolder in subfolders)
        {
            var target = Path.Combine(folder, subfolder);
            if (Directory.Exists(target))
                Directory.Delete(target, recursive: true);
            foreach (var (job, record) in Content.Finished(finished, subfolder))
            {
                foreach (var (name, _) in record.Files)
                    Content.Write(Path.Combine(target, name), File.ReadAllBytes(Path.Combine(finished, subfolder, name)));
                Content.Write(RecordPath(subfolder, job), Encoding.UTF8.GetBytes((record with { Maker = "" }).Text()));
            }
        }
    }

    /// <summary>Files that have changed since they were stored, such as "paintings/landing".</summary>
    public IEnumerable<string> Outdated(string finished) =>
        from subfolder in subfolders
        from item in Content.Finished(finished, subfolder)
        where Read(subfolder, item.Job)?.Key != item.Record.Key
        select $"{subfolder}/{item.Job}";

    Record? Read(string subfolder, string job) => Record.Read(RecordPath(subfolder, job));

    string RecordPath(string subfolder, string job) => Path.Combine(folder, subfolder, job + ".key");
}
