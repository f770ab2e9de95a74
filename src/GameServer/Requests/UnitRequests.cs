using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Garrisons train their guards; the army for raids stands in squads and is filled at once.</summary>
public sealed class UnitRequests
{
    readonly Game game;

    public UnitRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Add("/Unit/Train", Train);
        book.Add("/Unit/UpdateBarrack", Update);
        book.Add("/Unit/SpeedUp_v1", SpeedUp);
        book.Add("/Building/GarrisonSupply", Supply);
        book.Add("/UnitDeck/SetUnit_v2", SetUnit);
        book.Add("/UnitDeck/RestoreUnits", Restore);
        book.Add("/UnitDeck/Dispatch", Dispatch);
        book.Add("/UnitDeck/UpgradeCapacity", UpgradeCapacity);
    }

    Answer Train(Player player, Fields fields)
    {
        if (player.Building(fields.Int("bd_idx")) is not { } garrison)
            return ResultCode.ERR_NOT_FOUND;
        if (player.Row(garrison).ex_type != exType.DUB || garrison["lv"].Int < 1)
            return ResultCode.ERR_EX_TYPE;
        if (garrison["act_state"].Int != ActState.Idle)
            return ResultCode.ERR_ACT_STATE;
        if (game.Tables.Unit(fields.Int("spec_unit_id")) is not { } unit)
            return ResultCode.ERR_SPEC_ID;
        if (unit.trainbd_id?.Contains(garrison["spec_bld_id"].Int) != true || player.TechLevel(unit.id) < 1)
            return ResultCode.ERR_UNLOCK;
        var count = player.RoomFor(garrison, unit);
        if (count < 1 || fields.Int("train_cnt") != count)
            return ResultCode.ERR_ADD_COUNT;
        if (fields.Int("unit_lv") != player.TechLevel(unit.id))
            return ResultCode.ERR_PARAMS;
        if (player.PayGold(player.TrainCost(unit, count), fields.IsCash).Refuses(out var refusal))
            return refusal;
        Order(player, garrison, unit, count);
        return player.Done(garrison);
    }

    static void Order(Player player, Json garrison, UnitRow unit, int count)
    {
        player.Begin(
            garrison,
            ActState.Training,
            unit.id,
            player.TechLevel(unit.id),
            count,
            (double)count * unit.trainTime,
            unit.trainTime
        );
        garrison["res_upd_time"] = garrison["act_start"].Long;
        if (garrison["holding_unit_id"].Int != unit.id)
            garrison["holding_units"] = 0;
        garrison["holding_unit_id"] = unit.id;
    }

    static Answer Update(Player player, Fields fields)
    {
        if (player.Building(fields.Int("bd_idx")) is not { } garrison)
            return ResultCode.ERR_NOT_FOUND;
        player.CountArrivals(garrison, player.Deadline);
        return player.Done(garrison);
    }

    Answer SpeedUp(Player player, Fields fields)
    {
        var garrisons = fields
            .Text("bd_idx_list")
            .Split(',')
            .Select(text => int.TryParse(text, out var index) ? player.Building(index) : null)
            .ToList();
        if (garrisons.Count == 0 || garrisons.Contains(null))
            return ResultCode.ERR_NOT_FOUND;
        var busy = garrisons.OfType<Json>().Distinct().Where(garrison => garrison["act_state"].Int == ActState.Training).ToArray();
        if (player.PayGems(busy.Sum(garrison => (long)GemPrices.OfBuilding(player.Left(garrison)))).Refuses(out var refusal))
            return refusal;
        foreach (var garrison in busy)
            player.CountArrivals(garrison, garrison["act_end"].Double);
        return player.Done([.. garrisons.OfType<Json>()]);
    }

    Answer Supply(Player player, Fields fields)
    {
        var wanting = (
            from garrison in player.Of(exType.DUB)
            where garrison["act_state"].Int == ActState.Idle && garrison["lv"].Int > 0
            let unit = game.Tables.Unit(garrison["holding_unit_id"].Int)
            where unit is not null
            let count = player.RoomFor(garrison, unit)
            where count > 0
            select (Post: garrison, Unit: unit, Count: count)
        ).ToList();
        // One price for all of them: gems are rounded up only once
        if (player.PayGold(wanting.Sum(want => player.TrainCost(want.Unit, want.Count)), fields.IsCash).Refuses(out var refusal))
            return refusal;
        foreach (var (post, unit, count) in wanting)
            Order(player, post, unit, count);
        return player.Done([.. player.Of(exType.DUB)]);
    }

    Answer SetUnit(Player player, Fields fields)
    {
        var deck = player.Tree["unit_deck"];
        var slot = fields.Int("slot");
        if (slot < 1 || slot > player.Squads)
            return ResultCode.ERR_MAX_OVER_LIMIT;
        if (game.Tables.Unit(fields.Int("spec_unit_id")) is not { } unit)
            return ResultCode.ERR_SPEC_ID;
        if (player.TechLevel(unit.id) < 1)
            return ResultCode.ERR_UNLOCK;
        var held = deck[$"id{slot}"].Int == unit.id ? deck[$"n{slot}"].Int : 0;
        var count = fields.Int("add_count", 0);
        if (count < 1 || count > player.SquadOf(unit) - held)
            return ResultCode.ERR_ADD_COUNT;
        if (player.PayGold(player.TrainCost(unit, count), fields.CashType).Refuses(out var refusal))
            return refusal;
        deck[$"id{slot}"] = unit.id;
        deck[$"n{slot}"] = held + count;
        player.Count(Deed.units_trained, count);
        return player.Done().With(player, "unit_deck");
    }

    Answer Restore(Player player, Fields fields)
    {
        var deck = player.Tree["unit_deck"];
        long gold = 0;
        for (var slot = 1; slot <= player.Squads; slot++)
            if (game.Tables.Unit(deck[$"id{slot}"].Int) is { } unit)
            {
                var missing = Math.Max(0, player.SquadOf(unit) - deck[$"n{slot}"].Int);
                gold += player.TrainCost(unit, missing);
                deck[$"n{slot}"] = deck[$"n{slot}"].Int + missing;
                player.Count(Deed.units_trained, missing);
            }
        if (player.PayGold(gold, fields.CashType).Refuses(out var refusal))
            return refusal;
        return player.Done().With(player, "unit_deck");
    }

    /// <summary>A squad goes ashore.</summary>
    static Answer Dispatch(Player player, Fields fields) =>
        player.Send(fields.Int("slot"), fields.Int("spec_unit_id"), fields.Int("unit_cnt")).Refuses(out var refusal)
            ? refusal
            : player.Done().With(player, "unit_deck");

    Answer UpgradeCapacity(Player player, Fields fields)
    {
        var next = player.User["unit_capa"].Int + 1;
        if (fields.Int("upgrade_to") != next)
            return ResultCode.ERR_PARAMS;
        if (next > game.Tables.HighestArmyRoom(player.User["hq_lv"].Int))
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (player.PayGold(game.Tables.ArmyRoomPrice(next), fields.CashType).Refuses(out var refusal))
            return refusal;
        player.User["unit_capa"] = next;
        return player.Done().With(player, "unit_deck");
    }
}
