using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>
/// The journey of a new player for whom something goes wrong in the tutorial. The number decides what, and for which nation: from
/// 0 to 5 it is every second request to each path, from 6 to 11 only the first request at home, from 12 to 17 only the second, and
/// so on.
/// </summary>
static class TutorialJourney
{
    /// <summary>The opening battle sends no orders, so most players can skip it.</summary>
    const string SkipOpening = """
        until step "INTRO_1" within 60
        tap "Skip"
        wait 0.5
        tap "Skip"
        until step "1" within 60
        """;

    static readonly TutorialTrouble.Kind[] kinds = Enum.GetValues<TutorialTrouble.Kind>();

    public static IEnumerable<string> Lines(int number)
    {
        var kind = kinds[number % kinds.Length];
        var isUlmira = number / kinds.Length % 2 == 0;
        var request = number / kinds.Length / 2;
        // They all end up with the same as players without any trouble
        var army = Tutorial.Army(isUlmira ? "U" : "G").Index();
        var squads = army.Select(squad =>
            $"expect tree unit_deck.id{squad.Index + 1} is {squad.Item.Unit}\nexpect tree unit_deck.n{squad.Index + 1} is {squad.Item.Count}"
        );
        return $"""
            until visible "Skip" within 20
            tap "Skip"
            until visible "Terms of use" within 5
            tap "I agree to the terms"
            until gone "Terms of use" within 3
            wait 0.5
            tap "{(isUlmira ? "star" : "plain")}"
            wait 1
            tap "Join them"
            type "Harper"
            tap "OK"
            until field battle within 30
            {(request > 0 ? SkipOpening : "")}
            tour troubled {kind} {request}
            {string.Join('\n', squads)}
            expect tree ship_arrange.slot0 above -1
            expect tree user.cash_free is 99
            come home
            """.Split('\n');
    }
}
