using System.Globalization;

namespace Foothold.Workshop.Art.Fields;

/// <summary>
/// The shape of a field, written by hand: one thing per line, a word followed by numbers, mostly places "x z" in the game's
/// cells. The folder of the plans explains the words.
/// </summary>
public sealed class FieldPlan
{
    public const int Cells = 52;

    // csharpier-ignore
    static readonly HashSet<string> keywords =
    [
        "camera", "water", "beach", "dry", "road", "yard", "paving", "quay", "basin", "stripe", "open", "lawn", "place",
        "way",
    ];
    readonly ILookup<string, float[]> lines;

    /// <param name="path">The file with the plan.</param>
    /// <param name="swapsNations">Whether everything that belongs to one nation is replaced by its counterpart.</param>
    public FieldPlan(string path, bool swapsNations = false)
    {
        var named = new List<(string Word, int Row, string Name, Vector2[] At)>();
        lines = Read().ToLookup(line => line.Word, line => line.Numbers);
        Placed =
        [
            .. from line in named
            where line.Word == "place"
            select (line.Row, swapsNations ? OfOtherNation(line.Name) : line.Name, line.At),
        ];
        Ways = [.. named.Where(line => line.Word == "way").Select(line => (line.Name, line.At))];

        IEnumerable<(string Word, float[] Numbers)> Read()
        {
            foreach (var (i, text) in File.ReadLines(path).Index())
            {
                var cells = text.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
                if (cells.Length == 0)
                    continue;
                if (!keywords.Contains(cells[0]))
                    throw new FormatException($"{path}:{i + 1}: a field has no \"{cells[0]}\"");
                var first = cells[0] is "place" or "way" ? 2 : 1;
                if (cells.Length < first)
                    throw new FormatException($"{path}:{i + 1}: a {cells[0]} needs a name");
                var numbers = cells
                    .Skip(first)
                    .Select(cell =>
                        float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                            ? number
                            : throw new FormatException($"{path}:{i + 1}: \"{cell}\" isn't a number")
                    )
                    .ToArray();
                if (first == 2 && numbers.Length % 2 != 0)
                    throw new FormatException($"{path}:{i + 1}: {cells[1]} lacks a number: each place needs two");
                if (first == 2)
                    named.Add((cells[0], i + 1, cells[1], Places(numbers)));
                yield return (cells[0], numbers);
            }
        }
    }

    /// <summary>The numbers of every line beginning with this word.</summary>
    public IEnumerable<float[]> this[string word] => lines[word];

    /// <summary>The single number of an optional line.</summary>
    public float Number(string word, float otherwise) => lines[word].FirstOrDefault()?[0] ?? otherwise;

    /// <summary>Sprites that were placed by hand, with the row that says so.</summary>
    public IReadOnlyList<(int Row, string Sprite, Vector2[] At)> Placed { get; }

    /// <summary>Paths for people and cars, by the names that the game uses.</summary>
    public IReadOnlyList<(string Name, Vector2[] Through)> Ways { get; }

    public static Vector2[] Places(ReadOnlySpan<float> numbers)
    {
        var places = new Vector2[numbers.Length / 2];
        for (var i = 0; i < places.Length; i++)
            places[i] = new(numbers[2 * i], numbers[2 * i + 1]);
        return places;
    }

    static string OfOtherNation(string sprite) =>
        sprite switch
        {
            ['u', '-', ..] => $"g{sprite[1..]}",
            ['g', '-', ..] => $"u{sprite[1..]}",
            _ => sprite,
        };
}
