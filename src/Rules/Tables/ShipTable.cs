namespace Foothold.Rules;

/// <summary>Constants that apply to all ships.</summary>
public abstract class ShipTable
{
    public const int dockCount = 4;
    public const int maxSkillCount = 4;

    /// <summary>The maximum number of skills in a whole fleet.</summary>
    public const int maxFleetSkills = dockCount * maxSkillCount;

    // How a slot filled by the player is unlocked
    public const int opensForFree = 2;
    public const int opensForGems = 3;
}
