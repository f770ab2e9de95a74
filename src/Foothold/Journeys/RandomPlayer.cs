using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Presses things at random, starting with whatever it has seen least. It has no plan, little patience and unsteady hands, and
/// the game mustn't mind: afterwards there is a way home, and the game shows what the server has.
/// </summary>
/// <param name="seed">Decides what is pressed.</param>
/// <param name="connection">Its bad connection, if it has one.</param>
sealed partial class RandomPlayer(Play play, int seed, BadConnection? connection)
{
    /// <summary>The longest pause between two actions, in seconds.</summary>
    const double MaxPause = 0.6;

    /// <summary>
    /// The number of actions before the player goes home, where the game is compared with the server: later answers can cover
    /// up a mistake.
    /// </summary>
    const int ActionsPerOuting = 50;

    /// <summary>How many of its last actions are reported if it fails.</summary>
    const int ReportedActions = 12;

    /// <summary>How many letters of its words identify a button.</summary>
    const int NameLength = 24;

    readonly Random whims = new(seed);
    readonly Dictionary<string, int> pressed = [];
    readonly Queue<string> deeds = [];
    HashSet<SceneObject> seen = [];

    public void Wander(int steps)
    {
        try
        {
            for (var step = 1; step <= steps && !play.World.IsOver; step++)
            {
                Act();
                if (step % ActionsPerOuting == 0 || step == steps)
                    Return();
            }
        }
        catch (JourneyException) when (play.World.IsOver) { }
        catch (JourneyException failure)
        {
            throw new JourneyException($"{failure.Message}\nThe last actions: {string.Join("; ", deeds)}");
        }
        Log.Debug($"Pressed {string.Join(", ", pressed.Keys.Where(name => !name.StartsWith('/')))}");
        // The random player has quit the game on its own
        if (play.World.IsOver)
            play.Quit();
        connection?.Mend();
    }

    void Return()
    {
        connection?.Mend();
        Note("goes home", () => WayHome.Take(play));
        ServerComparison.Check(play);
        connection?.Break();
    }

    /// <summary>
    /// Chooses what to press: preferably something that has just appeared, then the control that was pressed least. Rows of the
    /// same list, and buttons with the same words, are much alike.
    /// </summary>
    (Vector2 Place, string Name)? Choose()
    {
        var controls = play
            .World.Interface.VisibleElements()
            .Where(element => element.Enabled && element.Touchable && element.Object.Get<Control>() is not null)
            .ToArray();
        var ignoresNovelty = whims.Next(4) == 0;
        var found = controls
            .Select(element => (element.Place, Name: NameOf(element.Object), Path: WithoutNumbers(element.Object.Path), element.Object))
            .OrderBy(one => ignoresNovelty || seen.Contains(one.Object))
            .ThenBy(one => pressed.GetValueOrDefault(one.Name) + pressed.GetValueOrDefault(one.Path))
            .ThenBy(_ => whims.Next())
            .FirstOrDefault();
        seen = [.. controls.Select(element => element.Object)];
        if (found.Name is null)
            return null;
        pressed[found.Name] = pressed.GetValueOrDefault(found.Name) + 1;
        pressed[found.Path] = pressed.GetValueOrDefault(found.Path) + 1;
        return (found.Place.Middle, found.Name);
    }

    string NameOf(SceneObject one)
    {
        var words = WithoutNumbers(ScreenSearch.Words(play, one));
        return $"{one.Name} {words[..Math.Min(words.Length, NameLength)]}".Trim();
    }

    /// <summary>Removes the numbers from a button's words: they change all the time, but it is still the same button.</summary>
    static string WithoutNumbers(string text) => string.Concat(text.Where(letter => !char.IsAsciiDigit(letter)));

    void Note(string deed, Action what)
    {
        Log.Debug($"The random player {deed}");
        deeds.Enqueue(deed);
        if (deeds.Count > ReportedActions)
            deeds.Dequeue();
        what();
    }
}
