using System.Globalization;

namespace Foothold.Workshop.Art.Fields;

/// <summary>
/// The shape of a field, as a person writes it: one thing a line, a word and then numbers, mostly places "x z" in the game's
/// cells. What the words mean is said at the top of each plan.
/// </summary>
public sealed class FieldPlan
{
    public const int Cells = 52;

    readonly Dictionary<string, List<float[]>> lines = [];

    public FieldPlan(string path)
    {
        var row = 0;
        foreach (var text in File.ReadLines(path))
        {
            row++;
            var words = text.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            var numbers = new float[words.Length - 1];
            for (var i = 0; i < numbers.Length; i++)
                if (!float.TryParse(words[i + 1], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                    throw new FormatException($"{path}:{row}: \"{words[i + 1]}\" is no number");
            if (!lines.TryGetValue(words[0], out var same)) lines[words[0]] = same = [];
            same.Add(numbers);
        }
    }

    /// <summary>The numbers of every line that begins with the word.</summary>
    public IReadOnlyList<float[]> this[string word] => lines.TryGetValue(word, out var found) ? found : [];

    public static Vector2[] Places(ReadOnlySpan<float> numbers)
    {
        var places = new Vector2[numbers.Length / 2];
        for (var i = 0; i < places.Length; i++) places[i] = new(numbers[2 * i], numbers[2 * i + 1]);
        return places;
    }
}
