namespace Foothold.Stage;

/// <summary>
/// The layers that a camera paints, in this order. Standing and flying things are sorted by distance; flat ones by their own
/// order.
/// </summary>
public enum Tier
{
    /// <summary>The land itself, and the water below it.</summary>
    Land,

    /// <summary>Roads, rings, footprints, scorched earth.</summary>
    Ground,

    /// <summary>Shadows. Where two overlap, the darker one is visible.</summary>
    Shadow,
    Standing,
    Flying,

    /// <summary>Light added to everything underneath.</summary>
    Glow,

    /// <summary>Signs for the player, never hidden behind anything on the field.</summary>
    Top,
}
