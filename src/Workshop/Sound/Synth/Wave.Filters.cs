namespace Foothold.Workshop.Sound.Synth;

/// <summary>Filters. Their frequency may change while the sound is running.</summary>
public sealed partial class Wave
{
    const int CutoffStep = 16;

    public Wave LowPass(double hz, double resonance = 0.7) => Filter(_ => hz, resonance, 1, 0, 0);

    public Wave LowPass(Curve hz, double resonance = 0.7) => Filter(hz, resonance, 1, 0, 0);

    public Wave HighPass(double hz, double resonance = 0.7) => Filter(_ => hz, resonance, 0, 0, 1);

    public Wave BandPass(double hz, double resonance = 1) => Filter(_ => hz, resonance, 0, 1, 0);

    public Wave BandPass(Curve hz, double resonance = 1) => Filter(hz, resonance, 0, 1, 0);

    /// <summary>Raises or lowers the range around one frequency.</summary>
    public Wave Bell(double hz, double decibels, double resonance = 0.8) =>
        this + BandPass(hz, resonance) * (Math.Pow(10, decibels / 20) - 1);

    Wave Filter(Curve hz, double resonance, double low, double band, double high)
    {
        var output = new float[Length];
        double first = 0;
        double second = 0;
        double g = 0;
        double gain = 0;
        var damping = 1 / resonance;
        for (var i = 0; i < Length; i++)
        {
            if (i % CutoffStep == 0)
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
