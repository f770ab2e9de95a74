namespace Foothold.Stage;

/// <summary>
/// The path maps in use. People going to nearly the same place share one, and walk the last part in a straight line. Only a
/// few are updated at a time; until its turn comes, the old one stays in use.
/// </summary>
sealed class FlowFields(Terrain terrain)
{
    /// <summary>How far from its goal a path map can still be used, in cells.</summary>
    const int Near = 4;

    /// <summary>After this many steps without use, a flow field is released.</summary>
    const int Patience = 50;

    /// <summary>The number of cells after which a step has done enough. The last map may exceed it.</summary>
    const int Effort = 6000;

    readonly SearchFrontier front = new(terrain);
    readonly List<FlowField> used = [];
    readonly List<FlowField> idle = [];
    long step;
    int turn;

    public FlowField To(in Pathfinder.Goal goal, float room)
    {
        foreach (var flow in used)
            if (LeadsNear(flow.Goal, goal, room))
                return Use(flow);
        var fresh = idle.Count > 0 ? idle[^1] : new(terrain, front);
        idle.Remove(fresh);
        fresh.Lead(goal.Cell);
        used.Add(fresh);
        return Use(fresh);
    }

    public void Step()
    {
        step++;
        for (var i = used.Count - 1; i >= 0; i--)
        {
            if (step - used[i].LastUsed <= Patience)
                continue;
            idle.Add(used[i]);
            used.RemoveAt(i);
        }
        var done = 0;
        // Somebody is standing still, waiting for a new one
        foreach (var flow in used)
            if (!flow.IsFound && done < Effort)
                done += flow.Find();
        for (var tried = 0; tried < used.Count && done < Effort; tried++)
        {
            turn = (turn + 1) % used.Count;
            var flow = used[turn];
            if (!flow.IsCurrent)
                done += flow.Find();
        }
    }

    public void Forget()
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

    /// <summary>Whether the goal is close to the end of the path, and in a straight line from there.</summary>
    bool LeadsNear(int end, in Pathfinder.Goal goal, float room)
    {
        if (end == goal.Cell)
            return true;
        float x = end % terrain.Stride + 0.5f;
        float z = end / terrain.Stride + 0.5f;
        return MathF.Abs(x - goal.X) <= Near
            && MathF.Abs(z - goal.Z) <= Near
            && terrain.IsOpen(end)
            && terrain.IsClear(x, z, goal.X, goal.Z, room + 0.05f);
    }
}
