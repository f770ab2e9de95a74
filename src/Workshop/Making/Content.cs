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
    /// <summary>The folder with a record of each item. It isn't part of the content.</summary>
    const string Records = ".made";

    readonly TextWriter log = log ?? TextWriter.Null;

    /// <summary>Returns the names of the items that were made, such as "sprites/gold-mine", and of those that failed.</summary>
    public (IReadOnlyCollection<string> Made, IReadOnlyCollection<string> Failed) Make(IEnumerable<IMaker> makers)
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(Path.Combine(folder, Records));
        using var lockFile = WaitForOtherRuns();
        var batches = makers.Select(maker => (Maker: maker, Jobs: maker.Jobs().ToArray())).ToArray();
        var records = new ConcurrentDictionary<string, Record>();
        ConcurrentQueue<string> made = [];
        ConcurrentQueue<string> failed = [];
        HashSet<string> reported = [];
        foreach (var (maker, jobs) in batches)
        foreach (var (name, _) in jobs.CountBy(job => job.Name).Where(duplicates => duplicates.Value > 1))
        {
            // One would overwrite the other
            failed.Enqueue($"{maker.Folder}/{name}");
            var places = string.Join(" and ", Sources.Mentions(name));
            log.WriteLine($"{(places.Length > 0 ? $"{places}: " : "")}two of the {maker.Folder} are called \"{name}\"");
        }
        var entries = batches.SelectMany(batch => batch.Jobs.DistinctBy(job => job.Name).Select(job => (batch.Maker.Folder, Job: job)));
        Parallel.ForEach(
            Partitioner.Create(entries, EnumerablePartitionerOptions.NoBuffering),
            entry =>
            {
                var name = $"{entry.Folder}/{entry.Job.Name}";
                try
                {
                    if (MakeIfChanged(entry.Folder, entry.Job, records))
                        made.Enqueue(name);
                }
                catch (Exception problem)
                {
                    failed.Enqueue(name);
                    // A mistake in a content file includes its position; anything else is a bug of ours
                    var words = problem is FormatException ? problem.Message : $"{name}: {problem}";
                    lock (log)
                        if (reported.Add(words))
                            log.WriteLine(words);
                }
            }
        );
        // After a failure nothing is removed: it may help to find the cause
        if (failed.IsEmpty)
            foreach (var (maker, jobs) in batches)
                Finish(maker.Folder, [.. jobs.Select(job => records[$"{maker.Folder}/{job.Name}"])], [.. jobs.Select(job => job.Name)]);
        log.WriteLine($"{made.Count} of {records.Count + failed.Count} made in {clock.Elapsed.TotalSeconds:0.0} s");
        return (made, failed);
    }

    /// <summary>The items that the last run finished in a subfolder, with their records.</summary>
    internal static IEnumerable<(string Job, Record Record)> Finished(string folder, string subfolder) =>
        from path in Directory.GetFiles(Path.Combine(folder, Records, subfolder)).Order(StringComparer.Ordinal)
        select (Path.GetFileName(path), Record.Read(path)!);

    /// <summary>Makes an item unless it is up to date. Returns whether it had to be made.</summary>
    bool MakeIfChanged(string subfolder, Job job, ConcurrentDictionary<string, Record> records)
    {
        var recordPath = Path.Combine(folder, Records, subfolder, job.Name);
        var target = Path.Combine(folder, subfolder);
        var old = Record.Read(recordPath) is { } latest && latest.IsWhole(target) ? latest : null;

        // An item made by this very build of the workshop, and from nothing but code, can't have changed
        var key = old?.Maker == Record.ThisMaker && job.IsPure ? old.Key : job.Key();
        var known = old?.Key == key ? old with { Maker = Record.ThisMaker } : prebuilt?.CopyTo(subfolder, job.Name, key, target);
        var record = known ?? Record.Of(key, Save(job.Make(), target));
        if (record != old)
            Write(recordPath, Encoding.UTF8.GetBytes(record.Text()));
        records[$"{subfolder}/{job.Name}"] = record;
        return known is null;
    }

    static Product Save(Product product, string target)
    {
        foreach (var (name, bytes) in product.Files)
            Write(Path.Combine(target, name), bytes);
        return product;
    }

    /// <summary>Writes the lists shared by all items of a maker, and removes files that belong to none of them.</summary>
    void Finish(string subfolder, Record[] records, HashSet<string> jobs)
    {
        var target = Path.Combine(folder, subfolder);
        var lists = records.SelectMany(record => record.Lines).GroupBy(line => line.List).ToArray();
        foreach (var list in lists)
        {
            var path = Path.Combine(target, list.Key);
            var text = string.Concat(list.Select(line => line.Line + "\n").Order(StringComparer.Ordinal));
            if (!File.Exists(path) || File.ReadAllText(path) != text)
                Write(path, Encoding.UTF8.GetBytes(text));
        }
        DeleteAllBut(target, [.. records.SelectMany(record => record.Files).Select(file => file.Name), .. lists.Select(list => list.Key)]);
        DeleteAllBut(Path.Combine(folder, Records, subfolder), jobs);
    }

    static void DeleteAllBut(string target, HashSet<string> names)
    {
        if (!Directory.Exists(target))
            return;
        foreach (var path in Directory.EnumerateFiles(target, "*", SearchOption.AllDirectories))
            if (!names.Contains(Path.GetRelativePath(target, path).Replace('\\', '/')))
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
    FileStream WaitForOtherRuns()
    {
        for (var reported = false; ; reported = true)
        {
            try
            {
                return new(Path.Combine(folder, Records, "turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (Directory.Exists(folder))
            {
                if (!reported)
                    log.WriteLine($"Another run is filling {folder}; waiting for it");
                Thread.Sleep(100);
            }
        }
    }
}
