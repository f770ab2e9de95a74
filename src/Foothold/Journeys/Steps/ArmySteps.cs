using System.Globalization;
using Foothold.Client;

namespace Foothold.Journeys;

/// <summary>Targets for the slots on the army screen, which have no names.</summary>
static class ArmySteps
{
    public static void Add(Vocabulary words)
    {
        // Squads count from 1, berths from 0, as in the player's records
        words.Targets["slot"] = line =>
            Place("slot", (int)line.Number("The squad's place"), (screen, number) => screen.GetSelectedFromListUnit(number));
        words.Targets["berth"] = line => Place("berth", (int)line.Number("The berth"), (screen, number) => screen.GetBerth(number));
    }

    static Target Place(string kind, int number, Func<UiTotalDeployMent, int, Stage.SceneObject?> find) =>
        new(
            string.Create(CultureInfo.InvariantCulture, $"{kind} {number}"),
            play =>
                UiTotalDeployMent.instance is { Object.ActiveInTree: true } screen && find(screen, number) is { } place
                    ? ScreenSearch.On(play, place)
                    : null
        );
}
