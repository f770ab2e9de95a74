namespace Foothold.Journeys;

/// <summary>
/// A journey made up for a random player. The seed decides everything: 72 in a row cover both nations, young and old villages,
/// and good and bad connections.
/// </summary>
static class RandomJourney
{
    const int OldestVillage = 18;
    const int Parts = 20;
    const int Presses = 250;

    /// <summary>Some equipment for soldiers, ships and towers, and what improves it.</summary>
    static readonly string[] gifts = ["EQ08 3", "EQ04 2", "EQ52 2", "EQ56 1", "UP00 60", "SK21 60"];

    public static IEnumerable<string> Lines(int seed)
    {
        var nation = seed % 2 == 0 ? "U" : "G";
        // Neighbouring seeds are far apart in age
        var centre = 1 + seed / 4 * 7 % OldestVillage;
        yield return $"player {nation} {centre}";
        // There is something to order in every window: the command centre allows a higher level of everything, and nothing is
        // missing
        yield return $"server set building[spec_bld_id=1].lv {centre + 1}";
        yield return $"server set user.hq_lv {centre + 1}";
        yield return "server set user.cash_free 30000";
        for (var part = 0; part < Parts; part++)
            yield return $"server set parts.p{part} 40";
        foreach (var gift in gifts)
            yield return $"server give {gift}";
        yield return "come home";
        yield return $"wander {Presses} {seed}{(seed / 2 % 2 == 0 ? "" : " on a bad connection")}";
        // The random player may have quit the game
        yield return "come home";
    }
}
