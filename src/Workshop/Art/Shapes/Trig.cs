namespace Foothold.Workshop.Art.Shapes;

/// <summary>
/// Sine and related functions for models. The system's own versions for floats differ in the last digit from one system to the
/// next, and then models would count as changed: all their pictures would be repainted.
/// </summary>
public static class Trig
{
    public static float Sin(float angle) => (float)Math.Sin(angle);

    public static float Cos(float angle) => (float)Math.Cos(angle);

    public static (float Sin, float Cos) SinCos(float angle) => (Sin(angle), Cos(angle));

    public static float Asin(float sine) => (float)Math.Asin(sine);

    public static float Atan2(float y, float x) => (float)Math.Atan2(y, x);

    /// <summary>Turns about x, then about y, then about z.</summary>
    public static Matrix4x4 Turn(float aboutX, float aboutY, float aboutZ)
    {
        var (sinX, cosX) = SinCos(aboutX);
        var (sinY, cosY) = SinCos(aboutY);
        var (sinZ, cosZ) = SinCos(aboutZ);
        return new Matrix4x4(1, 0, 0, 0, 0, cosX, sinX, 0, 0, -sinX, cosX, 0, 0, 0, 0, 1)
            * new Matrix4x4(cosY, 0, -sinY, 0, 0, 1, 0, 0, sinY, 0, cosY, 0, 0, 0, 0, 1)
            * new Matrix4x4(cosZ, sinZ, 0, 0, -sinZ, cosZ, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1);
    }
}
