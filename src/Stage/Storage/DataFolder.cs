namespace Foothold.Stage;

/// <summary>The folder for everything the game stores on this machine. Only the player can read it.</summary>
public sealed class DataFolder
{
    const UnixFileMode OnlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>
    /// Opens the folder, and creates it if necessary. Throws an IOException or an UnauthorizedAccessException if it can't be written to.
    /// </summary>
    public DataFolder(string path)
    {
        Path = System.IO.Path.GetFullPath(path);
        Make(Path);
        var probe = System.IO.Path.Combine(Path, ".probe");
        File.WriteAllText(probe, "");
        File.Delete(probe);
    }

    /// <summary>The standard location for a program's data on this system.</summary>
    public static string DefaultPath(string program) =>
        System.IO.Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
            program
        );

    public string Path { get; }

    /// <summary>The free space on its volume, in bytes.</summary>
    public long FreeSpace => new DriveInfo(Path).AvailableFreeSpace;

    /// <summary>
    /// Reserves the folder for one game until the result is disposed. Null if another game has it; a killed game doesn't keep
    /// it reserved.
    /// </summary>
    public IDisposable? TryLock()
    {
        try
        {
            return new FileStream(PathTo("in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(PathTo("in-use")))
        {
            return null;
        }
    }

    /// <summary>A path inside the folder. A name that leads out of it is refused, wherever it came from.</summary>
    public string PathTo(params string[] parts)
    {
        var path = System.IO.Path.GetFullPath(System.IO.Path.Combine([Path, .. parts]));
        if (!path.StartsWith(Path + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"{string.Join('/', parts)} leads out of the data folder.");
        Make(System.IO.Path.GetDirectoryName(path)!);
        return path;
    }

    /// <summary>Writes a file atomically: readers find either the old or the new content, whatever happens in between.</summary>
    public void Write(string path, byte[] bytes)
    {
        var fresh = path + ".new";
        using (var file = Open(fresh, FileMode.Create))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    public void Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    public void Append(string path, string text)
    {
        using var file = Open(path, FileMode.Append);
        file.Write(System.Text.Encoding.UTF8.GetBytes(text));
    }

    static FileStream Open(string path, FileMode mode)
    {
        var options = new FileStreamOptions
        {
            Mode = mode,
            Access = FileAccess.Write,
            Share = FileShare.Read,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }

    static void Make(string folder)
    {
        if (Directory.Exists(folder))
            return;
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, OnlyOwner);
    }
}
