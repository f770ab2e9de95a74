using System.IO.Enumeration;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>What can be seen on the interface, by the words that a player reads, by name or by path.</summary>
static class Sights
{
    const int Nearest = 5;

    /// <summary>Stars stand for any letters: "*/ 50" finds "42 / 50".</summary>
    public static Target Of(string text) =>
        new($"\"{text}\"", play => Find(play, text) is { } seen ? new(seen.Place.Middle, seen.Object) : null);

    /// <summary>The one that shares the smallest part of the screen with the neighbour, as a key does with the words of its row.</summary>
    public static Target Of(string text, string neighbour) =>
        new(
            $"\"{text}\" beside \"{neighbour}\"",
            play =>
            {
                if (Find(play, neighbour) is not { } known)
                    return null;
                var found = All(play, text).Where(seen => seen.Object != known.Object).ToArray();
                for (var part = known.Object; part is not null; part = part.Parent)
                    foreach (var seen in found)
                        if (Belongs(seen.Object, part))
                            return new(seen.Place.Middle, seen.Object);
                return null;
            }
        );

    /// <summary>An object, by the largest thing that can be seen of it.</summary>
    public static Spot? On(Play play, SceneObject one) =>
        play
            .World.Interface.AllSeen()
            .Where(seen => Belongs(seen.Object, one))
            .OrderByDescending(seen => seen.Place.Width * seen.Place.Height)
            .Select(seen => new Spot(seen.Place.Middle, one))
            .FirstOrDefault();

    /// <summary>The words on an object, or on whatever lies on it.</summary>
    public static string Words(Play play, SceneObject one) =>
        string.Join(
            ' ',
            play.World.Interface.AllSeen()
                .Where(seen => seen.Words.Length > 0 && Belongs(seen.Object, one))
                .Select(seen => seen.Words)
                .Reverse()
        );

    public static string Missing(Play play, string name)
    {
        var texts = play
            .World.Interface.AllSeen()
            .SelectMany(seen => (string[])[seen.Words, seen.Object.Name])
            .Where(text => text.Length > 0)
            .Distinct()
            .OrderBy(text => Distance(text, name.Trim('"')))
            .Take(Nearest)
            .Select(text => $"\"{text}\"")
            .ToArray();
        return texts.Length == 0
            ? $"{name} isn't there, and nothing else is."
            : $"{name} isn't there. Nearest to it: {string.Join(", ", texts)}.";
    }

    /// <summary>Why a finger can't get at the spot; null if it can.</summary>
    public static string? Obstacle(Play play, Spot spot)
    {
        var size = play.World.ScreenSize;
        if (!new Area(0, 0, size.X, size.Y).Contains(spot.Place))
            return "It lies outside of the picture.";
        if (spot.Obstacle is { } obstacle)
            return obstacle;
        if (spot.Object is not { } wanted || play.World.Interface.At(spot.Place)?.Object is not { } front)
            return null;
        var isThere =
            Belongs(front, wanted)
            || Belongs(wanted, front)
            || front.GetInParents<Control>() is { } control && control == wanted.GetInParents<Control>();
        return isThere ? null : $"{front.Path} lies in front of it.";
    }

    static Seen? Find(Play play, string text) => All(play, text).Select(seen => (Seen?)seen).FirstOrDefault();

    static IEnumerable<Seen> All(Play play, string text) =>
        play
            .World.Interface.AllSeen()
            .Where(seen => text.StartsWith('/') ? seen.Object.Path == text : Says(text, seen.Words) || Says(text, seen.Object.Name));

    /// <summary>Journeys are written in English, whatever the game speaks.</summary>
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

    /// <summary>How many letters must change to turn one text into the other.</summary>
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
