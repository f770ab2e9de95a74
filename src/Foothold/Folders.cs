using System.Globalization;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold;

/// <summary>Finds the game's content and a place for the player's data.</summary>
static class Folders
{
    const string Settings = "settings/link.json";

    /// <summary>The list of all files that the workshop made, each with its length in bytes.</summary>
    const string FileList = "files.tsv";

    /// <summary>The folder next to the program, which only games that were passed on have.</summary>
    static readonly string beside = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// Returns the folder with the content: the named one, the one next to the program, or the one the workshop made last.
    /// Checks that it is complete; otherwise the game could stop at any moment, or show empty places instead of pictures.
    /// In the project, files may have been edited to try something, so a different length is only a warning there.
    /// </summary>
    /// <param name="named">Empty if none was named.</param>
    public static string Content(string named)
    {
        var folder = Find(named);
        Require(folder, Settings);
        // People edit the settings by hand, and a single missing comma makes them invalid
        try
        {
            LinkSettings.Read(Path.Combine(folder, Settings));
        }
        catch (FormatException slip)
        {
            throw new StartupException(slip.Message);
        }
        Require(folder, FileList);
        foreach (var line in File.ReadLines(Path.Combine(folder, FileList)))
        {
            var cells = line.Split('\t');
            var file = Require(folder, cells[^1]);
            if (cells[^1] == Settings || cells[0] == file.Length.ToString(CultureInfo.InvariantCulture))
                continue;
            if (folder == beside)
                throw new StartupException($"{file.FullName} is damaged. {Cure(folder)}");
            Log.Warning($"{file.FullName} has been edited, or is damaged. {Cure(folder)}");
        }
        return folder;
    }

    static FileInfo Require(string folder, string name) =>
        new FileInfo(Path.Combine(folder, name)) is { Exists: true } file
            ? file
            : throw new StartupException($"The content in {folder} is incomplete: {name} is missing. {Cure(folder)}");

    static string Cure(string folder) =>
        folder == beside ? "Please copy the game again." : "This repairs it: dotnet run -c Release --project src/Workshop make";

    /// <summary>The folder for a journey's screenshots: next to the content, wherever the program was started.</summary>
    public static string Shots(string content, string journey) => Path.GetFullPath(Path.Combine(content, "..", "shots", journey));

    /// <summary>The folder with the village and the orders of hasty players.</summary>
    public static string HastyPlayers =>
        Project.Find("tests", "Journeys", "haste")
        ?? throw new StartupException("--haste needs the folder tests/Journeys/haste. Start the program in the project.");

    static string Find(string named)
    {
        if (named.Length > 0)
            return Directory.Exists(named) ? Path.GetFullPath(named) : throw new StartupException($"There is no content in {named}.");
        if (Directory.Exists(beside))
            return beside;
        return Project.Find("out", "content")
            ?? throw new StartupException("The game's content is missing. Run ./play to make it, or use --content DIR.");
    }

    /// <summary>
    /// Returns the folder for the player's data: the named one, or the system's usual place. Tests whether it can be used.
    /// </summary>
    public static DataFolder Data(string? named)
    {
        try
        {
            return new(named ?? DataFolder.DefaultPath("foothold"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartupException(
                $"Can't write to {named ?? "the usual place"}: {e.Message} Use --data DIR to choose another folder."
            );
        }
    }
}
