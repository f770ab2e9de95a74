namespace Foothold.Journeys;

/// <summary>A text of steps that a player could take, with what must be seen on the way.</summary>
sealed class Journey
{
    readonly List<(int Line, string Text, Action<Play> Do)> steps = [];

    public Journey(string name, IEnumerable<string> lines, Vocabulary vocabulary)
    {
        Name = name;
        ExpectedErrors = vocabulary.ExpectedErrors;
        var number = 0;
        foreach (var line in lines)
        {
            number++;
            At(
                number,
                line,
                () =>
                {
                    var words = new Words(line);
                    if (!words.AtEnd)
                        steps.Add((number, line.Trim(), vocabulary.ReadStep(words)));
                }
            );
        }
    }

    public string Name { get; }

    /// <summary>Errors that it names, in part; they don't fail it.</summary>
    public IReadOnlyList<string> ExpectedErrors { get; }

    /// <summary>Ends early when a step quits the game, and says after which line.</summary>
    public int? Go(Play play, int after)
    {
        // There is something to see before anybody does anything
        At(after, "the game begins", play.Frame);
        foreach (var (line, text, act) in steps)
        {
            if (line <= after)
                continue;
            At(
                line,
                text,
                () =>
                {
                    act(play);
                    play.CheckLog();
                }
            );
            if (play.HasQuit)
                return line;
        }
        return null;
    }

    void At(int line, string text, Action act)
    {
        try
        {
            act();
        }
        catch (JourneyFailure failure)
        {
            throw new JourneyFailure($"{Name}:{line}: {text.Trim()}\n  {failure.Message}");
        }
    }
}
