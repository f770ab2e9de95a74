namespace Foothold.Client;

/// <summary>The story's progress in the player's first battles. Buildings report it, and the tutorial listens.</summary>
public sealed class OpeningStory
{
    /// <summary>Whether the planes have arrived: the radar was hit after the tower had fallen.</summary>
    public bool isAirforceAttacked;

    /// <summary>
    /// Whether the first of two targets has fallen: a howitzer in the opening battle, a mine in the player's first one.
    /// </summary>
    public bool tfdestroyCheckOnce;

    /// <summary>Whether the second target has fallen, too.</summary>
    public bool tfAllDestroyed;

    /// <summary>Whether the opening battle's watchtower has fallen.</summary>
    public bool wtdestroyed;
    public bool isRadarDown;
    public bool mineDestroyed;
}
