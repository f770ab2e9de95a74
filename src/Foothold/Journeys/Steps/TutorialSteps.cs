using System.Globalization;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Steps for a new player who follows the tutorial.</summary>
static class TutorialSteps
{
    const double PressInterval = 0.4;
    const double LoginSeconds = 30;
    const double StartSeconds = 40;

    public static void Add(Vocabulary words)
    {
        // Presses wherever the arrow points, and reads on, until this step begins
        words.Steps["tour to"] = line => Read(line, isLost: false);
        // The same, if something has gone wrong and the story has to find another way
        words.Steps["tour astray to"] = line => Read(line, isLost: true);
        // Signs out in the middle, and comes back to this step
        words.Steps["tour left for"] = line =>
        {
            var goal = line.Text("The step");
            return play => Leave(play, goal);
        };
        words.Steps["tour press"] = _ =>
            play =>
            {
                play.Wait(PressInterval);
                Press(play);
            };
        // Skips the tutorial, for journeys that are about something else
        words.Steps["taught"] = _ =>
            play =>
            {
                Skip(play, "INTRO_1");
                Skip(play, "1");
                play.Until(new(_ => !qz_tutorialmanager.isTutorialRunning, _ => "The tutorial isn't over."), 5);
            };
        words.Conditions["step"] = line => Begun(line.Text("The step"));
        // 1 is normal speed
        words.Conditions["pace"] = line =>
        {
            var wanted = Comparison.Read(line);
            string Now(Play play) => play.World.Clock.Scale.ToString(CultureInfo.InvariantCulture);
            return new(play => wanted.Holds(Now(play)), play => $"It is {Now(play)}.");
        };
    }

    static void Leave(Play play, string goal)
    {
        var title = ScreenSearch.Of("Press anywhere to start");
        VillageCamera.instance!.LogOut();
        play.Wait(PressInterval);
        play.Hold(ScreenSearch.Of("OK"));
        play.Until(new(play => title.Find(play) is not null, title.Missing), LoginSeconds);
        play.Tap(play.World.ScreenSize / 2);
        play.Until(Begun(goal), LoginSeconds);
        if (play.World.Clock.Scale != 1)
            throw new JourneyException($"Time runs at {play.World.Clock.Scale}.");
    }

    /// <summary>Waits for a step, and then skips the rest of its part.</summary>
    static void Skip(Play play, string step)
    {
        play.Until(
            new(
                _ => qz_tutorialmanager.instance?.currentKey == step,
                _ => $"The tutorial is at {qz_tutorialmanager.instance?.currentKey}."
            ),
            StartSeconds
        );
        qz_tutorialmanager.instance!.SkipTutorial();
    }

    static Action<Play> Read(Words line, bool isLost)
    {
        var goal = line.Text("The step");
        line.Need("within");
        var seconds = line.Number("The time");
        return play =>
        {
            Follow(play, Begun(goal), seconds);
            if (play.Logged("finds another way") != isLost)
                throw new JourneyException(
                    isLost
                        ? "Nothing went wrong, although the step expects it."
                        : "The tutorial had to find another way; the log says where."
                );
        };
    }

    /// <summary>Follows the tutorial until the goal is reached. Each step is logged with its time.</summary>
    static void Follow(Play play, Condition goal, double seconds)
    {
        var end = play.Clock.Passed + TimeSpan.FromSeconds(seconds);
        var last = "";
        while (!goal.Holds(play))
        {
            if (play.Clock.Passed >= end)
                throw new JourneyException($"The tutorial stays at {qz_tutorialmanager.instance?.currentKey}.");
            play.Wait(PressInterval);
            if (qz_tutorialmanager.instance is { } now && now.currentKey != last)
            {
                last = now.currentKey;
                Console.WriteLine($"{last} at {play.Clock.Passed.TotalSeconds:0.0} s");
            }
            if (!goal.Holds(play))
                Press(play);
        }
    }

    /// <summary>The condition that a step has begun, and that the server knows about it.</summary>
    static Condition Begun(string step) =>
        new(
            _ =>
                step.StartsWith("END_", StringComparison.Ordinal)
                    ? UserData.tutorial_progress == step && !qz_tutorialmanager.isTutorialRunning
                    : qz_tutorialmanager.instance.OrNull() is { } tutorial
                        && tutorial.currentKey == step
                        && UserData.tutorial_progress == tutorial.currentTutorial!.failbackKey,
            _ => $"The tutorial is at {qz_tutorialmanager.instance?.currentKey}."
        );

    /// <summary>Presses whatever is highlighted, or else continues the dialogue; goes home after a battle.</summary>
    static void Press(Play play)
    {
        var buttons = (SceneObject?[])
            [play.World.All<UI_PopupResult>().FirstOrDefault()?.toBaseButtonText.Object, Button("Receiver"), Button("Speech")];
        foreach (var button in buttons)
            if (button is { ActiveInTree: true } && ScreenSearch.On(play, button) is { } spot && ScreenSearch.Obstacle(play, spot) is null)
            {
                play.Tap(spot.Position);
                return;
            }

        SceneObject? Button(string name) => play.World.All<Button>().FirstOrDefault(button => button.Object.Name == name)?.Object;
    }
}
