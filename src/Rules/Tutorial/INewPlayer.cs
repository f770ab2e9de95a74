namespace Foothold.Rules;

/// <summary>What the tutorial needs to know about a player.</summary>
public interface INewPlayer
{
    string Nation { get; }

    /// <summary>The highest level among the player's buildings of a kind; 0 if there are none.</summary>
    int Level(exType kind);

    int TechLevel(int unit);
    bool HasSquad(int unit);

    /// <summary>How many times the player has enlarged the squads, starting at 1.</summary>
    int SquadRoom { get; }

    bool IsSpying { get; }
}
