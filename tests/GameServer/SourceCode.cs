using System.Text.RegularExpressions;

namespace Foothold.Tests;

/// <summary>The project's own code, for tests that look for names in it.</summary>
static class SourceCode
{
    static readonly string root = FindRoot();

    /// <summary>All matches in a folder's code, each with its file and line: "src/Client/app/Game.cs:12".</summary>
    public static IEnumerable<(Match Match, string Place)> Find(string folder, Regex pattern) =>
        from path in Directory.EnumerateFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories)
        let code = File.ReadAllText(path)
        from Match match in pattern.Matches(code)
        let line = code.AsSpan(0, match.Index + match.Length).Count('\n') + 1
        select (match, $"{Path.GetRelativePath(root, path).Replace('\\', '/')}:{line}");

    static string FindRoot()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "src", "Client")))
                return at.FullName;
        throw new DirectoryNotFoundException("These tests only run inside the project's folder.");
    }
}
