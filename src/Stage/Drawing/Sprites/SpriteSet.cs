namespace Foothold.Stage;

/// <summary>
/// How something looks: one picture, or nine headings of which seven serve mirrored for the other side, or sixteen; with its
/// shadow, its glow and the named places on it.
/// </summary>
public sealed class SpriteSet(string name, Sprite[] sides, SpriteSet? shadow = null, SpriteSet? glow = null)
{
    readonly Dictionary<string, Vector2[]> sockets = [];

    public string Name => name;

    /// <summary>The shadow that is drawn for this very picture. What turns shares one with its kind and is told which.</summary>
    public SpriteSet? Shadow => shadow;

    /// <summary>Light that is added to the picture at the end.</summary>
    public SpriteSet? Glow => glow;

    /// <summary>What never rests on it: its flag, its wheels, the smoke of its chimneys. Each has its place, as a socket has.</summary>
    internal List<(SpriteClip Clip, Vector2 At)> Moves { get; } = [];

    public bool Turns => sides.Length > 1;

    /// <summary>Everything that is drawn with it.</summary>
    internal IEnumerable<Sprite> Sprites =>
        [
            .. sides,
            .. shadow?.Sprites ?? [],
            .. glow?.Sprites ?? [],
            .. Moves.SelectMany(move => move.Clip.Frames).SelectMany(frame => frame.Sprites),
        ];

    /// <summary>The picture for a heading. Some frames of an effect have nothing to show but their glow.</summary>
    public Sprite? At(int heading, out bool mirrored)
    {
        heading &= 15;
        mirrored = sides.Length == 9 && heading > 8;
        return sides.Length switch
        {
            0 => null,
            1 => sides[0],
            _ => sides[mirrored ? 16 - heading : heading],
        };
    }

    /// <summary>A named place on the picture, in units on the screen from where it stands; up is more.</summary>
    public Vector2? Socket(string socket, int heading = 0) =>
        sockets.TryGetValue(socket, out var places) ? places[Turns ? heading & 15 : 0] : null;

    internal void AddSocket(string socket, int heading, Vector2 at)
    {
        if (!sockets.TryGetValue(socket, out var places))
        {
            places = new Vector2[Headings.Count];
            sockets.Add(socket, places);
        }
        places[heading] = at;
    }
}
