namespace Foothold.Client;

/// <summary>Squads that go into battle.</summary>
public sealed partial class UserData
{
    /// <summary>
    /// Tells the server that a squad is on its way. The report at the end of the battle says the same, so nothing waits for the
    /// answer.
    /// </summary>
    public void DispatchUnit(int bld_idx, int unitid, int count)
    {
        var stage = qz_battleresource.currentStageResource;
        BattleState.Now.hasDispatchedUnit = true;
        ArmyCheck.WasOfferedRefill = false;
        SelectBottom.HideRangeCircle();
        WWWHelper.Post2GameServer(
            "/UnitDeck/Dispatch",
            new()
            {
                MayFail = true,
                ["owner_type"] = 0,
                ["owner_idx"] = 0,
                ["slot"] = bld_idx,
                UnitType = unitid,
                ["unit_cnt"] = count,
                ["story"] = stage?.storyIndex ?? "0",
                ["stage"] = stage?.stageIndex ?? "0",
                ["game_mode"] = stage is { isPVP: true } ? 1 : 0,
            }
        );
    }
}
