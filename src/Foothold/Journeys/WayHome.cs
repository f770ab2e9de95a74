using System.Globalization;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Goes home from anywhere, using only buttons and keys that every player has, and makes sure that the village responds.
/// </summary>
static class WayHome
{
    const double Pause = 0.7;
    const double Arrival = 4;

    /// <summary>The maximum number of seconds on the way home. Withdrawing the troops from a battle may take a while.</summary>
    const double MaxSeconds = 400;

    /// <summary>The buttons to press where Escape does nothing.</summary>
    static readonly string[] exits = ["OK", "Return home"];

    public static void Take(Play play)
    {
        CloseEverything(play);
        // News and gifts appear a moment after the arrival
        play.Wait(Arrival);
        CloseEverything(play);
        TouchVillage(play);
    }

    /// <summary>Closes all windows, and leaves a foreign field.</summary>
    public static void CloseEverything(Play play)
    {
        var end = play.Clock.Passed + TimeSpan.FromSeconds(MaxSeconds);
        // Escape asks whether to quit once there is nothing left to close
        while (TFGrid.instance.OrNull() is not { appTerminationPop: true })
        {
            if (play.Clock.Passed >= end)
                throw new JourneyException($"There is no way home. In front is {Front(play)}.");
            Step(play);
            play.Wait(Pause);
        }
        play.Press(Key.Escape, default);
        play.Wait(Pause);
    }

    static void Step(Play play)
    {
        var isAbroad = TFGrid.instance.Exists() && !TFGrid.gridMyVill;
        if (play.World.All<MessageBox>().FirstOrDefault(box => box.Cancel.Object.ActiveInTree) is { } question)
            // On a foreign field the question is whether to leave
            Tap(ScreenSearch.On(play, (isAbroad ? question.Confirm : question.Cancel).Object));
        else if (exits.Select(words => ScreenSearch.Of(words).Find(play)).FirstOrDefault(IsFree) is { } exit)
            Tap(exit);
        else if (TFGrid.instance.Exists())
            play.Press(Key.Escape, default);
        else
            // "Press anywhere to start"
            play.Tap(play.World.ScreenSize / 2);

        // Escape closes a window with a close button, where "OK" may mean "Change my name"
        bool IsFree(Spot? spot) =>
            spot is not null && ScreenSearch.Obstacle(play, spot) is null && spot.Object?.GetInParents<Window>() is null or { Close: null };

        void Tap(Spot? spot)
        {
            if (spot is not null)
                play.Tap(spot.Position);
        }
    }

    static string Front(Play play) =>
        play.World.Interface.VisibleElements().Select(element => element.Object.Path).FirstOrDefault("nothing");

    static void TouchVillage(Play play)
    {
        // While it gets new walls, the dust hides it
        play.Until(new(_ => !Centre().isCreateBuilding, _ => "The dust around the command centre never settles."), Arrival);
        var centre = Centre();
        play.Hold(FieldThings.Of(centre.uniqueId.ToString(CultureInfo.InvariantCulture)));
        if (Building.selectedBuilding != centre.Object)
            throw new JourneyException("The village doesn't respond: the command centre can't be selected.");
        play.Wait(Pause);
        play.Press(Key.Escape, default);
        play.Wait(Pause);

        static Building Centre() => UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.COM)!;
    }
}
