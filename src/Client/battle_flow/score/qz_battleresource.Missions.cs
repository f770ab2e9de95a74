using System.Globalization;

namespace Foothold.Client;

/// <summary>The missions that earn stars, and whether they are completed.</summary>
public sealed partial class qz_battleresource
{
    const string All = "ALL";

    /// <summary>Checks all missions, and returns how many new stars there are.</summary>
    public static int CheckConditionAll()
    {
        if (currentStageResource is not { } stage)
            return 0;
        var a = CheckMissionCondition(stage.spec_mission_a);
        var b = CheckMissionCondition(stage.spec_mission_b);
        var c = CheckMissionCondition(stage.spec_mission_c);
        var stars =
            Complete(a, 0, ref stage.mission_current_a, ref stage.mission_a)
            + Complete(b, 1, ref stage.mission_current_b, ref stage.mission_b)
            + Complete(c, 2, ref stage.mission_current_c, ref stage.mission_c);
        if (stars > 0)
            stage.clear_yn = "Y";
        instance.OrNull()?.ShowDestroyed();
        return stars;

        static int Complete(bool met, int line, ref string now, ref string ever)
        {
            if (!met)
                return 0;
            now = "Y";
            if (!ever.Contains('N'))
                return 0;
            ever = "Y";
            instance.OrNull()?.ShowAchieved(line);
            return 1;
        }
    }

    public static bool CheckMissionCondition(qz_pvedata.MissionSpec? mission)
    {
        if (
            mission is null
            || currentStageResource is not { } stage
            || mission.condition is not (qz_pvedata.MissionCondition.DESTROY_BLD or qz_pvedata.MissionCondition.KILL_UNIT)
        )
            return false;
        var isKill = mission.condition == qz_pvedata.MissionCondition.KILL_UNIT;
        if (mission.target == All)
        {
            var (part, all) = isKill
                ? (stage.missionUnitCurrentKills, stage.missionUnitTotalCounts)
                : (stage.currentHpSum, stage.targetTotalHp);
            return all > 0 && mission.need_val_rate <= part / all;
        }
        var counts = isKill ? stage.missionUnit : stage.missionBuilding;
        var kinds = mission.target.Split(',');
        if (mission.target_op == qz_pvedata.MissionTargetOp.AND)
            return Array.TrueForAll(kinds, kind => counts.TryGetValue(kind, out var all) && all.destroyCount == all.genCount);
        return mission.target_op == qz_pvedata.MissionTargetOp.OR
            && kinds.Sum(kind => counts.GetValueOrDefault(kind)?.destroyCount ?? 0) >= mission.need_val;
    }

    /// <summary>
    /// Whether one of the missions still to be completed is about this building or guard, and not just about the base as a whole.
    /// </summary>
    public static bool EarnsStar(Health target) =>
        currentStageResource is { } stage
        && (
            EarnsStar(stage.mission_current_a, stage.spec_mission_a, target)
            || EarnsStar(stage.mission_current_b, stage.spec_mission_b, target)
            || EarnsStar(stage.mission_current_c, stage.spec_mission_c, target)
        );

    static bool EarnsStar(string now, qz_pvedata.MissionSpec? mission, Health target) =>
        now != "Y"
        && mission?.condition switch
        {
            qz_pvedata.MissionCondition.DESTROY_BLD => target.bld is { } building && IsListed(mission, building.specId),
            qz_pvedata.MissionCondition.KILL_UNIT => target.unit is { isDefender: true } guard
                && (mission.target == All || IsListed(mission, guard.specId)),
            _ => false,
        };

    static bool IsListed(qz_pvedata.MissionSpec mission, int id) =>
        mission.target.Split(',').Contains(id.ToString(CultureInfo.InvariantCulture));
}
