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

    /// <summary>Without sines, which differ in their last digit from machine to machine.</summary>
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
