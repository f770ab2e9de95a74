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
    const float Wide = 2.6f;
    const float High = 1.55f;

    public string Folder => "motion";

    public IEnumerable<Work> Works() => [new("flag", Key, () => new() { Files = { ("flag.pc2", Record()) } }) { IsPure = true }];

    static string Key()
    {
        using var print = new Fingerprint().AddSources("Art/MotionMaker.cs");
        return print.ToString();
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
            foreach (var lane in Cloth(column / (Columns - 1f), row / (Rows - 1f), sample / (float)Samples))
                file.Write(lane);
        return bytes.ToArray();
    }

    /// <summary>Tied to its pole on the left, freer and lower the farther away; one wave passes through in each round.</summary>
    static float[] Cloth(float u, float v, float round)
    {
        var phase = (u * 1.15f + v * 0.12f - round) * MathF.Tau;
        return [u * Wide * (0.97f + 0.02f * MathF.Cos(phase)), -v * High - u * u * 0.22f, MathF.Sin(phase) * 0.26f * MathF.Sqrt(u)];
    }
}
