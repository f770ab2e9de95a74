namespace Foothold.Stage;

/// <summary>Random numbers from a seed.</summary>
public sealed class Dice(int seed)
{
    readonly Random random = new(seed);

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public float Next() => random.NextSingle();

    public float Between(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>An integer; the upper bound is excluded.</summary>
    public int Between(int from, int before) => random.Next(from, before);

    public T Pick<T>(IReadOnlyList<T> from) => from[random.Next(from.Count)];

    /// <summary>
    /// A random point in a circle of radius 1. It is calculated without sines, whose last digit differs from machine to
    /// machine.
    /// </summary>
    public Vector2 InCircle()
    {
        while (true)
        {
            var place = new Vector2(Between(-1f, 1), Between(-1f, 1));
            if (place.LengthSquared() <= 1)
                return place;
        }
    }
}
