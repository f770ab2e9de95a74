namespace Foothold.GameServer;

/// <summary>How a player wants to pay, by the codes that the game sends.</summary>
public enum Payment
{
    Resources = 0,

    /// <summary>Resources, and gems for what is missing.</summary>
    WithGems = 1,

    /// <summary>Gems only, and it is delivered at once.</summary>
    AtOnce = 2,
}
