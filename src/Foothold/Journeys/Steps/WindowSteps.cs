namespace Foothold.Journeys;

/// <summary>Steps for windows that stay open while something happens.</summary>
static class WindowSteps
{
    public static void Add(Vocabulary words)
    {
        var events = new List<Action<Play>>();
        // Adds a step to what happens while windows are left open
        words.Steps["meanwhile"] = line =>
        {
            var step = words.ReadStep(line);
            return _ => events.Add(step);
        };
        // Opens a window by tapping these one after another, and leaves it open while all that happens. Afterwards, it must show
        // the same as when it is opened again
        words.Steps["leave open"] = line =>
        {
            var way = new List<Target>();
            do way.Add(words.ReadTarget(line));
            while (!line.AtEnd);
            return play => OpenWindows.Check(play, way, events);
        };
    }
}
