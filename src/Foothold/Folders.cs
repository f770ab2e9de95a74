using Foothold.Rules;
using Foothold.Stage;

namespace Foothold;

/// <summary>Finds the game's content and a place for the player's data.</summary>
static class Folders
{
    const string Settings = "settings/link.json";

    /// <summary>What is read before there is a screen that could say what is missing.</summary>
    static readonly string[] first = [Settings, "texts/first.tsv", "words/unwelcome.txt"];

    /// <summary>
    /// The folder that was named, or the one beside the program, or the one that the workshop made last. It has at least what every
    /// start needs, or there would be a window that only opens and closes.
    /// </summary>
    /// <param name="named">Empty when nobody has named one.</param>
    public static string Content(string named)
    {
        var folder = Find(named);
        if (Array.Find(first, file => !File.Exists(Path.Combine(folder, file))) is { } missing)
            throw new Trouble($"The content in {folder} isn't whole: {missing} is missing.");
        // People edit them, and a forgotten comma is all it takes
        try
        {
            LinkSettings.Read(Path.Combine(folder, Settings));
        }
        catch (FormatException slip)
        {
            throw new Trouble(slip.Message);
        }
        return folder;
    }

    static string Find(string named)
    {
        if (named.Length > 0)
            return Directory.Exists(named) ? Path.GetFullPath(named) : throw new Trouble($"There is no content in {named}.");
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside))
            return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var made = Path.Combine(at.FullName, "out", "content");
            if (Directory.Exists(made))
                return made;
        }
        throw new Trouble("The game's content is missing. ./play makes it; --content DIR names a folder that has it.");
    }

    /// <summary>The folder that was named, or the system's usual place. It is tried before the game relies on it.</summary>
    public static DataFolder Data(string? named)
    {
        try
        {
            return new(named ?? DataFolder.UsualPlace("foothold"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new Trouble(
                $"Nothing can be kept in {named ?? "the usual place"}: {e.Message} Another folder can be named with --data DIR."
            );
        }
    }
}
