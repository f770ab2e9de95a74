namespace Foothold.Client;

public sealed partial class qz_pvpbattle
{
    /// <inheritdoc cref="BattleState.isCurrentBattleStarted"/>
    public static ref bool isCurrentBattleStarted => ref BattleState.Now.isCurrentBattleStarted;

    /// <inheritdoc cref="BattleState.hasDispatchedUnit"/>
    public static ref bool hasDispatchedUnit => ref BattleState.Now.hasDispatchedUnit;
}
