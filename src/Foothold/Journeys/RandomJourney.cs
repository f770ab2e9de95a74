using System.Globalization;

namespace Foothold.Journeys;

/// <summary>
/// A journey made up for a random player. The seed decides everything: 72 in a row cover both nations, young and old villages,
/// and good and bad connections.
/// </summary>
static class RandomJourney
{
    const int OldestVillage = 18;
    const int Presses = 250;

    public static string[] Lines(int seed)
    {
        var nation = seed % 2 == 0 ? "U" : "G";
        // Neighbouring seeds are far apart in age
        var centre = 1 + seed / 4 * 7 % OldestVillage;
        var connection = seed / 2 % 2 == 0 ? "" : "on a bad connection";
        return
        [
            string.Create(CultureInfo.InvariantCulture, $"player {nation} {centre}"),
            "server set user.cash_free 3000",
            "come home",
            string.Create(CultureInfo.InvariantCulture, $"wander {Presses} {seed} {connection}"),
            // It may have quit the game
            "come home",
        ];
    }
}
