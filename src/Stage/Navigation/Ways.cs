namespace Foothold.Stage;

/// <summary>
/// The ways in use. Who wants to go to nearly the same place shares one: the last part goes by sight. They are found anew a
/// few at a time, and until its turn comes everybody keeps the old one.
/// </summary>
sealed class Ways(Terrain terrain)
{
    /// <summary>How far from its end a way still serves, in cells.</summary>
    const int Near = 4;

    /// <summary>Steps without anybody on it, after which a way is given back.</summary>
    const int Patience = 50;

    /// <summary>Cells after which a step has done enough. The last way may go beyond.</summary>
    const int Effort = 6000;

    readonly Front front = new();
    readonly List<Way> used = [];
    readonly List<Way> idle = [];
    long step;
    int turn;

    public Way To(in Guide.Goal goal, float room)
    {
        foreach (var way in used)
            if (LeadsNear(way.Goal, goal, room))
                return Use(way);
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
        // For a new way somebody is standing and waiting
        foreach (var way in used)
            if (!way.IsFound && done < Effort)
                done += way.Find();
        for (var tried = 0; tried < used.Count && done < Effort; tried++)
        {
            turn = (turn + 1) % used.Count;
            var way = used[turn];
            if (!way.IsCurrent)
                done += way.Find();
        }
    }

    public void Forget()
    {
        idle.AddRange(used);
        used.Clear();
        turn = 0;
    }

    Way Use(Way way)
    {
        way.LastUsed = step;
        return way;
    }

    /// <summary>From the end of the way the goal is in sight, and not far.</summary>
    bool LeadsNear(int end, in Guide.Goal goal, float room)
    {
        if (end == goal.Cell)
            return true;
        float x = end % Terrain.Stride + 0.5f;
        float z = end / Terrain.Stride + 0.5f;
        return MathF.Abs(x - goal.X) <= Near
            && MathF.Abs(z - goal.Z) <= Near
            && terrain.IsOpen(end)
            && terrain.IsClear(x, z, goal.X, goal.Z, room + 0.05f);
    }
}
