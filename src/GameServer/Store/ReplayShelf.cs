using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Recorded battles, a file each. Nobody asks for old ones any more, so they go.</summary>
public sealed class ReplayShelf(string folder, Action<string, Exception?> report)
{
    static readonly TimeSpan kept = TimeSpan.FromDays(31);

    /// <summary>Bytes of all of them. Nobody fights so much in a month, but a program could.</summary>
    const long Room = 1_000_000_000;

    readonly ConcurrentDictionary<int, Task> packing = [];

    /// <summary>Another one for each start of the server: addresses are asked for anew each time.</summary>
    readonly string secret = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    /// <summary>Numbers can be guessed. Whoever may see a recording is told this, too.</summary>
    public string PassTo(int replay) => Cipher.Sha1($"{secret} {replay}");

    /// <summary>A film that is still being packed is waited for. An empty file was never finished.</summary>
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

    /// <summary>For films that take a while: they are packed beside everything else.</summary>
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
    /// No number is given twice, not even when all films are so old that they go: a report would show somebody else's battle.
    /// </summary>
    int Reserve()
    {
        var last = 0;
        var bytes = 0L;
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles().OrderByDescending(file => file.LastWriteTimeUtc))
        {
            // One that has just been finished is there under another name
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
