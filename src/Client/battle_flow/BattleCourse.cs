namespace Foothold.Client;

/// <summary>
/// How far the battle on the field has come. Each field begins with a new
/// one, so nothing of the last battle has to be taken back.
/// </summary>
public sealed class BattleCourse
{
    public static BattleCourse Now => Site.Now.Battle;

    public Hand Hand { get; } = new();
    public OpeningStory Story { get; } = new();

    /// <summary>The player has looked at the base and wants to fight. Stages of the campaign don't ask.</summary>
    public bool isCurrentBattleStarted;

    /// <summary>A squad is on its way: now houses are targets, and no longer something to look at.</summary>
    public bool hasDispatchedUnit;

    /// <summary>His troops withdraw, and nobody lands any more.</summary>
    public bool isRetreat;

    /// <summary>Nobody hurts anybody any more: one side has nothing left, or the time is up.</summary>
    public bool battleGameOver;

    public bool timeEnd;

    /// <summary>The server is told, and the result is shown.</summary>
    public bool isShowPopUp;
}
