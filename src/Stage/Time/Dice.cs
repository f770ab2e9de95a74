namespace Foothold.Stage;

/// <summary>Seeded chance.</summary>
public sealed class Dice(int seed)
{
    readonly Random random = new(seed);

    /// <summary>From 0 up to, but not including, 1.</summary>
    public float Next() => random.NextSingle();

    public float Between(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>A whole number; the upper end is never drawn.</summary>
    public int Between(int from, int before) => random.Next(from, before);

    public T Pick<T>(IReadOnlyList<T> from) => from[random.Next(from.Count)];

    public Vector2 InCircle()
    {
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(random.NextSingle());
    }
}
