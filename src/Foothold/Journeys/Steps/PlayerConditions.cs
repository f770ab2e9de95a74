namespace Foothold.Journeys;

/// <summary>Conditions for what is on the screen, which would suit any game.</summary>
static class PlayerConditions
{
    public static void Add(Vocabulary words)
    {
        words.Conditions["scene"] = line =>
        {
            var name = line.Text("The scene");
            return new(play => play.World.Scenes.Current == name, play => $"The scene is {play.World.Scenes.Current}.");
        };
        words.Conditions["visible"] = line =>
        {
            var target = words.ReadTarget(line);
            return new(play => target.Find(play) is not null, play => target.Missing(play));
        };
        words.Conditions["gone"] = line =>
        {
            var target = words.ReadTarget(line);
            return new(play => target.Find(play) is null, play => $"{target.Name} is still there: {target.Find(play)?.Object?.Path}.");
        };
        words.Conditions["label"] = line =>
        {
            var target = words.ReadTarget(line);
            var text = line.Text("The text");
            return new(
                play => target.Find(play)?.Object is { } one && ScreenSearch.Says(text, ScreenSearch.Words(play, one)),
                play => target.Find(play)?.Object is { } one ? $"It says \"{ScreenSearch.Words(play, one)}\"." : target.Missing(play)
            );
        };
        words.Conditions["log"] = line =>
        {
            var text = line.Text("The text");
            words.ExpectedErrors.Add(text);
            return new(play => play.Logged(text) > 0, _ => "The log has no such line.");
        };
    }
}
