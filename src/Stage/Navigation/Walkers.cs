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

    /// <summary>Blocks what has come or moved since the last step.</summary>
    void Settle()
    {
        foreach (var obstacle in obstacles)
            obstacle.Settle(guide.Terrain);
    }
}
