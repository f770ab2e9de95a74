using System.IO.Compression;

namespace Foothold.Client.Talvo;

/// <summary>
/// Unpacks the tables that came with the game. Tables that are already there in this version or a newer one are kept.
/// </summary>
public sealed class SpecDataInstaller : Component
{
    static SpecDataInstaller? s_instance => World.The<SpecDataInstaller>();
    public static SpecDataInstaller? Instance => s_instance.OrNull();

    public string[] m_zipFiles = [];

    public void DoInstall(Action<float>? progressCallback, Action completedCallback, Action<string>? errorCallback)
    {
        if (m_zipFiles.Length == 0)
            completedCallback();
        else
            Run(UnzipFiles(progressCallback, completedCallback, errorCallback));
    }

    IEnumerator<Wait> UnzipFiles(Action<float>? progressCallback, Action completedCallback, Action<string>? errorCallback)
    {
        var folder = ServerConfigure.BUNDLE_PATH;
        Log.Debug($"<b><color=orange>[Zarv] Install initial files to {folder}</color></b>");
        progressCallback?.Invoke(0);
        for (var i = 0; i < m_zipFiles.Length; i++)
        {
            if (m_zipFiles[i].Length == 0)
                continue;
            var place = Path.Combine(Game.Content, "tables", m_zipFiles[i]);
            Log.Debug($"<b>[Zarv] Install - </b>{place}");
            var reading = World.BackgroundTasks.Begin(() => File.ReadAllBytes(place));
            yield return reading;
            if (Unpack(reading, folder) is { } error)
            {
                Log.Warning($"[Zarv] Install error - {error}");
                errorCallback?.Invoke(error);
            }
            progressCallback?.Invoke((i + 1f) / m_zipFiles.Length);
            yield return Wait.EndOfFrame;
        }
        progressCallback?.Invoke(1);
        yield return Wait.EndOfFrame;
        Log.Debug("<b><color=orange>[Zarv] Completed Install.</color></b>");
        completedCallback();
    }

    string? Unpack(BackgroundTask<byte[]> archive, string folder)
    {
        try
        {
            UnzipFromStream(new MemoryStream(archive.Result), folder);
            return null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    /// <summary>Returns the name and version of an entry such as "SpecUnit_v12"; version -1 for anything else.</summary>
    public int SplitVersionAndName(string srcName, out string outName)
    {
        (outName, var version) = TableShelf.Split(srcName);
        return version;
    }

    public void UnzipFromStream(Stream zipStream, string outFolder)
    {
        using var archive = new ZipArchive(zipStream);
        foreach (var entry in archive.Entries)
        {
            var version = SplitVersionAndName(entry.FullName, out var name);
            if (version < 0)
                continue;
            var path = World.Data.PathTo(outFolder, DownloadContent.MakeLocalFileName(name, version));
            Log.Debug($"<b><color=green>[Zarv] Install - {name}, version: {version}");
            if (version < World.Settings.GetInt(name))
                Log.Debug($"<b><color=orange>[Zarv] Skip - Exist newest version {path}</color></b>");
            else if (File.Exists(path))
            {
                Log.Debug($"<b><color=orange>[Zarv] Skip - Already exist file {path}</color></b>");
                // Files are written in full; only the note of the version can have been lost if the game was killed
                if (!World.Settings.Has(name))
                    World.Settings.SetInt(name, version);
            }
            else
            {
                using var from = entry.Open();
                using var whole = new MemoryStream();
                from.CopyTo(whole);
                World.Data.Write(path, whole.ToArray());
                World.Settings.SetInt(name, version);
            }
        }
    }
}
