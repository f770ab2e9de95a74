namespace Foothold.Journeys;

/// <summary>
/// The language of journeys. Each part of the game contributes its own steps, conditions and targets: a name of one or more
/// words, and a reader for the words after it. Everything is parsed before the journey begins, so that mistakes are found at
/// once.
/// </summary>
sealed class Vocabulary
{
    public Entries<Action<Play>> Steps { get; } = new("step");
    public Entries<Condition> Conditions { get; } = new("condition");
    public Entries<Target> Targets { get; } = new("target");

    /// <summary>Parts of error messages that the journey expects: these errors don't make it fail.</summary>
    public List<string> ExpectedErrors { get; } = [];

    public Action<Play> ReadStep(Words words)
    {
        var step = Steps.Read(words);
        if (!words.AtEnd)
            throw new JourneyException($"The step is already complete; unexpected: {words.Rest}.");
        return step;
    }

    public Condition ReadCondition(Words words) => Conditions.Read(words);

    /// <summary>
    /// Reads a target: a text in quotation marks, a path, or a kind of target and its name. If several texts are identical,
    /// "OK" beside "Gold mine" picks one.
    /// </summary>
    public Target ReadTarget(Words words)
    {
        if (!words.AtQuoted && !words.Rest.StartsWith('/'))
            return Targets.Read(words);
        var text = words.Text("A target");
        return words.Take("beside") ? ScreenSearch.Of(text, words.Text("The text next to it")) : ScreenSearch.Of(text);
    }

    /// <summary>One kind of word, each defined once: Steps["wait"] = line => ...</summary>
    public sealed class Entries<T>(string kind)
    {
        readonly SortedDictionary<string, Func<Words, T>> known = new(LongestFirst);

        /// <summary>"server stop" is found before "server".</summary>
        static Comparer<string> LongestFirst { get; } =
            Comparer<string>.Create((a, b) => a.Length != b.Length ? b.Length - a.Length : string.CompareOrdinal(a, b));

        public Func<Words, T> this[string name]
        {
            set => known.Add(name, value);
        }

        public T Read(Words words)
        {
            foreach (var (name, read) in known)
                if (words.Take(name))
                    return read(words);
            throw new JourneyException(
                $"There is no {kind} {words.Rest}. There are {string.Join(", ", known.Keys.Order(StringComparer.Ordinal))}."
            );
        }
    }
}
