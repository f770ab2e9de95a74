using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Effects;

/// <summary>The material of a cloud: the colours of its sunny and its shaded side, and the softness of its edge.</summary>
public sealed record Stuff(Vector3 Light, Vector3 Dark, float Soft = 0.3f, float Rough = 0.5f)
{
    public static readonly Stuff Smoke = Of("b9aea4", "5a5054");
    public static readonly Stuff Soot = Of("70686a", "211d22", 0.26f);
    public static readonly Stuff Dust = Of("ecd6a8", "b3946a", 0.6f, 0.6f);
    public static readonly Stuff Earth = Of("a5804f", "5a4028", 0.2f, 0.8f);
    public static readonly Stuff Steam = Of("fbf8f0", "b8bcc4", 0.5f);
    public static readonly Stuff Screen = Of("f2efe6", "9fa7ac", 0.35f);
    public static readonly Stuff Poison = Of("dbe35a", "5d7a2a", 0.4f);
    public static readonly Stuff Spray = Of("ffffff", "b4dfe4", 0.4f, 0.5f);
    public static readonly Stuff Flame = Of("ff9a2a", "b03a18", 0.22f, 0.55f);

    static Stuff Of(string light, string dark, float soft = 0.3f, float rough = 0.5f) =>
        new(Tone.Shown(light), Tone.Shown(dark), soft, rough);
}
