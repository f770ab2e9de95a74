namespace Foothold.Rules;

/// <summary>What the tour asks about whoever takes it.</summary>
public interface INewPlayer
{
    string Nation { get; }

    /// <summary>The highest level of a kind of building; 0 while there is none.</summary>
    int Level(exType kind);

    int TechLevel(int unit);
    bool HasSquad(int unit);

    /// <summary>How often he has enlarged his squads, beginning with 1.</summary>
    int SquadRoom { get; }

    bool IsSpying { get; }
}
