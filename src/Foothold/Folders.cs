using Foothold.Stage;

namespace Foothold;

/// <summary>Finds the game's content and a place for the player's data.</summary>
static class Folders
{
    /// <summary>What is read before there is a screen that could say what is missing.</summary>
    static readonly string[] first = ["settings/link.json", "texts/first.tsv", "words/unwelcome.txt"];

    /// <summary>A folder with the game's content that has at least what every start needs.</summary>
    public static string WholeContent(Options asked)
    {
        var folder = Content(asked);
        return Array.Find(first, file => !File.Exists(Path.Combine(folder, file))) is { } missing
            ? throw new Trouble($"The content in {folder} isn't whole: {missing} is missing.")
            : folder;
    }

    /// <summary>The folder that was named, or the one beside the program, or the one that the workshop made last.</summary>
    public static string Content(Options asked)
    {
        if (asked.Content is { } named)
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
