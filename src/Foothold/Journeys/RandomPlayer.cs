using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Presses things at random, starting with whatever it has seen least. It has no plan, little patience and unsteady hands, and
/// the game mustn't mind: afterwards there is a way home, and the game shows what the server has.
/// </summary>
/// <param name="seed">A different one gives different presses.</param>
sealed partial class RandomPlayer(Play play, int seed)
{
    /// <summary>Seconds between two actions.</summary>
    const double Glance = 0.3;

    /// <summary>How many of its last actions are reported if it fails.</summary>
    const int Remembered = 12;

    /// <summary>How many letters are enough to identify a button.</summary>
    const int NameLength = 24;

    readonly Random whims = new(seed);
    readonly Dictionary<string, int> pressed = [];
    readonly Queue<string> deeds = [];

    public void Wander(int steps)
    {
        try
        {
            while (steps-- > 0 && !play.World.IsOver)
                Act();
            if (!play.World.IsOver)
                Return();
        }
        catch (JourneyException) when (play.World.IsOver) { }
        catch (JourneyException failure)
        {
            throw new JourneyException($"{failure.Message}\nThe last actions: {string.Join("; ", deeds)}");
        }
        Log.Debug($"Pressed {string.Join(", ", pressed.Keys.Where(name => !name.StartsWith('/')))}");
        // It has found the way out by itself
        if (play.World.IsOver)
            play.Quit();
    }

    /// <summary>The connection is good again by now.</summary>
    void Return()
    {
        play.Backend.Server.Faults.Clear();
        Note("goes home", () => WayHome.Take(play));
        ServerComparison.Check(play);
    }

    /// <summary>The control it has pressed least. Rows of the same list, and buttons with the same words, are much alike.</summary>
    (Vector2 Place, string Name)? Choose()
    {
        var found = play
            .World.Interface.VisibleElements()
            .Where(element => element.Enabled && element.Touchable && element.Object.Get<Control>() is not null)
            .Select(element => (element.Place, Name: NameOf(element.Object), Path: WithoutNumbers(element.Object.Path)))
            .OrderBy(one => pressed.GetValueOrDefault(one.Name) + pressed.GetValueOrDefault(one.Path))
            .ThenBy(_ => whims.Next())
            .FirstOrDefault();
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

    /// <summary>Numbers change all the time, but it is still the same button.</summary>
    static string WithoutNumbers(string text) => string.Concat(text.Where(letter => !char.IsAsciiDigit(letter)));

    void Note(string deed, Action what)
    {
        deeds.Enqueue(deed);
        if (deeds.Count > Remembered)
            deeds.Dequeue();
        what();
    }
}
