using System.IO.Enumeration;
using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Finds things on the interface by the words a player reads, by name or by path.</summary>
static class ScreenSearch
{
    const int Nearest = 5;

    /// <summary>How many seconds a list moves after a turn of the wheel.</summary>
    const double GlideTime = 0.4;

    /// <summary>Finds the element with this text or name. Asterisks stand for any letters: "*/ 50" finds "42 / 50".</summary>
    public static Target Of(string text) =>
        new($"\"{text}\"", play => Find(play, text) is { } element ? new(element.Place.Middle, element.Object) : null);

    /// <summary>
    /// Finds the element with this text that is closest to another text, as a button is to the words in its row.
    /// </summary>
    public static Target Of(string text, string neighbour) =>
        new(
            $"\"{text}\" beside \"{neighbour}\"",
            play =>
            {
                if (Find(play, neighbour) is not { } known)
                    return null;
                var found = All(play, text).Where(element => element.Object != known.Object).ToArray();
                for (var part = known.Object; part is not null; part = part.Parent)
                    foreach (var element in found)
                        if (Belongs(element.Object, part))
                            return new(element.Place.Middle, element.Object);
                return null;
            }
        );

    /// <summary>The centre of an object's largest visible part; null if none is visible.</summary>
    public static Spot? On(Play play, SceneObject one) =>
        play
            .World.Interface.VisibleElements()
            .Where(element => Belongs(element.Object, one))
            .OrderByDescending(element => element.Place.Width * element.Place.Height)
            .Select(element => new Spot(element.Place.Middle, one))
            .FirstOrDefault();

    /// <summary>Returns the words on an object and on everything inside it.</summary>
    public static string Words(Play play, SceneObject one) =>
        string.Join(
            ' ',
            play.World.Interface.VisibleElements()
                .Where(element => element.Words.Length > 0 && Belongs(element.Object, one))
                .Select(element => element.Words)
                .Reverse()
        );

    public static string Missing(Play play, string name)
    {
        var texts = play
            .World.Interface.VisibleElements()
            .SelectMany(element => (string[])[element.Words, element.Object.Name])
            .Where(text => text.Length > 0)
            .Distinct()
            .OrderBy(text => Distance(text, name.Trim('"')))
            .Take(Nearest)
            .Select(text => $"\"{text}\"")
            .ToArray();
        var more = LongList(play) is null ? "" : " New content may have moved it down the list: \"scroll to\" would find it there.";
        return texts.Length == 0
            ? $"{name} isn't there, and neither is anything else."
            : $"{name} isn't there. The closest matches are: {string.Join(", ", texts)}.{more}";
    }

    /// <summary>The list in front, if it is longer than what is visible of it.</summary>
    static ScrollView? LongList(Play play) =>
        play
            .World.Interface.VisibleElements()
            .Select(element => element.Object.GetInParents<ScrollView>())
            .FirstOrDefault(list => list is not null && list.Range != Vector2.Zero);

    /// <summary>Turns the wheel until the target is in view, or the list in front ends.</summary>
    public static void ScrollTo(Play play, Target target)
    {
        while (target.Find(play) is null)
        {
            var list = LongList(play) ?? throw new JourneyException(target.Missing(play));
            var offset = list.Offset;
            play.World.Input.Hover = On(play, list.Object)?.Position;
            play.Wheel(-1);
            play.Wait(GlideTime);
            if (list.Offset == offset)
                throw new JourneyException($"{target.Name} isn't in the list.");
        }
    }

    /// <summary>Returns the reason why a finger can't reach a spot, or null if it can.</summary>
    public static string? Obstacle(Play play, Spot spot)
    {
        var size = play.World.ScreenSize;
        if (!new Area(0, 0, size.X, size.Y).Contains(spot.Position))
            return "It is outside the picture.";
        if (spot.Obstacle is { } obstacle)
            return obstacle;
        if (spot.Object is not { } wanted || play.World.Interface.At(spot.Position)?.Object is not { } front)
            return null;
        var isThere =
            Belongs(front, wanted)
            || Belongs(wanted, front)
            || front.GetInParents<Control>() is { } control && control == wanted.GetInParents<Control>();
        return isThere ? null : $"{front.Path} is in front of it.";
    }

    static VisibleElement? Find(Play play, string text) => All(play, text).Select(element => (VisibleElement?)element).FirstOrDefault();

    static IEnumerable<VisibleElement> All(Play play, string text) =>
        play
            .World.Interface.VisibleElements()
            .Where(element =>
                text.StartsWith('/') ? element.Object.Path == text : Says(text, element.Words) || Says(text, element.Object.Name)
            );

    /// <summary>Whether words match a pattern, which is written in English whatever language the game is in.</summary>
    public static bool Says(string pattern, string words) => Array.Exists(Interpreter.Versions(pattern), version => Fits(version, words));

    public static bool Fits(string pattern, string text) =>
        pattern == text || FileSystemName.MatchesSimpleExpression(pattern, text, ignoreCase: false);

    static bool Belongs(SceneObject one, SceneObject above)
    {
        for (var at = one; at is not null; at = at.Parent)
            if (at == above)
                return true;
        return false;
    }

    /// <summary>Returns how many letters must change to turn one text into the other.</summary>
    static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 1; i <= from.Length; i++)
        {
            var corner = row[0]++;
            for (var j = 1; j <= to.Length; j++)
            {
                var changed = corner + (char.ToLowerInvariant(from[i - 1]) == char.ToLowerInvariant(to[j - 1]) ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
