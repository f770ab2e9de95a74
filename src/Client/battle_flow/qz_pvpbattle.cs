namespace Foothold.Client;

/// <summary>An attack on another player.</summary>
public static partial class qz_pvpbattle
{
    public static bool isOnCommunitation, hasDispatchedUnit, isCurrentBattleStarted;

    public static void Exited() => isCurrentBattleStarted = hasDispatchedUnit = false;
}
