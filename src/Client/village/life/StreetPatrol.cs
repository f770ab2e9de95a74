namespace Foothold.Client;

/// <summary>
/// Leads a squad up and down its street, as far as it is free of buildings. The player may build on any street.
/// </summary>
public sealed class StreetPatrol : Component
{
    const double CheckSeconds = 1;

    /// <summary>How far from the centre of the street the soldiers walk.</summary>
    const float Lane = 0.4f;

    /// <summary>How much of the street has to be free on either side.</summary>
    const float FreeWidth = 0.5f;

    /// <summary>Soldiers who are farther from the street than this start at its beginning.</summary>
    const float MaxDistance = 4;

    /// <summary>The distance between two soldiers at the start.</summary>
    const float SoldierDistance = 1;

    /// <summary>A street with fewer cells than this isn't worth patrolling.</summary>
    const int MinLength = 4;

    public Vector3[] street = [];
    Bg_Patrol[] squad = [];

    /// <summary>The part of the street currently in use.</summary>
    (int From, int To) free;
    double nextCheck;

    protected override void OnStarted()
    {
        squad = [.. Object.GetInChildren<Bg_Patrol>()];
        foreach (var one in squad)
            one.Object.Active = false;
    }

    protected override void OnFrame()
    {
        if (Clock.Time < nextCheck || !VillageMain.isReadyToPlay)
            return;
        nextCheck = Clock.Time + CheckSeconds;
        var now = LongestFree(VillageMain.instance!.buildingGrids);
        if (now == free)
            return;
        free = now;
        StartPatrol();
    }

    (int From, int To) LongestFree(bool[,] taken)
    {
        var best = (From: 0, To: 0);
        var from = 0;
        for (var i = 0; i <= street.Length; i++)
        {
            if (i < street.Length && IsFree(taken, street[i]))
                continue;
            if (i - from > best.To - best.From)
                best = (from, i);
            from = i + 1;
        }
        return best;
    }

    static bool IsFree(bool[,] taken, Vector3 at)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            var x = (int)MathF.Round(at.X + (corner % 2 == 0 ? FreeWidth : -FreeWidth));
            var z = (int)MathF.Round(at.Z + (corner < 2 ? FreeWidth : -FreeWidth));
            if (x >= 0 && z >= 0 && x < taken.GetLength(0) && z < taken.GetLength(1) && taken[x, z])
                return false;
        }
        return true;
    }

    /// <summary>
    /// Sends the soldiers out on the right and back on the other side. Those who are close enough just keep walking.
    /// </summary>
    void StartPatrol()
    {
        var part = street[free.From..free.To];
        Vector3[] round = [.. Beside(part), .. Beside([.. part.Reverse()])];
        var start = 0;
        foreach (var one in squad)
            one.Object.Active = part.Length >= MinLength;
        if (part.Length < MinLength)
            return;
        foreach (var one in squad)
        {
            one.Locations = round;
            one.i = Enumerable.Range(0, round.Length).MinBy(i => Vector3.DistanceSquared(round[i], one.Object.Position));
            if (Vector3.Distance(round[one.i], one.Object.Position) <= MaxDistance)
                continue;
            one.i = start;
            one.Object.Position = round[start];
            while (start < round.Length - 1 && Vector3.Distance(round[start], one.Object.Position) < SoldierDistance)
                start++;
        }
    }

    static IEnumerable<Vector3> Beside(Vector3[] way)
    {
        for (var i = 0; i < way.Length; i++)
        {
            var along = Vector3.Normalize(way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)]);
            yield return way[i] + new Vector3(along.Z, 0, -along.X) * Lane;
        }
    }
}
