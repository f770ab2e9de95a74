using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Presses things at random, starting with whatever it has seen least. It has no plan, and the game mustn't mind.
/// </summary>
/// <param name="seed">A different one gives different presses.</param>
sealed class RandomPlayer(Play play, int seed)
{
    /// <summary>Seconds between two actions.</summary>
    const double Glance = 0.3;

    /// <summary>Sometimes it waits long enough for something to finish.</summary>
    const double Rest = 6;

    /// <summary>How many of its last actions are reported if it fails.</summary>
    const int Remembered = 12;

    /// <summary>How many letters are enough to identify a button.</summary>
    const int NameLength = 24;

    static readonly Key[] keys = [Key.Escape, Key.Escape, Key.Enter, Key.Left, Key.Up, Key.Digit1, Key.Digit0, Key.Space];
    readonly Random whims = new(seed);
    readonly Dictionary<string, int> pressed = [];
    readonly Queue<string> deeds = [];

    public void Wander(int steps)
    {
        try
        {
            while (steps-- > 0 && !play.World.IsOver)
                Do();
        }
        catch (JourneyException) when (play.World.IsOver) { }
        catch (JourneyException failure)
        {
            throw new JourneyException($"{failure.Message}\nHe did: {string.Join("; ", deeds)}");
        }
        Console.WriteLine($"He pressed {string.Join(", ", pressed.Keys)}");
        // It has found the way out by itself
        if (play.World.IsOver)
            play.Quit();
    }

    void Do()
    {
        switch (whims.Next(20))
        {
            case 0:
                Press(keys[whims.Next(keys.Length)]);
                break;
            case 1:
                Note("drags", () => play.Drag(Anywhere(), Anywhere()));
                break;
            case 2:
                Note("turns the wheel", () => play.Wheel(whims.Next(-3, 4)));
                break;
            case 3 or 4 or 5:
                Touch(Anywhere(), "the field");
                break;
            case 6:
                Note("waits", () => play.Wait(Rest));
                break;
            default:
                Choose();
                break;
        }
        if (play.World.Input.TextPlace is not null)
            Note("writes", () => play.Type(whims.Next(2) == 0 ? "Harper" : "<b>7 ’ü"));
        play.Wait(Glance);
    }

    /// <summary>Chooses the control it has pressed least.</summary>
    void Choose()
    {
        var found = play
            .World.Interface.VisibleElements()
            .Where(element => element.Enabled && element.Touchable && element.Object.Get<Control>() is not null)
            .Select(element => (element.Place, Name: NameOf(element.Object)))
            .OrderBy(one => pressed.GetValueOrDefault(one.Name))
            .ThenBy(_ => whims.Next())
            .FirstOrDefault();
        if (found.Name is null)
            return;
        pressed[found.Name] = pressed.GetValueOrDefault(found.Name) + 1;
        Touch(found.Place.Middle, found.Name);
    }

    /// <summary>Ignores numbers: they change all the time, but it is still the same button.</summary>
    string NameOf(SceneObject one)
    {
        var words = string.Concat(ScreenSearch.Words(play, one).Where(letter => !char.IsAsciiDigit(letter)));
        return $"{one.Name} {words[..Math.Min(words.Length, NameLength)]}".Trim();
    }

    void Touch(Vector2 place, string name) => Note($"presses {name}", () => play.Tap(place));

    void Press(Key key) => Note($"presses {key}", () => play.Press(key, default));

    void Note(string deed, Action what)
    {
        deeds.Enqueue(deed);
        if (deeds.Count > Remembered)
            deeds.Dequeue();
        what();
    }

    Vector2 Anywhere() => new(whims.NextSingle() * play.World.ScreenSize.X, whims.NextSingle() * play.World.ScreenSize.Y);
}
