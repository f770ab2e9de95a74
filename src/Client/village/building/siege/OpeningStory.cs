namespace Foothold.Client;

/// <summary>The story's progress in the player's first battles. Buildings report it, and the tutorial listens.</summary>
public sealed class OpeningStory
{
    /// <summary>The radar was hit after the tower had fallen: the planes have arrived.</summary>
    public bool isAirforceAttacked;

    /// <summary>The first of two has fallen: a howitzer in the opening battle, a mine in the player's first one.</summary>
    public bool tfdestroyCheckOnce;

    /// <summary>The second has fallen, too.</summary>
    public bool tfAllDestroyed;

    /// <summary>The opening battle's watchtower has fallen.</summary>
    public bool wtdestroyed;
    public bool isRadarDown;
    public bool mineDestroyed;
}
