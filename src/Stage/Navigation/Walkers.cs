namespace Foothold.Stage;

/// <summary>Everybody who walks over the field, and what stands in their way.</summary>
public sealed class Walkers
{
    readonly List<Walker> walkers = [];
    readonly List<Obstacle> obstacles = [];
    readonly Guide guide = new();
    readonly Crowd crowd = new();
    int numbers;

    internal void Add(Walker walker)
    {
        walker.Number = numbers++;
        walkers.Add(walker);
    }

    internal void Remove(Walker walker) => walkers.Remove(walker);

    internal void Add(Obstacle obstacle) => obstacles.Add(obstacle);

    internal void Remove(Obstacle obstacle)
    {
        obstacles.Remove(obstacle);
        obstacle.Leave(guide.Terrain);
    }

    /// <summary>Whoever comes from now on is counted anew and finds no way that others have trodden.</summary>
    internal void Forget()
    {
        numbers = 0;
        guide.Forget();
    }

    internal void Step(float seconds)
    {
        Settle();
        guide.Step();
        crowd.Clear();
        foreach (var walker in walkers)
            crowd.Add(walker.Stand());
        foreach (var obstacle in obstacles)
            if (obstacle.IsSoft)
                crowd.Add(obstacle.Stand());
        for (var i = 0; i < walkers.Count; i++)
            walkers[i].Step(guide, crowd, i, seconds);
    }

    internal Route Find(Vector3 from, Vector3 to, float room)
    {
        Settle();
        float x = from.X + Terrain.ShiftX;
        float z = from.Z + Terrain.ShiftZ;
        float length = 0;
        var goal = guide.Aim(x, z, to.X + Terrain.ShiftX, to.Z + Terrain.ShiftZ, room);
        var corners = new List<Vector3>();
        for (var isLast = false; !isLast && corners.Count < Terrain.Size; )
        {
            var corner = guide.Look(x, z, goal, room, atOnce: true);
            length += Terrain.Distance(x, z, corner.X, corner.Z);
            x = corner.X;
            z = corner.Z;
            isLast = corner.IsLast;
            corners.Add(new(x - Terrain.ShiftX, to.Y, z - Terrain.ShiftZ));
        }
        return new(corners, length, goal.IsWhole);
    }

    /// <summary>Blocks what has come or moved since the last step.</summary>
    void Settle()
    {
        foreach (var obstacle in obstacles)
            obstacle.Settle(guide.Terrain);
    }
}
