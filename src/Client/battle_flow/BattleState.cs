namespace Foothold.Client;

/// <summary>
/// The state of the battle on the field. Each field starts with a new one, so nothing from the last battle has to be reset.
/// </summary>
public sealed class BattleState
{
    public static BattleState Now => Site.Now.Of<BattleState>();

    public BattleSelection Selection { get; } = new();
    public OpeningStory Story { get; } = new();

    /// <summary>The player has looked at the base and wants to fight. Campaign stages don't ask.</summary>
    public bool isCurrentBattleStarted;

    /// <summary>A squad is on its way: from now on buildings are targets, no longer something to inspect.</summary>
    public bool hasDispatchedUnit;

    /// <summary>The player's troops are withdrawing, and nobody lands any more.</summary>
    public bool isRetreat;

    /// <summary>Nobody can be hurt any more: one side has nothing left, or time is up.</summary>
    public bool battleGameOver;

    public bool timeEnd;

    /// <summary>The server has been told, and the result is shown.</summary>
    public bool isShowPopUp;
}
