namespace Foothold.Journeys;

/// <summary>A script of steps that a player could take, and what must be visible along the way.</summary>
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

    /// <summary>Parts of error messages that the journey expects: these errors don't make it fail.</summary>
    public IReadOnlyList<string> ExpectedErrors { get; }

    /// <summary>
    /// Plays the steps after a line. If one of them quits the game, returns its line, from which to continue after a restart.
    /// </summary>
    public int? Go(Play play, int after)
    {
        // Let the first frame appear before anybody does anything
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
        play.CheckFaults();
        return null;
    }

    void At(int line, string text, Action act)
    {
        try
        {
            act();
        }
        catch (JourneyException failure)
        {
            throw new JourneyException($"{Name}:{line}: {text.Trim()}\n  {failure.Message}");
        }
    }
}
