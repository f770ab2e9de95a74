using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Recordings, one file each, named after its number and the attacker's account. Old ones are deleted: nobody asks for them any
/// more.
/// </summary>
public sealed class ReplayShelf(string folder, Action<string, Exception?> report)
{
    static readonly TimeSpan kept = TimeSpan.FromDays(31);

    /// <summary>
    /// The maximum size of all recordings in bytes. No player fights that much in a month, but a program might.
    /// </summary>
    const long MaxBytes = 1_000_000_000;

    /// <summary>
    /// How many recordings are added before old ones are searched for again. Everybody waits meanwhile, so that isn't done for each.
    /// </summary>
    const int CleaningInterval = 50;

    const string Unfinished = ".new";

    /// <summary>The number of the latest recording; 0 until the folder has been read.</summary>
    int last;

    readonly ConcurrentDictionary<int, Task> packing = [];

    /// <summary>
    /// The secret behind the recordings' passes. It changes with each start of the server, because the game asks for an address
    /// every time.
    /// </summary>
    readonly string secret = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    /// <summary>The pass that a player needs to watch a recording, because its number could be guessed.</summary>
    public string PassTo(int replay) => Cipher.Sha1($"{secret} {replay}");

    /// <summary>
    /// Returns the path of a recording, or null if it doesn't exist or was never finished. Waits if it is still being
    /// compressed.
    /// </summary>
    public string? Find(int replay)
    {
        if (packing.TryGetValue(replay, out var end))
            end.Wait();
        return Directory
            .CreateDirectory(folder)
            .EnumerateFiles($"{replay}*")
            .FirstOrDefault(file => NumberOf(file) == replay && file.Length > 0 && file.Extension != Unfinished)
            ?.FullName;
    }

    /// <returns>The replay's number.</returns>
    public int Add(int attacker, byte[] recording)
    {
        var (replay, path) = Reserve(attacker);
        Write(path, recording);
        return replay;
    }

    /// <summary>Adds a recording that is compressed in the background, because that takes a while.</summary>
    public int Add(int attacker, Func<byte[]> pack)
    {
        var (replay, path) = Reserve(attacker);
        packing[replay] = Task.Run(() =>
        {
            try
            {
                Write(path, pack());
            }
            catch (Exception e)
            {
                report("A recording could not be kept", e);
            }
        });
        return replay;
    }

    public void Finish() => Task.WaitAll([.. packing.Values]);

    /// <summary>
    /// Reserves a number for a new recording. Numbers are never reused, not even when all recordings have been deleted:
    /// otherwise a report would show somebody else's battle.
    /// </summary>
    (int Replay, string Path) Reserve(int attacker)
    {
        Directory.CreateDirectory(folder);
        if (last % CleaningInterval == 0)
            CleanUp();
        last++;
        var path = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{last}-{attacker}"));
        File.Create(path).Dispose();
        return (last, path);
    }

    void CleanUp()
    {
        var files = new DirectoryInfo(folder)
            .EnumerateFiles()
            // One that has just been finished exists under another name
            .Where(file => file.Exists)
            .OrderBy(file => file.LastWriteTimeUtc)
            .ToArray();
        last = files.Select(NumberOf).Append(last).Max();
        foreach (var file in Surplus(files))
            file.Delete();
    }

    /// <summary>
    /// Returns the recordings to delete: old ones, and if there are too many, those of the attacker who has most, the oldest first.
    /// Nobody can push out everybody else's.
    /// </summary>
    /// <param name="files">The oldest first.</param>
    static IEnumerable<FileInfo> Surplus(FileInfo[] files)
    {
        var old = files.TakeWhile(file => DateTime.UtcNow - file.LastWriteTimeUtc > kept).ToArray();
        foreach (var file in old)
            yield return file;
        var attackers = files[old.Length..].GroupBy(AttackerOf).Select(own => new Queue<FileInfo>(own)).ToArray();
        while (attackers.Sum(SizeOf) > MaxBytes)
            yield return attackers.MaxBy(SizeOf)!.Dequeue();

        static long SizeOf(Queue<FileInfo> own) => own.Sum(file => file.Length);
    }

    /// <summary>The attacker's account. Recordings from older versions don't have it in their names.</summary>
    static string AttackerOf(FileInfo file) => file.Name.Split('-') is [_, var account, ..] ? account : "";

    static int NumberOf(FileInfo file) =>
        int.TryParse(file.Name.Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static void Write(string path, byte[] recording)
    {
        File.WriteAllBytes(path + Unfinished, recording);
        File.Move(path + Unfinished, path, overwrite: true);
    }
}
