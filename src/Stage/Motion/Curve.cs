namespace Foothold.Stage;

/// <summary>A smooth curve through points (Catmull-Rom), parametrised so that equal fractions have equal lengths.</summary>
sealed class Curve
{
    const int Samples = 10;
    readonly Vector3[] places;
    readonly float[] lengths;

    public Curve(Vector3 from, ReadOnlySpan<Vector3> through)
    {
        places = [from, .. through];
        lengths = new float[through.Length * Samples + 1];
        for (var i = 1; i < lengths.Length; i++)
            lengths[i] = lengths[i - 1] + Vector3.Distance(PointAt(i - 1), PointAt(i));
    }

    /// <summary>How far along the curve a point lies, from 0 to 1.</summary>
    public float PartOf(int place) => lengths[^1] == 0 ? 0 : lengths[place * Samples] / lengths[^1];

    public (Vector3 Position, Vector3 Direction) At(float part)
    {
        var length = Math.Clamp(part, 0, 1) * lengths[^1];
        var sample = Array.BinarySearch(lengths, length);
        if (sample < 0)
            sample = ~sample - 1;
        if (sample >= lengths.Length - 1)
            return (places[^1], PointAt(lengths.Length - 1) - PointAt(lengths.Length - 1.1f));
        var at = sample + (length - lengths[sample]) / (lengths[sample + 1] - lengths[sample]);
        return (PointAt(at), PointAt(at + 0.1f) - PointAt(at));
    }

    Vector3 PointAt(float sample)
    {
        var segment = Math.Min((int)sample / Samples, places.Length - 2);
        var t = sample / Samples - segment;
        Vector3 from = places[segment];
        Vector3 to = places[segment + 1];
        // Before the first point and after the last one, the curve continues in its direction
        var before = segment > 0 ? places[segment - 1] : 2 * from - to;
        var behind = segment + 2 < places.Length ? places[segment + 2] : 2 * to - from;
        return 0.5f
            * (2 * from + t * (to - before + t * (2 * before - 5 * from + 4 * to - behind + t * (3 * (from - to) + behind - before))));
    }
}
