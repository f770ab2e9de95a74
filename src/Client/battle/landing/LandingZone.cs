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
    const float First = -2;
    const float Last = 54;
    const float Step = 2;

    // How far inland the two zones reach
    const float Beach = 5;
    const float Drop = 66;

    /// <summary>How far their marks reach into the water.</summary>
    const float InSea = 0.5f;

    /// <summary>How far out in the water a tap still counts.</summary>
    const float Offshore = 8;

    /// <summary>The x at which a field without a shore begins.</summary>
    const float Edge = -9;

    /// <summary>How far a boat runs up the beach.</summary>
    const float Bow = 1;

    static ref Vector3[] shore => ref Session.Now.Of<SessionState>().shore;

    public static void Build(Landscape ground)
    {
        // A pond isn't the sea
        shore =
            ground.Route("shore-0") is { } way && Array.Exists(way, at => at.Z < First) && Array.Exists(way, at => at.Z > Last) ? way : [];
        if (shore.Length > 0)
            _ = new SceneObject("IS OCEAN");
        float[] line = [.. Enumerable.Range(0, (int)((Last - First) / Step) + 1).Select(i => ShoreAt(First + i * Step))];
        Zone("AREA_LANDINGCRAFT", line, Beach, shore.Length > 0 ? Offshore : 0);
        Zone("AREA_DROPSHIP", line, Drop, offshore: 0);
    }

    /// <summary>Returns where a boat that is sent to this place runs aground.</summary>
    public static Vector3 Beached(Vector3 goal) => goal with { X = ShoreAt(goal.Z) + Bow };

    /// <summary>Returns this place, or the beach behind it if the place is in the water.</summary>
    public static Vector3 Ashore(Vector3 goal) => goal with { X = MathF.Max(goal.X, ShoreAt(goal.Z) + Bow) };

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
        return found > float.NegativeInfinity ? found : Edge;
    }

    /// <param name="offshore">How far out in the water a tap still counts. The mark doesn't show it.</param>
    static void Zone(string name, float[] line, float depth, float offshore)
    {
        var shown = new SceneObject("Shown", new SceneObject(name)) { Active = false, Layer = Layers.Landing };
        for (var i = 0; i < line.Length; i++)
        {
            var middle = line[i] - InSea + (depth - offshore) / 2;
            shown.Add<BoxCollider>(box =>
            {
                box.Centre = new(middle, 0, First + i * Step);
                box.Size = new(depth + offshore, 0.1f, Step);
            });
        }
        var shape = Shapes.Build(path =>
        {
            path.MoveTo(line[0] - InSea, First);
            for (var i = 1; i < line.Length; i++)
                path.LineTo(line[i] - InSea, First + i * Step);
            for (var i = line.Length - 1; i >= 0; i--)
                path.LineTo(line[i] - InSea + depth, First + i * Step);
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
