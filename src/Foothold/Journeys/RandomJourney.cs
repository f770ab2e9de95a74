using System.Globalization;

namespace Foothold.Journeys;

/// <summary>
/// A journey made up for a random player. The seed decides everything: 72 in a row cover both nations, young and old villages,
/// and good and bad connections.
/// </summary>
static class RandomJourney
{
    const int OldestVillage = 18;
    const int Rounds = 4;
    const int Presses = 60;

    public static IEnumerable<string> Lines(int seed)
    {
        var nation = seed % 2 == 0 ? "U" : "G";
        // Neighbouring seeds are far apart in age
        var centre = 1 + seed / 4 * 7 % OldestVillage;
        yield return $"player {nation} {Text(centre)}";
        yield return "server set user.cash_free 3000";
        yield return "come home";
        for (var round = 0; round < Rounds; round++)
        {
            var whims = Text(Rounds * seed + round);
            if (seed / 2 % 2 == 1)
                yield return $"connection bad {whims}";
            yield return $"wander {Text(Presses)} {whims}";
            // It may have quit the game
            yield return "come home";
        }
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
