namespace Foothold.Stage;

/// <summary>The folder for everything that the game keeps on this machine. Nobody but the player can read it.</summary>
public sealed class DataFolder
{
    const UnixFileMode OnlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Makes it if need be. One that can't be written gives an IOException or an UnauthorizedAccessException.</summary>
    public DataFolder(string path)
    {
        Path = System.IO.Path.GetFullPath(path);
        Make(Path);
        var probe = System.IO.Path.Combine(Path, ".probe");
        File.WriteAllText(probe, "");
        File.Delete(probe);
    }

    /// <summary>Where this system expects a program of that name to keep its things.</summary>
    public static string UsualPlace(string program) =>
        System.IO.Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
            program
        );

    public string Path { get; }

    /// <summary>Bytes that are free on its volume.</summary>
    public long FreeSpace => new DriveInfo(Path).AvailableFreeSpace;

    /// <summary>
    /// Takes the folder for one game alone, until the result is given back. Null while another game has it; one that was killed hasn't.
    /// </summary>
    public IDisposable? Claim()
    {
        try
        {
            return new FileStream(Place("in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(Place("in-use")))
        {
            return null;
        }
    }

    /// <summary>A place inside the folder. A name that leads out of it is refused, wherever it came from.</summary>
    public string Place(params string[] parts)
    {
        var place = System.IO.Path.GetFullPath(System.IO.Path.Combine([Path, .. parts]));
        if (!place.StartsWith(Path + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"{string.Join('/', parts)} leads out of the data folder.");
        Make(System.IO.Path.GetDirectoryName(place)!);
        return place;
    }

    /// <summary>Whoever reads the file finds the old or the new text, whatever happens in between.</summary>
    public void Write(string place, byte[] bytes)
    {
        var fresh = place + ".new";
        using (var file = Open(fresh, FileMode.Create))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, place, overwrite: true);
    }

    public void Write(string place, string text) => Write(place, System.Text.Encoding.UTF8.GetBytes(text));

    public void Append(string place, string text)
    {
        using var file = Open(place, FileMode.Append);
        file.Write(System.Text.Encoding.UTF8.GetBytes(text));
    }

    static FileStream Open(string place, FileMode mode)
    {
        var options = new FileStreamOptions
        {
            Mode = mode,
            Access = FileAccess.Write,
            Share = FileShare.Read,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(place, options);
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
