namespace Foothold.Client;

/// <summary>
/// The overlays that steps show before the adjutant speaks: a part of the screen is highlighted, or something new is
/// celebrated.
/// </summary>
static class TutorialFocus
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

    /// <param name="key">The tutorial's name for that part of the screen.</param>
    static Template Light(string number, string key) => new(Path + number, root => root.Add<TutorialHighlight>(light => light.key = key));

    /// <param name="text">The number of the sentence in tutoriallangfitter.</param>
    static Template News(string number, int text, string icon) => new(Path + number, root => root.Add<TutorialNews>().Build(text, icon));
}
