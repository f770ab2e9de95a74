namespace Foothold.Client;

/// <summary>
/// What steps show before they explain it, by the names that they call it: a part of
/// the screen in the light, or something that has just been won.
/// </summary>
static class TourFocus
{
    const string Path = "tutorialObjects/UnitProduceFocus";

    public static readonly Template[] Templates =
    [
        Light("1", "ARMY_SQUADS"),
        Light("2", "ARMY_CARDS"),
        Light("3", "UNIT_STAGE"),
        News("4", 0, "ship"),
        Light("5", "UNIT_VALUES"),
        News("6", 1, "airborne"),
        Light("7", "INCREASE_UNIT_CAPA"),
        News("8", 2, "people"),
        News("9", 3, "helmet"),
        Light("10_HINT", "SOLDIER_UPGRADE"),
        News("11", 4, "up"),
        Light("12", "UNIT_NEEDS"),
        Light("13", "AIRDROP_UPGRADE"),
        Light("14_HINT", "PRODUCE_SHIP"),
    ];

    /// <param name="key">What the tour knows that part of the screen by.</param>
    static Template Light(string number, string key) => new(Path + number, root => root.Add<TourLight>(light => light.key = key));

    /// <param name="text">Which sentence of the player's nation.</param>
    static Template News(string number, int text, string icon) => new(Path + number, root => root.Add<TourNews>().Build(text, icon));
}
