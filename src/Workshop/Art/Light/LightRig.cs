using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Light;

/// <summary>
/// The direction and colours of the light. The sun's direction is as seen on the screen: 0 degrees is exactly from the left,
/// 90 degrees from behind the scene, -90 degrees from the viewer's side.
/// </summary>
public sealed record LightRig(float SunBearing, float SunHeight)
{
    public Vector3 Sun { get; init; } = Tone.Hex("ffe9c4") * 2.75f;
    public Vector3 SkyAbove { get; init; } = Tone.Hex("b9d3ff") * 1.05f;
    public Vector3 SkyAround { get; init; } = Tone.Hex("e4e2dc") * 0.8f;
    public Vector3 Ground { get; init; } = Tone.Hex("a89c6a") * 0.85f;
    public float SunRadius { get; init; } = 0.055f;

    /// <summary>Buildings, trees and everything else that is never mirrored.</summary>
    public static readonly LightRig Village = new(14, 47);

    /// <summary>Units are mirrored to the left, so their light must look the same from both sides.</summary>
    public static readonly LightRig Mirrored = new(-90, 72);

    /// <summary>Interface icons: lower and more from the front.</summary>
    public static readonly LightRig Studio = new(-25, 48);
}
