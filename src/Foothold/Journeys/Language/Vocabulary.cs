namespace Foothold.Journeys;

/// <summary>
/// The language of journeys. Each part of the game brings its own steps, conditions and targets: a name of one or more words,
/// and what reads the words behind it. Reading happens before the journey begins, so that a slip of the pen is found at once.
/// </summary>
sealed class Vocabulary
{
    public Entries<Action<Play>> Steps { get; } = new("step");
    public Entries<Condition> Conditions { get; } = new("condition");
    public Entries<Target> Targets { get; } = new("target");

    /// <summary>Errors that a journey names, in part; they don't fail it.</summary>
    public List<string> ExpectedErrors { get; } = [];

    public Action<Play> ReadStep(Words words)
    {
        var step = Steps.Read(words);
        if (!words.AtEnd)
            throw new JourneyFailure($"The step is complete, but there is still {words.Rest}.");
        return step;
    }

    public Condition ReadCondition(Words words) => Conditions.Read(words);

    /// <summary>
    /// A text in quotation marks, a path, or a target by its kind. Of several texts that are alike, "OK" beside "Gold mine" picks one.
    /// </summary>
    public Target ReadTarget(Words words)
    {
        if (!words.AtQuoted && !words.Rest.StartsWith('/'))
            return Targets.Read(words);
        var text = words.Text("A target");
        return words.Take("beside") ? Sights.Of(text, words.Text("What it is beside of")) : Sights.Of(text);
    }

    /// <summary>One kind of words, each set once: Steps["wait"] = line => ...</summary>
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
            throw new JourneyFailure(
                $"There is no {kind} {words.Rest}. There are {string.Join(", ", known.Keys.Order(StringComparer.Ordinal))}."
            );
        }
    }
}
