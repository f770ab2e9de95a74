using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Agents on missions: one at a time, each returning with a report.</summary>
public sealed class SpyRequests(Game game) : IRequests
{
    const string Done = "Y";
    const string Waits = "N";

    // What a mission can be about
    const int Unit = 1;
    const int Ship = 2;

    const int Slots = 3;

    /// <summary>What else an agent finds, by grade: the better the agent, the more there is.</summary>
    static readonly (string Goods, int Count)[][] finds =
    [
        [("UP", 2)],
        [("UP", 4), ("SK", 1)],
        [("UP", 4), ("SK", 2)],
    ];

    public void AddTo(RequestBook book)
    {
        book.Add("/Spy/Espionage", Send);
        book.Add("/Spy/Reward", Collect);
    }

    Answer Send(Player player, Fields fields)
    {
        var id = fields.SpyTarget;
        var type = fields.SpyTargetKind;
        var grade = Array.IndexOf(SpyRow.Grades, fields.AgentGrade);
        if (grade < 0 || Target(player, id, type) is not { } target)
            return ResultCode.ERR_SPEC_ID;
        if (player.IsSpying)
            return ResultCode.ERR_ACT_STATE;
        if (player.Level(exType.SCB) < target.spy_lv)
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (type == Unit && game.Tables.Unit(id)!.parent_id is > 0 and var parent && !player.HasSpied(parent, Unit))
            return ResultCode.ERR_UNLOCK;
        if (player.HasSpied(id, type))
            return ResultCode.ERR_MAX_OVER_LIMIT;
        var mission = target.By(grade);
        if ((mission.IsForGems ? player.PayGems(mission.Price) : player.PayGold(mission.Price, fields.Payment)).Refuses(out var refusal))
            return refusal;
        var file = player.SpyFile(id, type);
        file.IsReturnAnnounced = false;
        file.AgentGrade = SpyRow.Grades[grade];
        file.SpyState = Player.OnMission;
        file.ReportState = Waits;
        file.MissionStart = game.Clock.Second;
        file.MissionEnd = game.Clock.Second + (long)Math.Ceiling(mission.Seconds);
        WriteReport(
            file,
            [("SP00", mission.Points), .. finds[grade].Select(find => (game.Rewards.Choose(player, find.Goods), find.Count))]
        );
        return AddFile(player, file);
    }

    /// <summary>Decides the result of a mission at its start. It is revealed when the agent returns.</summary>
    static void WriteReport(Json file, (string Goods, int Count)[] report)
    {
        for (var slot = 1; slot <= Slots; slot++)
        {
            var (goods, count) = slot <= report.Length ? report[slot - 1] : ("", 0);
            file[$"reward_slot_{slot}_kind"] = count > 0 ? goods : "";
            file[$"reward_slot_{slot}_amount"] = count;
        }
    }

    /// <summary>
    /// What can be learned about this unit or ship; null for the player's own, and for those that nobody can have.
    /// </summary>
    SpyRow? Target(Player player, int id, int type)
    {
        if (type == Unit)
            return game.Tables.Unit(id) is { showList: true, isCash: not 1 } unit && IsForeign(unit.nation)
                ? Array.Find(game.Tables.SpyUnits, row => row.id == id)
                : null;
        // By any other number, a ship about which everything is known could be investigated again and again
        return type == Ship && game.Tables.Ship(id) is { } ship && IsForeign(ship.nation)
            ? Array.Find(game.Tables.SpyShips, row => row.id == id)
            : null;

        bool IsForeign(string? nation) => nation is "U" or "G" && nation != player.Nation;
    }

    Answer Collect(Player player, Fields fields)
    {
        var id = fields.SpyTarget;
        var type = fields.SpyTargetKind;
        if (Target(player, id, type) is not { } target)
            return ResultCode.ERR_SPEC_ID;
        var file = player.SpyFile(id, type);
        if (file.SpyState != Player.OnMission || file.ReportState != Waits)
            return ResultCode.ERR_ACT_STATE;
        if (file.MissionEnd > player.Deadline)
            return ResultCode.ERR_NOT_ACT_END;
        var answer = new Answer();
        for (var slot = 1; slot <= Slots; slot++)
        {
            var goods = Goods.Read(file[$"reward_slot_{slot}_kind"].Text, file[$"reward_slot_{slot}_amount"].Int);
            if (goods.Kind == GoodsKind.SpyPoints)
                file.SpyPoints = Math.Min(target.spy_point, file.SpyPoints + goods.Count);
            else if (goods.Count > 0)
                game.Rewards.Give(player, goods, answer);
        }
        var isKnown = file.SpyPoints >= target.spy_point;
        file.SpyState = isKnown ? Player.Known : Player.Resting;
        file.ReportState = Done;
        if (isKnown && type == Unit)
            player.UnlockUnit(id);
        else if (isKnown)
            player.UnlockShip(id);
        return AddFile(player, file, answer);
    }

    static Answer AddFile(Player player, Json file, Answer? answer = null) =>
        (answer ?? new()).With(player, "user").With("tech_unit_spy", Json.NewArray([Player.Clean(file)]));
}
