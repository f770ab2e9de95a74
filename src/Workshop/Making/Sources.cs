using System.Reflection;
using System.Text;

namespace Foothold.Workshop.Making;

/// <summary>The workshop's own source files; the program contains a copy of them.</summary>
static class Sources
{
    const string Prefix = "source/";
    const int MaxMentions = 4;

    static readonly Assembly assembly = typeof(Sources).Assembly;

    /// <summary>Finds files by folder or name: "Art/Light/" for everything in it.</summary>
    public static IEnumerable<string> In(string place) =>
        assembly
            .GetManifestResourceNames()
            .Where(name => name.Replace('\\', '/').StartsWith(Prefix + place, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal);

    public static string Read(string file)
    {
        using var text = new StreamReader(assembly.GetManifestResourceStream(file)!, Encoding.UTF8);
        return text.ReadToEnd();
    }

    /// <summary>The lines where something made from code gets its name, such as "src/Workshop/Art/Models/Craft/Fleet.cs:12".</summary>
    public static string[] Mentions(string name)
    {
        // Things in a nation's colours are named without its letter
        var words = name.StartsWith("u-", StringComparison.Ordinal) ? $"\"{name[2..]}\"" : $"\"{name}\"";
        return
        [
            .. (
                from file in In("")
                from line in Read(file).Split('\n').Index()
                where line.Item.Contains(words, StringComparison.Ordinal)
                select $"src/Workshop/{file.Replace('\\', '/')[Prefix.Length..]}:{line.Index + 1}"
            ).Take(MaxMentions),
        ];
    }
}
