using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;

namespace Foothold.Workshop.Making;

/// <summary>
/// The folder of finished content. Only missing or outdated files are made, and obsolete ones are removed. A run may be
/// stopped at any time: files are written completely or not at all, and the next run continues from there.
/// </summary>
public sealed class Content(string folder, TextWriter? log = null, PrebuiltFiles? prebuilt = null)
{
    /// <summary>What was made from which sources; this isn't part of the content.</summary>
    const string Records = ".made";

    readonly TextWriter log = log ?? TextWriter.Null;

    /// <summary>Returns the names of the items that were made, such as "sprites/gold-mine", and of those that failed.</summary>
    public (IReadOnlyCollection<string> Made, IReadOnlyCollection<string> Failed) Make(IEnumerable<IMaker> makers)
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(Path.Combine(folder, Records));
        using var turn = WaitForTurn();
        var rooms = makers.Select(maker => (Maker: maker, Works: maker.Works().ToArray())).ToArray();
        var records = new ConcurrentDictionary<string, Record>();
        ConcurrentQueue<string> made = [];
        ConcurrentQueue<string> failed = [];
        HashSet<string> told = [];
        foreach (var (maker, works) in rooms)
        foreach (var (name, _) in works.CountBy(work => work.Name).Where(twins => twins.Value > 1))
        {
            // One would overwrite the other
            failed.Enqueue($"{maker.Folder}/{name}");
            var places = string.Join(" and ", Sources.Mentions(name));
            log.WriteLine($"{(places.Length > 0 ? $"{places}: " : "")}two of the {maker.Folder} are called \"{name}\"");
        }
        var orders = rooms.SelectMany(room => room.Works.DistinctBy(work => work.Name).Select(work => (room.Maker.Folder, Work: work)));
        Parallel.ForEach(
            Partitioner.Create(orders, EnumerablePartitionerOptions.NoBuffering),
            order =>
            {
                var name = $"{order.Folder}/{order.Work.Name}";
                try
                {
                    if (MakeIfChanged(order.Folder, order.Work, records))
                        made.Enqueue(name);
                }
                catch (Exception problem)
                {
                    failed.Enqueue(name);
                    // A mistake in a content file includes its position; anything else is a bug of ours
                    var words = problem is FormatException ? problem.Message : $"{name}: {problem}";
                    lock (log)
                        if (told.Add(words))
                            log.WriteLine(words);
                }
            }
        );
        // After a failure nothing is removed: it may help to find the cause
        if (failed.IsEmpty)
            foreach (var (maker, works) in rooms)
                Finish(
                    maker.Folder,
                    [.. works.Select(work => records[$"{maker.Folder}/{work.Name}"])],
                    [.. works.Select(work => work.Name)]
                );
        log.WriteLine($"{made.Count} of {records.Count + failed.Count} made in {clock.Elapsed.TotalSeconds:0.0} s");
        return (made, failed);
    }

    /// <summary>What the last run left for one of the makers.</summary>
    internal static IEnumerable<(string Work, Record Record)> Finished(string folder, string room) =>
        from path in Directory.GetFiles(Path.Combine(folder, Records, room)).Order(StringComparer.Ordinal)
        select (Path.GetFileName(path), Record.Read(path)!);

    /// <summary>True if it had to be made.</summary>
    bool MakeIfChanged(string room, Work work, ConcurrentDictionary<string, Record> records)
    {
        var note = Path.Combine(folder, Records, room, work.Name);
        var place = Path.Combine(folder, room);
        var old = Record.Read(note) is { } left && left.IsWhole(place) ? left : null;

        // An item made by this very build of the workshop, and from nothing but code, can't have changed
        var key = old?.Maker == Record.ThisMaker && work.IsPure ? old.Key : work.Key();
        var known = old?.Key == key ? old with { Maker = Record.ThisMaker } : prebuilt?.Take(room, work.Name, key, place);
        var record = known ?? Record.Of(key, Save(work.Make(), place));
        if (record != old)
            Write(note, Encoding.UTF8.GetBytes(record.Text()));
        records[$"{room}/{work.Name}"] = record;
        return known is null;
    }

    static Product Save(Product product, string place)
    {
        foreach (var (name, bytes) in product.Files)
            Write(Path.Combine(place, name), bytes);
        return product;
    }

    /// <summary>Writes the lists shared by all items of a maker, and removes files that belong to none of them.</summary>
    void Finish(string room, Record[] records, HashSet<string> works)
    {
        var place = Path.Combine(folder, room);
        var lists = records.SelectMany(record => record.Lines).GroupBy(line => line.List).ToArray();
        foreach (var list in lists)
        {
            var path = Path.Combine(place, list.Key);
            var text = string.Concat(list.Select(line => line.Line + "\n").Order(StringComparer.Ordinal));
            if (!File.Exists(path) || File.ReadAllText(path) != text)
                Write(path, Encoding.UTF8.GetBytes(text));
        }
        DeleteAllBut(place, [.. records.SelectMany(record => record.Files).Select(file => file.Name), .. lists.Select(list => list.Key)]);
        DeleteAllBut(Path.Combine(folder, Records, room), works);
    }

    static void DeleteAllBut(string place, HashSet<string> names)
    {
        if (!Directory.Exists(place))
            return;
        foreach (var path in Directory.EnumerateFiles(place, "*", SearchOption.AllDirectories))
            if (!names.Contains(Path.GetRelativePath(place, path).Replace('\\', '/')))
                File.Delete(path);
    }

    internal static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var part = path + ".part";
        File.WriteAllBytes(part, bytes);
        File.Move(part, path, overwrite: true);
    }

    /// <summary>
    /// Two runs into the same folder would overwrite each other's work, so the second waits; by then most of its work is done.
    /// </summary>
    FileStream WaitForTurn()
    {
        for (var told = false; ; told = true)
        {
            try
            {
                return new(Path.Combine(folder, Records, "turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (Directory.Exists(folder))
            {
                if (!told)
                    log.WriteLine($"Another run is filling {folder}; waiting for it");
                Thread.Sleep(100);
            }
        }
    }
}
