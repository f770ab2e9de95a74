using System.Globalization;

namespace Foothold.GameServer;

/// <summary>Recorded battles, a file each. Nobody asks for old ones any more, so they go.</summary>
public sealed class ReplayShelf(string folder)
{
    static readonly TimeSpan kept = TimeSpan.FromDays(31);

    public string? Find(int replay) => File.Exists(PathOf(replay)) ? PathOf(replay) : null;

    /// <returns>The replay's number.</returns>
    public int Add(byte[] recording)
    {
        var last = 0;
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles())
            if (DateTime.UtcNow - file.LastWriteTimeUtc > kept) file.Delete();
            else if (int.TryParse(file.Name, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) last = Math.Max(last, number);
        // The newest stays, so no number is ever given twice
        var unfinished = Path.Combine(folder, "new");
        File.WriteAllBytes(unfinished, recording);
        File.Move(unfinished, PathOf(last + 1));
        return last + 1;
    }

    string PathOf(int replay) => Path.Combine(folder, replay.ToString(CultureInfo.InvariantCulture));
}
