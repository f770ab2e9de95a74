namespace Foothold.GameServer;

/// <summary>What a player wants to give for something, by the numbers that the game sends.</summary>
public enum Payment
{
    Resources = 0,

    /// <summary>Resources, and gems for those that are short.</summary>
    WithGems = 1,

    /// <summary>Only gems, and he has it at once.</summary>
    AtOnce = 2,
}
