using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Fields;

/// <summary>Trodden earth, the same on roads, on yards and around each building.</summary>
static class Soil
{
    public static readonly Vector3 Pale = Tone.Shown("b3905c");
    public static readonly Vector3 Dark = Tone.Shown("94734a");

    public static Vector3 At(float broad, float fine, float grain) =>
        Vector3.Lerp(Dark, Pale, Noise.Ramp(0.3f, 0.6f, fine * 0.7f + broad * 0.3f)) * (0.94f + 0.1f * grain);

    /// <summary>How much of the grass is worn away if people walk there this often.</summary>
    public static float Worn(float often, float fine) => 0.85f * Noise.Ramp(0.25f, 0.6f, often + (fine - 0.5f) * 0.8f);
}
