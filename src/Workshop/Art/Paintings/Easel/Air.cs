using Foothold.Workshop.Art.Light;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>The hour and the weather. Colours are as the screen shows them; the sky's run from its top to the horizon.</summary>
public sealed record Air(LightRig Rig, string Top, string Middle, string Horizon, string Sun)
{
    /// <summary>How much of the sky the sun colours.</summary>
    public float Glow { get; init; } = 0.8f;

    public bool HasDisc { get; init; }

    /// <summary>
    /// Where the sky has its sun, if that isn't where things get their light from: painters cheat like this to
    /// have both, a sun in the picture and bright sides. Bearing and height as in the rig.
    /// </summary>
    public Vector2? Seen { get; init; }

    /// <summary>At this distance a third of a thing's own colours is left.</summary>
    public float Sight { get; init; } = 160;

    /// <summary>Lies low and hides still more.</summary>
    public float Mist { get; init; }

    /// <summary>How much of the sky they cover, from 0 to 1.</summary>
    public float Clouds { get; init; } = 0.45f;

    // Their sunny side and the other
    public string CloudLight { get; init; } = "fff6e6";
    public string CloudDark { get; init; } = "9fb4c8";

    public float Stars { get; init; }

    public string Shallow { get; init; } = "4fb3b4";
    public string Deep { get; init; } = "1f6a8c";
    public string Foam { get; init; } = "f4fbf2";

    /// <summary>What the light does to smoke, spray and clouds.</summary>
    public Vector3 Tint { get; init; } = Vector3.One;
}
