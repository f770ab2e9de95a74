namespace Foothold.Client;

/// <summary>Why the player can't do something just now.</summary>
[Flags]
public enum Hold
{
    None = 0,

    /// <summary>A field is on its way.</summary>
    Field = 1,

    /// <summary>A screen wants the camera to stay where it is.</summary>
    Camera = 2,

    /// <summary>A screen wants buildings to hear no taps.</summary>
    Buildings = 4,

    /// <summary>Fingers move the picture, and mean no building.</summary>
    Gesture = 8,

    /// <summary>A screen can't be left by the back key.</summary>
    BackKey = 16,

    /// <summary>An order is with the server. The player goes on meanwhile.</summary>
    Order = 32,

    /// <summary>Nothing goes on without the server's answer.</summary>
    Answer = 64,

    /// <summary>Somebody else's village is on its way.</summary>
    Visit = 128,
}

/// <summary>
/// Who may touch what. Everybody who holds the game back has a reason of his own and takes only that one away again, so it
/// doesn't matter who ends first.
/// </summary>
public static class Holds
{
    internal const Hold AtStart = Hold.Field | Hold.Camera | Hold.Buildings;

    static ref Hold reasons => ref Session.Now.holds;

    public static bool CameraMoves => !Any(Hold.Field | Hold.Camera);
    public static bool BuildingsHear => !Any(Hold.Field | Hold.Buildings | Hold.Gesture);

    /// <summary>The waiting sign is seen.</summary>
    public static bool Waits => Any(Hold.Order | Hold.Answer | Hold.Visit);

    /// <summary>Nothing at all can be touched below the waiting sign.</summary>
    public static bool StopsTouches => Any(Hold.Answer | Hold.Visit);

    public static bool Any(Hold these) => (reasons & these) != 0;

    public static void Set(Hold reason, bool state) => reasons = state ? reasons | reason : reasons & ~reason;

    /// <summary>The village managers come or go: what held the last ones back is over.</summary>
    public static void Reset() => reasons = AtStart;
}
