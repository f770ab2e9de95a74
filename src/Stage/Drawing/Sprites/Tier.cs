namespace Foothold.Stage;

/// <summary>
/// What a camera paints, in this order. Standing and flying things are sorted by their distance from the viewer; whatever
/// lies flat is sorted by its own order.
/// </summary>
public enum Tier
{
    /// <summary>The land itself, and the water below it.</summary>
    Land,

    /// <summary>Roads, rings, footprints, scorched earth.</summary>
    Ground,

    /// <summary>Where two shadows meet, the darker one is seen.</summary>
    Shadow,
    Standing,
    Flying,

    /// <summary>Light that is added to everything below.</summary>
    Glow,

    /// <summary>Signs for the player, never hidden by the world.</summary>
    Top,
}
