namespace Foothold.Journeys;

/// <summary>
/// The language of journeys. Each part of the game brings its own steps, conditions and targets: a name of one or more words,
/// and what reads the words behind it. Reading happens before the journey begins, so that a slip of the pen is found at once.
/// </summary>
sealed class Vocabulary
{
    readonly SortedDictionary<string, Func<Words, Action<Play>>> steps = new(LongestFirst);
    readonly SortedDictionary<string, Func<Words, Condition>> conditions = new(LongestFirst);
    readonly SortedDictionary<string, Func<Words, Target>> targets = new(LongestFirst);

    /// <summary>Errors that a journey names, in part; they don't fail it.</summary>
    public List<string> ExpectedErrors { get; } = [];

    /// <summary>"server stop" is found before "server".</summary>
    static Comparer<string> LongestFirst { get; } =
        Comparer<string>.Create((a, b) => a.Length != b.Length ? b.Length - a.Length : string.CompareOrdinal(a, b));

    public void Step(string name, Func<Words, Action<Play>> read) => steps.Add(name, read);

    public void Condition(string name, Func<Words, Condition> read) => conditions.Add(name, read);

    public void Target(string name, Func<Words, Target> read) => targets.Add(name, read);

    public Action<Play> ReadStep(Words words)
    {
        var step = Read(steps, words, "step");
        if (!words.AtEnd)
            throw new JourneyFailure($"The step is complete, but there is still {words.Rest}.");
        return step;
    }

    public Condition ReadCondition(Words words) => Read(conditions, words, "condition");

    /// <summary>
    /// A text in quotation marks, a path, or a target by its kind. Of several
    /// texts that are alike, "OK" beside "Gold mine" picks one.
    /// </summary>
    public Target ReadTarget(Words words)
    {
        if (!words.AtQuoted && !words.Rest.StartsWith('/'))
            return Read(targets, words, "target");
        var text = words.Text("A target");
        return words.Take("beside") ? Sights.Of(text, words.Text("What it is beside of")) : Sights.Of(text);
    }

    static T Read<T>(SortedDictionary<string, Func<Words, T>> known, Words words, string kind)
    {
        foreach (var (name, read) in known)
            if (words.Take(name))
                return read(words);
        throw new JourneyFailure(
            $"There is no {kind} {words.Rest}. There are {string.Join(", ", known.Keys.Order(StringComparer.Ordinal))}."
        );
    }
}
