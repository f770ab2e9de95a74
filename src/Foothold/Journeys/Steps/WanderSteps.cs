namespace Foothold.Journeys;

/// <summary>Steps for a player who presses things at random.</summary>
static class WanderSteps
{
    public static void Add(Vocabulary words)
    {
        // Presses this many things at random, and goes home now and then; a different seed gives a different order. On a bad
        // connection, answers are late, lost or refused at random
        words.Steps["wander"] = line =>
        {
            var steps = (int)line.Number("The number of presses");
            var seed = (int)line.Number("The random seed");
            var isBad = line.Take("on a bad connection");
            return play => new RandomPlayer(play, seed, isBad ? new(play.Backend.Server.Faults, seed) : null).Wander(steps);
        };
        // Goes home from anywhere, even from the title screen. There, the game must show what the server has
        words.Steps["come home"] = _ =>
            play =>
            {
                WayHome.Take(play);
                ServerComparison.Check(play);
            };
    }
}
