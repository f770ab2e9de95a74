namespace Foothold.Client;

/// <summary>Reasons why the player can't do something at the moment.</summary>
[Flags]
public enum InputBlock
{
    None = 0,

    /// <summary>A field is loading.</summary>
    Field = 1,

    /// <summary>A screen keeps the camera still.</summary>
    Camera = 2,

    /// <summary>A screen blocks taps on buildings.</summary>
    Buildings = 4,

    /// <summary>Fingers are moving the map, so they don't select buildings.</summary>
    Gesture = 8,

    /// <summary>A screen can't be closed with the back button.</summary>
    BackKey = 16,

    /// <summary>The server is processing an order. The player can carry on in the meantime.</summary>
    Order = 32,

    /// <summary>Nothing can continue without the server's answer.</summary>
    Answer = 64,

    /// <summary>Another player's village is loading.</summary>
    Visit = 128,

    /// <summary>The player is about to leave, but the server hasn't answered all orders yet.</summary>
    Departure = 256,
}

/// <summary>
/// What may currently be touched. Everything that blocks the game has a reason of its own and only removes that one, so it
/// doesn't matter which ends first.
/// </summary>
public static class InputBlocks
{
    sealed class SessionState
    {
        public InputBlock reasons = AtStart;
    }

    internal const InputBlock AtStart = InputBlock.Field | InputBlock.Camera | InputBlock.Buildings;

    static ref InputBlock reasons => ref Session.Now.Of<SessionState>().reasons;

    public static bool CanCameraMove => !Any(InputBlock.Field | InputBlock.Camera);
    public static bool AreBuildingsTouchable => !Any(InputBlock.Field | InputBlock.Buildings | InputBlock.Gesture);

    /// <summary>Whether the waiting sign is visible.</summary>
    public static bool Waits => Any(InputBlock.Order) || StopsTouches;

    /// <summary>Whether the waiting sign blocks touches on everything underneath.</summary>
    public static bool StopsTouches => Any(InputBlock.Answer | InputBlock.Visit | InputBlock.Departure);

    public static bool Any(InputBlock these) => (reasons & these) != 0;

    public static void Set(InputBlock reason, bool state) => reasons = state ? reasons | reason : reasons & ~reason;
}
