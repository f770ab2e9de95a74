namespace Foothold.GameServer;

/// <summary>What can be wrong with an answer on its way.</summary>
public enum Lie
{
    /// <summary>A letter has changed.</summary>
    Garbled,

    /// <summary>It says that it is compressed, and isn't.</summary>
    Compressed,

    /// <summary>Signed, but with half a letter in it.</summary>
    Torn,

    /// <summary>It never ends.</summary>
    Endless,
}
