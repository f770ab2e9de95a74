namespace Foothold.Journeys;

/// <summary>Steps that change the machine on which the game runs, and the time.</summary>
static class GameSteps
{
    public static void Add(Vocabulary words)
    {
        // The window is minimised for this long, and then restored
        words.Steps["minimise"] = line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play => play.Minimise(time);
        };
        // Skips the time of day, not game time: nobody has been idle
        words.Steps["skip"] = line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play => play.Skip(time);
        };
    }
}
