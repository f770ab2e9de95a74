using System.Text.RegularExpressions;

namespace Foothold.Tests;

/// <summary>The project's own code, for tests that look for names in it.</summary>
static class SourceCode
{
    /// <summary>The project's folder.</summary>
    public static readonly string Root = FindRoot();

    /// <summary>The files in a folder, with their text and their path from the project's folder: "src/Client/Game.cs".</summary>
    public static IEnumerable<(string Path, string Text)> Files(string folder) =>
        from file in Directory.EnumerateFiles(Path.Combine(Root, folder), "*.cs", SearchOption.AllDirectories)
        let path = Path.GetRelativePath(Root, file).Replace('\\', '/')
        where !path.Contains("/obj/", StringComparison.Ordinal)
        select (path, File.ReadAllText(file));

    /// <summary>All matches in a folder's code, each with its file and line: "src/Client/Game.cs:12".</summary>
    public static IEnumerable<(Match Match, string Place)> Find(string folder, Regex pattern) =>
        from file in Files(folder)
        from match in pattern.Matches(file.Text)
        select (match, Place(file, match.Index + match.Length));

    /// <summary>Returns a file with the line of a position in its text.</summary>
    public static string Place((string Path, string Text) file, int position) =>
        $"{file.Path}:{file.Text.AsSpan(0, position).Count('\n') + 1}";

    static string FindRoot()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "src", "Client")))
                return at.FullName;
        throw new DirectoryNotFoundException("These tests only run inside the project's folder.");
    }
}
