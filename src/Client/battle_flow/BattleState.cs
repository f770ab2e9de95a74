namespace Foothold.Client;

/// <summary>
/// The state of the battle on the field. Each field starts with a new one, so nothing from the last battle has to be reset.
/// </summary>
public sealed class BattleState
{
    public static BattleState Now => Site.Now.Of<BattleState>();

    public BattleSelection Selection { get; } = new();
    public OpeningStory Story { get; } = new();

    /// <summary>
    /// Whether the player has attacked, so that the server counts the raid. On the field it begins a little later, after the flight to
    /// the shore.
    /// </summary>
    public bool hasAttacked;

    /// <summary>
    /// Whether the raid has begun, after the player's look at the base. Campaign stages begin at once and don't set this.
    /// </summary>
    public bool isCurrentBattleStarted;

    /// <summary>
    /// Whether a squad has been sent. From then on a tap on a building makes it a target, and no longer shows information
    /// about it.
    /// </summary>
    public bool hasDispatchedUnit;

    /// <summary>Whether the player's troops are withdrawing. Then no more squads can land.</summary>
    public bool isRetreat;

    /// <summary>Whether the battle is decided: one side has nothing left, or time is up.</summary>
    public bool battleGameOver;

    public bool timeEnd;

    /// <summary>Whether the battle has been reported to the server and its result is shown.</summary>
    public bool isShowPopUp;
}
