namespace Foothold.Workshop.Sound.Synth;

/// <summary>Filters. Their cutoff may move while the sound is running.</summary>
public sealed partial class Wave
{
    const int EdgeStep = 16;

    public Wave Low(double hz, double peak = 0.7) => Filter(_ => hz, peak, 1, 0, 0);

    public Wave Low(Curve hz, double peak = 0.7) => Filter(hz, peak, 1, 0, 0);

    public Wave High(double hz, double peak = 0.7) => Filter(_ => hz, peak, 0, 0, 1);

    public Wave Band(double hz, double peak = 1) => Filter(_ => hz, peak, 0, 1, 0);

    public Wave Band(Curve hz, double peak = 1) => Filter(hz, peak, 0, 1, 0);

    /// <summary>Raises or lowers the range around one frequency.</summary>
    public Wave Bell(double hz, double decibels, double peak = 0.8) => this + Band(hz, peak) * (Math.Pow(10, decibels / 20) - 1);

    Wave Filter(Curve hz, double peak, double low, double band, double high)
    {
        var output = new float[Length];
        double first = 0;
        double second = 0;
        double g = 0;
        double gain = 0;
        var damping = 1 / peak;
        for (var i = 0; i < Length; i++)
        {
            if (i % EdgeStep == 0)
            {
                g = Math.Tan(Math.PI * Math.Clamp(hz((double)i / Rate), 10, Rate * 0.45) / Rate);
                gain = 1 / (1 + g * (g + damping));
            }
            var rest = Samples[i] - second;
            var middle = gain * (first + g * rest);
            var bottom = second + g * middle;
            first = 2 * middle - first;
            second = 2 * bottom - second;
            output[i] = (float)(low * bottom + band * damping * middle + high * (Samples[i] - damping * middle - bottom));
        }
        return new Wave(output);
    }
}
