using System.Globalization;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Checks that an open window keeps up with the game: after something has happened, it must show the same as when it is closed and
/// opened again.
/// </summary>
static class OpenWindows
{
    /// <summary>How many seconds a window needs to open.</summary>
    const double OpeningTime = 0.7;

    /// <summary>How many seconds a window has to react to what has happened. Some only look at the clock once per second.</summary>
    const double ReactionTime = 2;

    /// <summary>How many seconds the reopened window has to show the same.</summary>
    const double MaxSeconds = 4;

    /// <summary>Checks a window, and reports a fault without ending the journey: there may be more of them.</summary>
    /// <param name="way">What to tap in the village to open the window.</param>
    /// <param name="exceptions">The names of the parts that may be different.</param>
    public static void Check(
        Play play,
        IReadOnlyCollection<Target> way,
        IReadOnlyCollection<string> exceptions,
        IEnumerable<Action<Play>> meanwhile
    )
    {
        try
        {
            Compare(play, way, exceptions, meanwhile);
        }
        catch (JourneyException fault)
        {
            play.Report($"{string.Join(" > ", way.Select(target => target.Name))}: {fault.Message}");
            WayHome.CloseEverything(play);
        }
    }

    static void Compare(
        Play play,
        IReadOnlyCollection<Target> way,
        IReadOnlyCollection<string> exceptions,
        IEnumerable<Action<Play>> meanwhile
    )
    {
        // A press on the selected building would deselect it
        if (Building.selectedBuilding.Exists())
            WayHome.CloseEverything(play);
        Open(play, way);
        foreach (var act in meanwhile)
            act(play);
        play.Wait(ReactionTime);
        var missing = Content(play, exceptions);
        if (missing.Count == 0)
            throw new JourneyException("No window is open.");
        var time = play.Clock.Passed;
        WayHome.CloseEverything(play);
        Open(play, way);
        // Puts the clock back to just before the first look, so that countdowns pass the same times again
        play.Skip(time - play.Clock.Passed - TimeSpan.FromSeconds(1));
        var added = Content(play, exceptions);
        added.ExceptWith(missing);
        for (var end = play.Clock.Passed + TimeSpan.FromSeconds(MaxSeconds); missing.Count + added.Count > 0; play.Frame())
        {
            if (play.Clock.Passed >= end)
                throw new JourneyException($"The window is out of date. It shows {List(missing)}\n  instead of {List(added)}");
            var now = Content(play, exceptions);
            missing.ExceptWith(now);
            added.IntersectWith(now);
        }
        WayHome.CloseEverything(play);
    }

    static void Open(Play play, IEnumerable<Target> way)
    {
        foreach (var target in way)
        {
            play.Hold(target);
            play.Wait(OpeningTime);
        }
    }

    /// <summary>Describes everything in front of the village, except for messages that disappear on their own.</summary>
    static HashSet<string> Content(Play play, IReadOnlyCollection<string> exceptions) =>
        [
            .. play
                .World.Interface.VisibleElements()
                .Where(element => element.Object.GetInParents<Canvas>()?.Object != UI_Manager.inst!.Object && !IsMessage(element.Object))
                .Where(element => !exceptions.Any(part => $"{element.Object.Path}/".Contains($"/{part}/", StringComparison.Ordinal)))
                .Select(Describe),
        ];

    /// <summary>Whether touches go through to whatever is behind, as they do with short messages.</summary>
    static bool IsMessage(SceneObject one) => one.Get<Layer>() is { Touchable: false } || one.Parent is { } parent && IsMessage(parent);

    static string Describe(VisibleElement element)
    {
        var bar = element.Object.Get<Bar>() is { } amount ? string.Create(CultureInfo.InvariantCulture, $" {amount.Value:P0}") : "";
        var picture = element.Object.Get<Image>()?.Picture is { } name ? $" {name}" : "";
        var state = element.Object.Get<Control>() is { Interactable: false } ? " (disabled)" : "";
        return $"{element.Object.Path} \"{element.Words}\"{bar}{picture}{state}";
    }

    static string List(HashSet<string> elements) => elements.Count > 0 ? string.Join(", ", elements) : "nothing";
}
