using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// Shell damage to a building that was modelled intact: holes surrounded by soot, and cracks in the walls. The holes are where
/// the viewer can see them, high up and well apart. The fourth number of each is its radius.
/// </summary>
public static class ShellHoles
{
    public static Vector4[] Find(Mesh mesh, int count)
    {
        var (min, max) = mesh.Bounds();
        var tree = new BoundsTree(mesh);
        var camera = new Camera();
        var dice = new Dice(mesh.Triangles.Count);
        var seen = new List<Vector3>();
        for (var i = 0; i < 600; i++)
        {
            var through = new Vector3(dice.Between(min.X, max.X), dice.Between(min.Y, max.Y), dice.Between(min.Z, max.Z));
            if (tree.FindNearest(through + camera.Back * 40, -camera.Back, 80, out var hit))
                seen.Add(through + camera.Back * (40 - hit.Distance));
        }
        // Flag poles and masts have few neighbours
        seen = [.. seen.OrderByDescending(at => seen.Count(other => Vector3.DistanceSquared(at, other) < 0.25f)).Take(seen.Count / 2)];
        var holes = new List<Vector4>();
        while (holes.Count < count)
        {
            float Apart(Vector3 at) =>
                MathF.Min(2.5f, holes.Select(hole => Vector3.Distance(at, new(hole.X, hole.Y, hole.Z))).DefaultIfEmpty(0).Min());
            var best = seen.MaxBy(at => at.Z * 0.35f + Apart(at) - 0.25f * new Vector2(at.X, at.Y).Length());
            holes.Add(new(best, dice.Between(0.36f, 0.54f)));
        }
        return [.. holes];
    }

    /// <summary>Each hole adds a socket "fire-0" and so on, where the game puts a fire.</summary>
    public static Mesh Build(Action<Modeler> make, Vector4[] holes) =>
        Modeler.Build(m =>
        {
            make(m.Repainted(paint => paint.With(Patterns.Battered(holes))));
            for (var i = 0; i < holes.Length; i++)
                m.Socket($"fire-{i}", holes[i].X, holes[i].Y, holes[i].Z);
        });
}
