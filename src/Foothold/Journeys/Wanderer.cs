using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Somebody who presses whatever he sees, what he has seen least before all. He has no plan, and the game must not mind.</summary>
/// <param name="seed">Another one has other whims.</param>
sealed class Wanderer(Play play, int seed)
{
    /// <summary>Seconds between two deeds.</summary>
    const double Glance = 0.3;

    /// <summary>Sometimes he waits long enough that something comes to its end.</summary>
    const double Rest = 6;

    /// <summary>How many of his last deeds are told if he fails.</summary>
    const int Remembered = 12;

    /// <summary>So many letters tell one key from another.</summary>
    const int Telling = 24;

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
        catch (JourneyFailure) when (play.World.IsOver) { }
        catch (JourneyFailure failure)
        {
            throw new JourneyFailure($"{failure.Message}\nHe did: {string.Join("; ", deeds)}");
        }
        Console.WriteLine($"He pressed {string.Join(", ", pressed.Keys)}");
        // He has found the way out by himself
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

    /// <summary>The control that he has pressed least.</summary>
    void Choose()
    {
        var found = play
            .World.Interface.AllSeen()
            .Where(seen => seen.Enabled && seen.Touchable && seen.Object.Get<Control>() is not null)
            .Select(seen => (seen.Place, Name: NameOf(seen.Object)))
            .OrderBy(one => pressed.GetValueOrDefault(one.Name))
            .ThenBy(_ => whims.Next())
            .FirstOrDefault();
        if (found.Name is null)
            return;
        pressed[found.Name] = pressed.GetValueOrDefault(found.Name) + 1;
        Touch(found.Place.Middle, found.Name);
    }

    /// <summary>Numbers change all the time; it is the same key all the same.</summary>
    string NameOf(SceneObject one)
    {
        var words = string.Concat(Sights.Words(play, one).Where(letter => !char.IsAsciiDigit(letter)));
        return $"{one.Name} {words[..Math.Min(words.Length, Telling)]}".Trim();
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
