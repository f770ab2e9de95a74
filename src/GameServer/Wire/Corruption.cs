namespace Foothold.GameServer;

/// <summary>How an answer can be corrupted on its way.</summary>
public enum Corruption
{
    /// <summary>A letter has changed.</summary>
    Garbled,

    /// <summary>It claims to be compressed, but isn't.</summary>
    Compressed,

    /// <summary>Signed, but containing half a character.</summary>
    Torn,

    /// <summary>It never ends.</summary>
    Endless,
}
