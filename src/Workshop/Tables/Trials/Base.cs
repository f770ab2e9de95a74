namespace Foothold.Workshop.Tables;

/// <summary>The base of a player who doesn't exist: everything that his command centre allows, one level behind on average.</summary>
public sealed class Base(Realm realm)
{
    const int Size = 52, Shore = 5;

    public readonly record struct Part(BuildingKind Kind, int Level, int X, int Z);

    /// <param name="against">Its towers are chosen for these attackers; null for a mixture.</param>
    /// <param name="turn">Another turn, another base.</param>
    public List<Part> Build(int centre, string nation, Target? against, int turn)
    {
        List<(BuildingKind, int)> wanted = [(realm.Buildings[Realm.Centre], centre)];
        foreach (var row in realm.Buildings)
        {
            // Of two towers that can change into each other, the first stands for both
            if (!row.Fits(nation) || row.Reference is not [Realm.Centre, ..] || row.Kind is "BAR" or "AIR" or "AHA" or "DFO" || row.Changes.Any(other => other < row.Id)) continue;
            var chosen = against is { } target && row.Shoots
                ? row.Changes.Select(id => realm.Buildings[id]).Prepend(row).MaxBy(tower => tower.Against(target) / (tower.Against(Target.Men) + tower.Against(Target.Tanks)))!
                : row;
            wanted.AddRange(Enumerable.Repeat((chosen, Math.Max(1, realm.Reach(chosen, centre - 1))), (int)chosen.Allowed[centre - 1]));
        }
        return Place(wanted, turn);
    }

    /// <summary>Stores close to the centre, guns around them, the rest outside.</summary>
    static List<Part> Place(List<(BuildingKind Kind, int Level)> wanted, int turn)
    {
        var (placed, taken, index) = (new List<Part>(), new bool[Size + 9, Size + 9], 0);
        foreach (var (kind, level) in wanted.OrderBy(part => Ring(part.Kind)))
        {
            // Guns that shoot far stand behind
            var (ring, angle) = (kind.Near >= 5 ? 6 : Ring(kind), index++ * 2.4 + turn);
            if (Nearest(taken, kind, 28 + ring * Math.Cos(angle), 26 + ring * Math.Sin(angle)) is not var (x, z)) continue;
            // Lanes between the houses
            var lane = kind.Kind is "DFO" or "MIN" ? 0 : 1;
            foreach (var (i, j) in Covered(kind, x, z, lane)) taken[i, j] = true;
            placed.Add(new(kind, level, x, z));
        }
        return placed;
    }

    static int Ring(BuildingKind building) => building.Kind switch { "COM" => 0, "RST" => 7, "DFB" => 11, "DUB" => 12, "DFO" => 18, _ => 15 };

    static (int X, int Z)? Nearest(bool[,] taken, BuildingKind kind, double toX, double toZ)
    {
        var (best, place) = (double.MaxValue, default((int, int)?));
        for (var x = 6; x < 49; x++)
            for (var z = 3; z < 49; z++)
            {
                var distance = (x - toX) * (x - toX) + (z - toZ) * (z - toZ);
                if (distance >= best || !Covered(kind, x, z).All(cell => cell.X is >= Shore and < Size && cell.Z is >= 0 and < Size && !taken[cell.X, cell.Z])) continue;
                (best, place) = (distance, (x, z));
            }
        return place;
    }

    public static IEnumerable<(int X, int Z)> Covered(BuildingKind kind, int x, int z, int more = 0)
    {
        for (var i = 0; i < kind.Cells[0] + more; i++)
            for (var j = 0; j < kind.Cells[1] + more; j++)
                yield return (x + i - kind.Cells[0] / 2, z + j - kind.Cells[1] / 2);
    }
}
