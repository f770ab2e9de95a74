using System.Text;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art;

/// <summary>
/// Recorded mesh animations, as point caches: a header, then the position of every point for each sample. The game puts a
/// picture on a mesh with the same points.
/// </summary>
public sealed class MotionMaker : IMaker
{
    const int Columns = 13;
    const int Rows = 7;
    const int Samples = 30;
    const float Width = 2.6f;
    const float Height = 1.55f;

    public string Folder => "motion";

    public IEnumerable<Job> Jobs() => [new("flag", Key, () => new() { Files = { ("flag.pc2", Record()) } }) { IsPure = true }];

    static string Key()
    {
        using var fingerprint = new Fingerprint().AddSources("Art/MotionMaker.cs");
        return fingerprint.ToString();
    }

    static byte[] Record()
    {
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write(Encoding.ASCII.GetBytes("POINTCACHE2\0"));
        file.Write(1);
        file.Write(Columns * Rows);
        file.Write(0f);
        file.Write(1f);
        file.Write(Samples);
        for (var sample = 0; sample < Samples; sample++)
        for (var row = 0; row < Rows; row++)
        for (var column = 0; column < Columns; column++)
            foreach (var coordinate in Cloth(column / (Columns - 1f), row / (Rows - 1f), sample / (float)Samples))
                file.Write(coordinate);
        return bytes.ToArray();
    }

    /// <summary>Tied to its pole on the left, freer and lower the farther away; one wave passes through in each round.</summary>
    static float[] Cloth(float u, float v, float progress)
    {
        var phase = (u * 1.15f + v * 0.12f - progress) * MathF.Tau;
        return [u * Width * (0.97f + 0.02f * MathF.Cos(phase)), -v * Height - u * u * 0.22f, MathF.Sin(phase) * 0.26f * MathF.Sqrt(u)];
    }
}
