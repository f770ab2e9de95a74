using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Models;

/// What shells and fire do to things that were built whole.
public static class Damage
{
    static readonly Vector3 ash = Tone.Hex("454143"), rust = Tone.Hex("7a4a30");

    /// Paint is gone, metal is brown and black.
    public static Material Burnt(Material paint) => new Material(Vector3.Lerp(ash, paint.Colour, 0.16f), 0.08f, 0, 0.5f)
        .With((in Spot s, ref Look look) =>
        {
            var patch = Noise.Cloudy(s.At * 2.6f);
            look.Colour = Vector3.Lerp(look.Colour * (0.55f + patch * 0.7f), rust, 0.4f * Noise.Ramp(0.56f, 0.74f, patch));
        });

    /// Half its health gone: shell holes, soot around them, cracks in the walls. The holes lie where the viewer sees
    /// them; each leaves a socket "fire-0" and so on, where the game lets it burn.
    public static void Half(Modeler m, Action<Modeler> make, int holes)
    {
        var spots = Spots(Modeler.Build(make), holes);
        make(m.Repainted(paint => paint.With(Patterns.Battered(spots))));
        for (var i = 0; i < spots.Length; i++)
            m.Socket($"fire-{i}", spots[i].X, spots[i].Y, spots[i].Z);
    }

    /// Looks at the model from the game's camera and picks high places that lie well apart.
    static Vector4[] Spots(Mesh mesh, int count)
    {
        var (min, max) = mesh.Bounds();
        var tree = new BoundsTree(mesh);
        var camera = new GameCamera(0);
        var dice = new Dice(mesh.Triangles.Count);
        var seen = new List<Vector3>();
        for (var i = 0; i < 600; i++)
        {
            var through = new Vector3(dice.Between(min.X, max.X), dice.Between(min.Y, max.Y), dice.Between(min.Z, max.Z));
            if (tree.Nearest(through + camera.Back * 40, -camera.Back, 80, out var hit))
                seen.Add(through + camera.Back * (40 - hit.Distance));
        }
        // Flag poles and masts have few neighbours
        seen = [.. seen.OrderByDescending(at => seen.Count(other => Vector3.DistanceSquared(at, other) < 0.25f)).Take(seen.Count / 2)];
        var spots = new List<Vector4>();
        while (spots.Count < count)
        {
            var best = seen.MaxBy(at => at.Z * 0.35f + MathF.Min(2.5f, spots.Select(s => Vector3.Distance(at, new(s.X, s.Y, s.Z))).DefaultIfEmpty(0).Min()) - 0.25f * new Vector2(at.X, at.Y).Length());
            spots.Add(new(best, dice.Between(0.36f, 0.54f)));
        }
        return [.. spots];
    }
}
