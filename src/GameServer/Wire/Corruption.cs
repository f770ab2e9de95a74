namespace Foothold.GameServer;

/// <summary>How an answer can be corrupted on its way.</summary>
public enum Corruption
{
    /// <summary>A letter has changed.</summary>
    Garbled,

    /// <summary>The answer claims to be compressed, but isn't.</summary>
    Compressed,

    /// <summary>The answer is signed, but contains half a character.</summary>
    Torn,

    /// <summary>The answer never ends.</summary>
    Endless,
}
