using Foothold.Workshop.Art.Light;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>The time of day and the weather. Colours are as displayed; the sky's are given from top to horizon.</summary>
public sealed record Air(LightRig Rig, string Top, string Middle, string Horizon, string Sun)
{
    /// <summary>How much of the sky is coloured by the sun.</summary>
    public float Glow { get; init; } = 0.8f;

    public bool HasSunDisc { get; init; }

    /// <summary>
    /// Where the sun appears in the sky, if the light doesn't come from there: painters cheat like this to have both a sun in the
    /// picture and well-lit sides. Its bearing and height are given as in the rig.
    /// </summary>
    public Vector2? SunInSky { get; init; }

    /// <summary>The distance at which a third of a thing's own colour is left.</summary>
    public float Visibility { get; init; } = 160;

    /// <summary>Low mist, which hides even more.</summary>
    public float Mist { get; init; }

    /// <summary>How much of the sky is covered by clouds, from 0 to 1.</summary>
    public float Clouds { get; init; } = 0.45f;

    // The sunny and the shaded side of the clouds
    public string CloudLight { get; init; } = "fff6e6";
    public string CloudDark { get; init; } = "9fb4c8";

    public float Stars { get; init; }

    public string Shallow { get; init; } = "4fb3b4";
    public string Deep { get; init; } = "1f6a8c";
    public string Foam { get; init; } = "f4fbf2";

    /// <summary>How the light tints smoke, spray and clouds.</summary>
    public Vector3 Tint { get; init; } = Vector3.One;
}
