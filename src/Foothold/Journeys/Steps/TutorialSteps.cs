using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Steps for a new player who follows the tutorial.</summary>
static class TutorialSteps
{
    const double PressInterval = 0.4;
    const double LoginSeconds = 30;
    const double StartSeconds = 40;

    /// <summary>What the tutorial logs if it can't go on as planned.</summary>
    const string Detour = "finds another way";

    /// <summary>The longest time in which nothing new may happen.</summary>
    const double MaxWait = 30;

    /// <summary>How long the whole tutorial may take if something goes wrong: more than twice as long as usual.</summary>
    const double TroubledSeconds = 800;

    public static void Add(Vocabulary words)
    {
        // Presses wherever the arrow points, and reads on, until this step begins
        words.Steps["tour to"] = line => Read(line, isLost: false);
        // The same, if something has gone wrong and the story has to find another way
        words.Steps["tour astray to"] = line => Read(line, isLost: true);
        // Follows the tutorial to its end while a request is refused, lost or answered late: its number, or 0 for every second one.
        // Whatever the server says is confirmed, and the story must go on
        words.Steps["tour troubled"] = line =>
        {
            var kind = line.Choice<TutorialTrouble.Kind>("What goes wrong");
            var request = (int)line.Number("The number of the request");
            return play => Endure(play, new(play.Backend.Server.Faults, kind, request));
        };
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

    static void Endure(Play play, TutorialTrouble trouble)
    {
        trouble.Begin();
        try
        {
            Follow(play, Begun(Tutorial.Finished), TroubledSeconds, isTroubled: true);
        }
        catch (JourneyException failure)
        {
            throw new JourneyException($"{failure.Message} {trouble}");
        }
        trouble.End();
        play.Output.WriteLine(trouble);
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
            var before = play.Logged(Detour);
            Follow(play, Begun(goal), seconds);
            if (play.Logged(Detour) > before != isLost)
                throw new JourneyException(
                    isLost
                        ? "Nothing went wrong, although the step expects it."
                        : "The tutorial had to find another way; the log says where."
                );
        };
    }

    /// <summary>
    /// Follows the tutorial until the goal is reached. Each step is logged with its time. Nobody may have to wait for long.
    /// </summary>
    /// <param name="isTroubled">Whether to confirm messages, too: something is going wrong on purpose.</param>
    static void Follow(Play play, Condition goal, double seconds, bool isTroubled = false)
    {
        var end = play.Clock.Passed + TimeSpan.FromSeconds(seconds);
        var (last, since) = (Now(), play.Clock.Passed);
        while (!goal.Holds(play))
        {
            if (play.Clock.Passed >= end || play.Clock.Passed - since > TimeSpan.FromSeconds(MaxWait))
                throw new JourneyException($"The tutorial stays at {last.Step}.");
            play.Wait(PressInterval);
            if (Now() is var now && now != last)
            {
                if (now.Step != last.Step)
                    play.Output.WriteLine($"{now.Step} at {play.Clock.Passed.TotalSeconds:0.0} s");
                (last, since) = (now, play.Clock.Passed);
            }
            if (!goal.Holds(play))
                Press(play, isTroubled);
        }

        // A battle's result, and the way home, are something new as well
        static (string Step, bool IsHome, bool HasResult) Now() =>
            (qz_tutorialmanager.instance.OrNull()?.currentKey ?? "", TFGrid.gridMyVill, BattleState.Now.isShowPopUp);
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
    static void Press(Play play, bool confirmsMessages = false)
    {
        var message = confirmsMessages ? play.World.All<MessageBox>().FirstOrDefault()?.Confirm.Object : null;
        var result = play.World.All<UI_PopupResult>().FirstOrDefault()?.toBaseButtonText.Object;
        var buttons = (SceneObject?[])[message, result, Button("Receiver"), Button("Speech")];
        foreach (var button in buttons)
            if (button is { ActiveInTree: true } && ScreenSearch.On(play, button) is { } spot && ScreenSearch.Obstacle(play, spot) is null)
            {
                play.Tap(spot.Position);
                return;
            }

        SceneObject? Button(string name) => play.World.All<Button>().FirstOrDefault(button => button.Object.Name == name)?.Object;
    }
}
