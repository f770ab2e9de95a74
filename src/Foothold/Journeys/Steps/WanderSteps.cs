namespace Foothold.Journeys;

/// <summary>A player without a plan, on a connection that can't be relied on.</summary>
static class WanderSteps
{
    public static void Add(Vocabulary words)
    {
        // Presses this many things at random, then goes home; a different seed gives a different order
        words.Steps["wander"] = line =>
        {
            var steps = (int)line.Number("The number of presses");
            var seed = (int)line.Number("The random seed");
            return play => new RandomPlayer(play, seed).Wander(steps);
        };
        // Goes home from anywhere, even from the title screen. There, the game must show what the server has
        words.Steps["come home"] = _ =>
            play =>
            {
                WayHome.Take(play);
                ServerComparison.Check(play);
            };
        // Until the random player goes home, answers are late, lost or refused at random
        words.Steps["connection bad"] = line =>
        {
            var seed = (int)line.Number("The random seed");
            return play => _ = new BadConnection(play.Backend.Server.Faults, seed);
        };
    }
}
