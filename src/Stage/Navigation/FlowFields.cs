namespace Foothold.Stage;

/// <summary>
/// The flow fields in use. People going to nearly the same place share one, and walk the last part in a straight line. After a
/// change on the ground, only a few are updated per step; until then, people follow the old paths.
/// </summary>
sealed class FlowFields(Terrain terrain)
{
    /// <summary>The maximum distance between the goal of a flow field and that of somebody who uses it, in cells.</summary>
    const int MaxDetour = 4;

    /// <summary>After this many steps without use, a flow field is released.</summary>
    const int MaxIdleSteps = 50;

    /// <summary>No further update begins in a step once this many cells have been searched.</summary>
    const int CellsPerStep = 6000;

    readonly SearchFrontier frontier = new(terrain);
    readonly List<FlowField> used = [];
    readonly List<FlowField> idle = [];
    long step;

    /// <summary>The index of the flow field that was last checked for an update.</summary>
    int turn;

    /// <summary>The flow field for a goal, which may still have to be calculated.</summary>
    /// <param name="room">The space that the walker needs on each side.</param>
    public FlowField To(in Pathfinder.Goal goal, float room)
    {
        foreach (var flow in used)
            if (LeadsNear(flow.Goal, goal, room))
                return Use(flow);
        var fresh = idle.Count > 0 ? idle[^1] : new(terrain, frontier);
        idle.Remove(fresh);
        fresh.SetGoal(goal.Cell);
        used.Add(fresh);
        return Use(fresh);
    }

    public void Step()
    {
        step++;
        for (var i = used.Count - 1; i >= 0; i--)
        {
            if (step - used[i].LastUsed <= MaxIdleSteps)
                continue;
            idle.Add(used[i]);
            used.RemoveAt(i);
        }
        var searched = 0;
        // New ones come first, because somebody is standing still and waiting for them
        foreach (var flow in used)
            if (!flow.IsFound && searched < CellsPerStep)
                searched += flow.Update();
        for (var tried = 0; tried < used.Count && searched < CellsPerStep; tried++)
        {
            turn = (turn + 1) % used.Count;
            var flow = used[turn];
            if (!flow.IsCurrent)
                searched += flow.Update();
        }
    }

    public void Clear()
    {
        idle.AddRange(used);
        used.Clear();
        turn = 0;
    }

    FlowField Use(FlowField flow)
    {
        flow.LastUsed = step;
        return flow;
    }

    /// <summary>Whether a path that ends in this cell can be continued to the goal in a short straight line.</summary>
    bool LeadsNear(int end, in Pathfinder.Goal goal, float room)
    {
        if (end == goal.Cell)
            return true;
        float x = end % terrain.Stride + 0.5f;
        float z = end / terrain.Stride + 0.5f;
        return MathF.Abs(x - goal.X) <= MaxDetour
            && MathF.Abs(z - goal.Z) <= MaxDetour
            && terrain.IsOpen(end)
            && terrain.IsClear(x, z, goal.X, goal.Z, room + 0.05f);
    }
}
