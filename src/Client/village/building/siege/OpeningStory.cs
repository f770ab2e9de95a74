namespace Foothold.Client;

/// <summary>How far the story of somebody's first battles has come. Buildings tell it, and the tour listens.</summary>
public sealed class OpeningStory
{
    /// <summary>The radar was hit after the tower had fallen: planes have come.</summary>
    public bool isAirforceAttacked;

    /// <summary>One of two has fallen, and then both: howitzers in the opening, mines in the first own battle.</summary>
    public bool tfdestroyCheckOnce;
    public bool tfAllDestroyed;
    public bool wtdestroyed;
    public bool isRadarDown;
    public bool mineDestroyed;
}
