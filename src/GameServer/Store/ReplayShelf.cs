using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Recordings, one file each. Old ones are deleted: nobody asks for them any more.</summary>
public sealed class ReplayShelf(string folder, Action<string, Exception?> report)
{
    static readonly TimeSpan kept = TimeSpan.FromDays(31);

    /// <summary>The maximum size of all of them in bytes. Nobody fights that much in a month, but a program might.</summary>
    const long Room = 1_000_000_000;

    readonly ConcurrentDictionary<int, Task> packing = [];

    /// <summary>A different one for each start of the server: the game asks for an address every time.</summary>
    readonly string secret = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    /// <summary>Numbers can be guessed. Those allowed to watch a recording get this as well.</summary>
    public string PassTo(int replay) => Cipher.Sha1($"{secret} {replay}");

    /// <summary>Waits for a recording that is still being compressed. An empty file was never finished.</summary>
    public string? Find(int replay)
    {
        if (packing.TryGetValue(replay, out var end))
            end.Wait();
        return new FileInfo(PathOf(replay)) is { Exists: true, Length: > 0 } ? PathOf(replay) : null;
    }

    /// <returns>The replay's number.</returns>
    public int Add(byte[] recording)
    {
        var replay = Reserve();
        Write(replay, recording);
        return replay;
    }

    /// <summary>For recordings that take a while: they are compressed in the background.</summary>
    public int Add(Func<byte[]> pack)
    {
        var replay = Reserve();
        packing[replay] = Task.Run(() =>
        {
            try
            {
                Write(replay, pack());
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
    /// Numbers are never reused, not even when all recordings have been deleted: otherwise a report would show somebody else's
    /// battle.
    /// </summary>
    int Reserve()
    {
        var last = 0;
        var bytes = 0L;
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles().OrderByDescending(file => file.LastWriteTimeUtc))
        {
            // One that has just been finished exists under another name
            if (!file.Exists)
                continue;
            if (int.TryParse(file.Name, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
                last = Math.Max(last, number);
            bytes += file.Length;
            if (bytes > Room || DateTime.UtcNow - file.LastWriteTimeUtc > kept)
                file.Delete();
        }
        File.Create(PathOf(last + 1)).Dispose();
        return last + 1;
    }

    void Write(int replay, byte[] recording)
    {
        var unfinished = PathOf(replay) + ".new";
        File.WriteAllBytes(unfinished, recording);
        File.Move(unfinished, PathOf(replay), overwrite: true);
    }

    string PathOf(int replay) => Path.Combine(folder, replay.ToString(CultureInfo.InvariantCulture));
}
