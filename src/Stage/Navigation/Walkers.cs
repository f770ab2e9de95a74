namespace Foothold.Stage;

/// <summary>Everybody walking on the field, and the obstacles in their way.</summary>
public sealed class Walkers
{
    readonly List<Walker> walkers = [];
    readonly List<Obstacle> obstacles = [];
    readonly Terrain terrain;
    readonly Pathfinder pathfinder;
    readonly Crowd crowd;
    int numbers;

    /// <summary>A square field of cells, each one unit wide.</summary>
    /// <param name="firstX">The centre of the first cell.</param>
    /// <param name="size">The number of cells along each side.</param>
    public Walkers(float firstX, float firstZ, int size)
    {
        terrain = new(firstX, firstZ, size);
        pathfinder = new(terrain);
        crowd = new(terrain);
    }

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
        obstacle.Leave(terrain);
    }

    /// <summary>Resets the numbering and all known paths, for the next battle.</summary>
    internal void Forget()
    {
        numbers = 0;
        pathfinder.Clear();
    }

    internal void Step(float seconds)
    {
        Settle();
        pathfinder.Step();
        crowd.Clear();
        foreach (var walker in walkers)
            crowd.Add(walker.BodyIn(terrain));
        foreach (var obstacle in obstacles)
            if (obstacle.IsSoft)
                crowd.Add(obstacle.BodyIn(terrain));
        for (var i = 0; i < walkers.Count; i++)
            walkers[i].Step(terrain, pathfinder, crowd, i, seconds);
    }

    /// <summary>Blocks the cells of everything that was added or moved since the last step.</summary>
    void Settle()
    {
        foreach (var obstacle in obstacles)
            obstacle.Settle(terrain);
    }
}
