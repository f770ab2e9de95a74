namespace Foothold.GameServer;

/// <summary>How a player wants to pay, by the codes that the game sends.</summary>
public enum Payment
{
    Resources = 0,

    /// <summary>The player pays in resources, and in gems for what is missing.</summary>
    WithGems = 1,

    /// <summary>The player pays everything in gems, for immediate delivery.</summary>
    AtOnce = 2,
}
