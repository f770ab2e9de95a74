using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Fields;

/// <summary>Where trees, bushes and rocks grow by themselves: never on building cells or where people walk.</summary>
public static class Growth
{
    /// <summary>
    /// How dense the trees are, from 0 on open land to 1 in the middle of a wood. The edges of woods are winding.
    /// </summary>
    public static float Density(Field field, Vector2 at)
    {
        var middle = new Vector2(FieldPlan.Cells / 2f);
        var off = Vector2.Max(Vector2.Abs(at - middle) - middle, Vector2.Zero).Length();
        if (off <= 0)
            return 0;
        var patches = Noise.Cloudy(new(at * 0.09f, 3));
        var wood = Noise.Ramp(0, 3, off - 2 - 14 * MathF.Max(0, 0.62f - patches)) * Noise.Ramp(0.3f, 0.42f, patches + 0.004f * off);
        return wood * Noise.Ramp(3, 6, field.Shore.Inland(at)) * (1 - field.Masks.Open(at));
    }

    public static IEnumerable<(string Sprite, Vector2 At, float Size)> All(Field field)
    {
        foreach (var (_, sprite, places) in field.Plan.Placed)
        foreach (var at in places)
            yield return (sprite, at, 1);
        var dice = new Dice(5);
        var view = field.View;
        var taken = new List<(Vector2 At, float Room)>[64, 64];
        // The large ones first, then whatever fits between them, and bushes at the edge of the wood
        foreach (var (kind, room, tries) in ((string, float, int)[])[("wood", 2.5f, 9000), ("tree", 1, 9000), ("bush", 0.7f, 7000)])
            for (var i = 0; i < tries; i++)
            {
                var at = view.Ground(dice.Between(0, view.Width), dice.Between(0, view.Height));
                var chance = dice.Next();
                var tone = Noise.Smooth(new(at * 0.12f, 3)) + dice.Between(-0.24f, 0.24f);
                var look = (int)(dice.Next() * 3);
                var size = dice.Between(0.8f, 1.2f);
                var density = Density(field, at);
                if (
                    kind switch
                    {
                        "wood" => density < 0.8f + 0.19f * chance,
                        "tree" => chance > 0.6f * density + 0.015f,
                        _ => chance > 2 * density * (1 - density) + 0.01f,
                    }
                )
                    continue;
                if (field.Shore.Inland(at) < 4 || IsOnCells(at) || IsUsedNear(field, at, room) || !TryTake(taken, at, room * size))
                    continue;
                var name = kind switch
                {
                    "wood" => tone < 0.4f ? "fir-wood"
                    : tone < 0.62f ? "oak-wood"
                    : "mixed-wood",
                    "tree" => tone < 0.42f ? "fir"
                    : tone < 0.74f ? "oak"
                    : tone < 0.86f ? "poplar"
                    : "rocks",
                    _ => "bush",
                };
                yield return ($"{name}-{look}", at, size);
            }
    }

    static bool IsOnCells(Vector2 at) => at.X > -1.5f && at.Y > -1.5f && at.X < FieldPlan.Cells + 0.5f && at.Y < FieldPlan.Cells + 0.5f;

    static bool IsUsedNear(Field field, Vector2 at, float room)
    {
        var far = room * 0.7f;
        foreach (var off in (ReadOnlySpan<Vector2>)[default, new(far, 0), new(-far, 0), new(0, far), new(0, -far)])
            if (field.Masks.InUse(at + off))
                return true;
        return false;
    }

    /// <summary>Plants keep their distance; a coarse grid finds the neighbours.</summary>
    static bool TryTake(List<(Vector2 At, float Room)>[,] taken, Vector2 at, float room)
    {
        const float size = 6;
        int x = (int)MathF.Floor(at.X / size) & 63;
        int y = (int)MathF.Floor(at.Y / size) & 63;
        for (var i = -1; i <= 1; i++)
        for (var j = -1; j <= 1; j++)
            foreach (var other in taken[x + i & 63, y + j & 63] ?? [])
                if (Vector2.Distance(other.At, at) < (other.Room + room) * 0.62f)
                    return false;
        (taken[x, y] ??= []).Add((at, room));
        return true;
    }
}
