using System.Collections.Concurrent;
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

    /// <summary>The list of all files and their lengths, which tells the game whether any are missing or damaged.</summary>
    const string FileList = "files.tsv";

    /// <summary>The number of bytes in memory above which unused ones are collected.</summary>
    const long MaxMemory = 1_000_000_000;

    static readonly TimeSpan progressInterval = TimeSpan.FromSeconds(0.2);

    readonly TextWriter log = log ?? TextWriter.Null;

    /// <summary>Returns the names of the items that were made, such as "sprites/gold-mine", and of those that failed.</summary>
    public (IReadOnlyCollection<string> Made, IReadOnlyCollection<string> Failed) Make(IEnumerable<IMaker> makers)
    {
        var isFirst = !Directory.Exists(Path.Combine(folder, Records));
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
        var entries = batches
            .SelectMany(batch =>
                batch.Jobs.DistinctBy(job => job.Name).Select(job => (batch.Maker.Folder, Job: WithSize(batch.Maker, job)))
            )
            .ToArray();
        if (isFirst)
            log.WriteLine("Making the game's pictures and sounds, which is only necessary once");
        var progress = new Progress(log, [.. entries.Select(entry => entry.Job)]);
        ConcurrentQueue<(string Folder, Job Job)> crowded = [];
        Run(entries, JobQueue.MaxRunning);
        // Jobs that ran out of memory beside the others get all of it
        Run([.. crowded], 1);
        // After a failure nothing is removed: it may help to find the cause
        if (failed.IsEmpty)
        {
            foreach (var (maker, jobs) in batches)
                Finish(maker.Folder, [.. jobs.Select(job => records[$"{maker.Folder}/{job.Name}"])], [.. jobs.Select(job => job.Name)]);
            WriteFileList();
        }
        progress.Write(
            $"{made.Count} of {records.Count + failed.Count} pictures, sounds and texts made in {progress.Elapsed.TotalSeconds:0.0} s"
        );
        return (made, failed);

        void Run(IReadOnlyCollection<(string Folder, Job Job)> jobs, int maxRunning)
        {
            var running = JobQueue.Run(jobs, maxRunning, entry => Process(entry, isAlone: maxRunning == 1));
            while (!running.Wait(progressInterval))
            {
                progress.Show();
                // Left to itself, the runtime would let large arrays pile up to many gigabytes
                if (GC.GetTotalMemory(forceFullCollection: false) > MaxMemory)
                    GC.Collect();
            }
        }

        void Process((string Folder, Job Job) entry, bool isAlone)
        {
            var name = $"{entry.Folder}/{entry.Job.Name}";
            try
            {
                if (MakeIfChanged(entry.Folder, entry.Job, records))
                    made.Enqueue(name);
            }
            catch (Exception problem) when (!isAlone && IsOutOfMemory(problem))
            {
                crowded.Enqueue(entry);
                return;
            }
            catch (Exception problem)
            {
                failed.Enqueue(name);
                // A mistake in a content file includes its position; anything else is a bug of ours
                var words = problem is FormatException ? problem.Message : $"{name}: {problem}";
                lock (reported)
                    if (reported.Add(words))
                        progress.Write(words);
            }
            progress.Add(entry.Job);
        }
    }

    /// <summary>Marks a job as big if its results are kept as finished files: making those takes much memory, too.</summary>
    Job WithSize(IMaker maker, Job job) => prebuilt?.Includes(maker.Folder) == true ? job with { IsBig = true } : job;

    static bool IsOutOfMemory(Exception problem) =>
        problem is OutOfMemoryException || problem is AggregateException several && several.InnerExceptions.Any(IsOutOfMemory);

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

    void WriteFileList()
    {
        var lines =
            from file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories)
            let name = Path.GetRelativePath(folder, file.FullName).Replace('\\', '/')
            // Beside the folders there are only this list and whatever file managers leave there
            where name.Contains('/') && !name.StartsWith($"{Records}/", StringComparison.Ordinal)
            orderby name
            select $"{file.Length}\t{name}\n";
        Write(Path.Combine(folder, FileList), Encoding.UTF8.GetBytes(string.Concat(lines)));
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
