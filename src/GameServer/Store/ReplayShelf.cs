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
    /// The maximum size of one attacker's recordings. Without this limit, they could push out everybody else's.
    /// </summary>
    const long MaxBytesEach = MaxBytes / 20;

    const string Unfinished = ".new";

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
        var last = 0;
        var bytes = 0L;
        var bytesOf = new Dictionary<string, long>();
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles().OrderByDescending(file => file.LastWriteTimeUtc))
        {
            // One that has just been finished exists under another name
            if (!file.Exists)
                continue;
            last = Math.Max(last, NumberOf(file));
            bytes += file.Length;
            var by = file.Name.Split('-').ElementAtOrDefault(1) ?? "";
            bytesOf[by] = bytesOf.GetValueOrDefault(by) + file.Length;
            var isTooMuch = bytes > MaxBytes || by.Length > 0 && bytesOf[by] > MaxBytesEach;
            if (isTooMuch || DateTime.UtcNow - file.LastWriteTimeUtc > kept)
                file.Delete();
        }
        var path = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{last + 1}-{attacker}"));
        File.Create(path).Dispose();
        return (last + 1, path);
    }

    /// <summary>Recordings from older versions have no attacker in their names.</summary>
    static int NumberOf(FileInfo file) =>
        int.TryParse(file.Name.Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static void Write(string path, byte[] recording)
    {
        File.WriteAllBytes(path + Unfinished, recording);
        File.Move(path + Unfinished, path, overwrite: true);
    }
}
