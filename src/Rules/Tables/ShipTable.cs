namespace Foothold.Rules;

/// <summary>What holds for all ships.</summary>
public abstract class ShipTable
{
    public const int dockCount = 4;
    public const int maxSkillCount = 4;

    /// <summary>Of a whole fleet.</summary>
    public const int mostSkills = dockCount * maxSkillCount;

    // How a slot opens that the player fills
    public const int opensForFree = 2;
    public const int opensForGems = 3;
}
