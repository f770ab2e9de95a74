namespace Foothold.Stage;

/// <summary>
/// What something looks like: one picture, or nine directions of which seven are mirrored for the other side, or sixteen; with
/// its shadow, its glow and its named points.
/// </summary>
public sealed class SpriteSet(string name, Sprite[] sides, SpriteSet? shadow = null, SpriteSet? glow = null)
{
    readonly Dictionary<string, Vector2[]> sockets = [];

    public string Name => name;

    /// <summary>
    /// The shadow of this particular picture. Rotating things share one per kind, which is set on their SpriteView instead.
    /// </summary>
    public SpriteSet? Shadow => shadow;

    /// <summary>Light that is added on top of the picture.</summary>
    public SpriteSet? Glow => glow;

    /// <summary>
    /// The parts that are always moving: a flag, wheels, smoke from the chimneys. Each has a position, like a socket.
    /// </summary>
    internal List<(SpriteClip Clip, Vector2 At)> MovingParts { get; } = [];

    public bool Turns => sides.Length > 1;

    /// <summary>All sprites that are drawn together with this picture.</summary>
    internal IEnumerable<Sprite> Sprites =>
        [
            .. sides,
            .. shadow?.Sprites ?? [],
            .. glow?.Sprites ?? [],
            .. MovingParts.SelectMany(move => move.Clip.Frames).SelectMany(frame => frame.Sprites),
        ];

    /// <summary>The picture for a heading. Some frames of an effect consist only of glow.</summary>
    public Sprite? At(int heading, out bool mirrored)
    {
        var side = Side(heading, out mirrored);
        return sides.Length == 0 ? null : sides[side];
    }

    /// <summary>A named point on the picture, in screen units from its anchor; y points up. It is mirrored with the picture.</summary>
    public Vector2? Socket(string socket, int heading = 0) =>
        sockets.TryGetValue(socket, out var places) ? places[Side(heading, out var mirrored)] * new Vector2(mirrored ? -1 : 1, 1) : null;

    int Side(int heading, out bool mirrored)
    {
        heading = Turns ? heading & 15 : 0;
        mirrored = sides.Length == 9 && heading > 8;
        return mirrored ? 16 - heading : heading;
    }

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
