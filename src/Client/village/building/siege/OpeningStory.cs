namespace Foothold.Client;

/// <summary>How far the story of somebody's first battles has come. Buildings tell it, and the tour listens.</summary>
public sealed class OpeningStory
{
    /// <summary>The radar was hit after the tower had fallen: planes have come.</summary>
    public bool isAirforceAttacked;

    /// <summary>The first of two has fallen: a howitzer in the opening, a mine in the first own battle.</summary>
    public bool tfdestroyCheckOnce;

    /// <summary>So has the second.</summary>
    public bool tfAllDestroyed;

    /// <summary>The watchtower of the opening has fallen.</summary>
    public bool wtdestroyed;
    public bool isRadarDown;
    public bool mineDestroyed;
}
