namespace Foothold.Client;

/// <summary>
/// The zones in which troops may come ashore or parachute: along the water, or along the edge of a field without any.
/// </summary>
static class LandingZone
{
    sealed class SessionState
    {
        public Vector3[] shore = [];
    }

    // Both zones follow the shore from the first z to the last, in steps of this size
    const float FirstZ = -2;
    const float LastZ = 54;
    const float StepZ = 2;

    // How far inland the two zones reach
    const float BeachDepth = 5;
    const float DropDepth = 66;

    /// <summary>How far the marks of both zones reach into the water.</summary>
    const float MarkInSea = 0.5f;

    // How far beyond the mark a tap still counts: out in the water, and on the sand of wide beaches
    const float Offshore = 8;
    const float Inland = 2.5f;

    /// <summary>The x at which a field without a shore begins.</summary>
    const float EdgeX = -9;

    /// <summary>How far a boat runs up the beach.</summary>
    const float BoatOnBeach = 1;

    static ref Vector3[] shore => ref Session.Now.Of<SessionState>().shore;

    public static void Build(Landscape ground)
    {
        // A pond isn't the sea
        shore =
            ground.Route("shore-0") is { } way && Array.Exists(way, at => at.Z < FirstZ) && Array.Exists(way, at => at.Z > LastZ)
                ? way
                : [];
        if (shore.Length > 0)
            _ = new SceneObject("IS OCEAN");
        float[] line = [.. Enumerable.Range(0, (int)((LastZ - FirstZ) / StepZ) + 1).Select(i => ShoreAt(FirstZ + i * StepZ))];
        var (seaward, inland) = shore.Length > 0 ? (Offshore, Inland) : (0, 0);
        BuildZone("AREA_LANDINGCRAFT", line, BeachDepth, seaward, inland);
        BuildZone("AREA_DROPSHIP", line, DropDepth, 0, 0);
    }

    /// <summary>Returns where a boat that is sent to this place runs aground.</summary>
    public static Vector3 Beached(Vector3 goal) => goal with { X = ShoreAt(goal.Z) + BoatOnBeach };

    /// <summary>Returns this place, or the beach behind it if the place is in the water.</summary>
    public static Vector3 Ashore(Vector3 goal) => goal with { X = MathF.Max(goal.X, ShoreAt(goal.Z) + BoatOnBeach) };

    /// <summary>Returns the x at which the sea ends. If there are several shores, the one nearest to the base counts.</summary>
    static float ShoreAt(float z)
    {
        var found = float.NegativeInfinity;
        for (var i = 1; i < shore.Length; i++)
        {
            var a = shore[i - 1];
            var b = shore[i];
            if (a.Z <= z == b.Z <= z)
                continue;
            var x = a.X + (b.X - a.X) * (z - a.Z) / (b.Z - a.Z);
            if (x < 0)
                found = MathF.Max(found, x);
        }
        return found > float.NegativeInfinity ? found : EdgeX;
    }

    /// <param name="seaward">How far out beyond the mark a tap still counts.</param>
    /// <param name="inland">The same on the side of the base.</param>
    static void BuildZone(string name, float[] line, float depth, float seaward, float inland)
    {
        var shown = new SceneObject("Shown", new SceneObject(name)) { Active = false, Layer = Layers.Landing };
        for (var i = 0; i < line.Length; i++)
        {
            var middle = line[i] - MarkInSea + (depth - seaward + inland) / 2;
            shown.Add<BoxCollider>(box =>
            {
                box.Centre = new(middle, 0, FirstZ + i * StepZ);
                box.Size = new(depth + seaward + inland, 0.1f, StepZ);
            });
        }
        var shape = Shapes.Build(path =>
        {
            path.MoveTo(line[0] - MarkInSea, FirstZ);
            for (var i = 1; i < line.Length; i++)
                path.LineTo(line[i] - MarkInSea, FirstZ + i * StepZ);
            for (var i = line.Length - 1; i >= 0; i--)
                path.LineTo(line[i] - MarkInSea + depth, FirstZ + i * StepZ);
            path.Close();
        });
        shown.Add<GroundMark>(mark =>
        {
            mark.Shape = shape;
            mark.Fill = Theme.GoodOnDark.Fade(.3f);
            mark.Line = Theme.White.Fade(.8f);
            mark.Width = .16f;
        });
    }
}
