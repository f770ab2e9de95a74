namespace Foothold.Workshop.Art.Shapes;

/// <summary>Small repeatable random numbers: the same seed always builds the same thing.</summary>
public sealed class Dice(int seed)
{
    uint state = (uint)seed * 747796405u + 2891336453u;

    public float Next()
    {
        state = state * 747796405u + 2891336453u;
        var word = ((state >> (int)((state >> 28) + 4)) ^ state) * 277803737u;
        return ((word >> 22) ^ word) / 4294967296f;
    }

    public float Between(float low, float high) => low + (high - low) * Next();

    public Vector3 Direction()
    {
        var z = Between(-1, 1);
        var (sin, cos) = Trig.SinCos(Next() * MathF.Tau);
        var r = MathF.Sqrt(1 - z * z);
        return new(r * cos, r * sin, z);
    }
}
