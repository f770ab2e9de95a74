using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Garrisons train their own guards; the army for raids consists of squads and is refilled at once.</summary>
public sealed class UnitRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/Unit/Train", Train);
        book.Add("/Unit/UpdateBarrack", Update);
        book.Add("/Unit/SpeedUp_v1", SpeedUp);
        book.Add("/Building/GarrisonSupply", Supply);
        book.Add("/UnitDeck/SetUnit_v2", SetUnit);
        book.Add("/UnitDeck/RestoreUnits", Restore);
        book.Add("/UnitDeck/Dispatch", Dispatch);
        book.Add("/UnitDeck/UpgradeCapacity", UpgradeCapacity);
    }

    Answer Train(Player player, Json garrison, Fields fields)
    {
        if (player.Row(garrison).ex_type != exType.DUB || garrison.Level < 1)
            return ResultCode.ERR_EX_TYPE;
        if (garrison.ActionState != ActState.Idle)
            return ResultCode.ERR_ACT_STATE;
        if (game.Tables.Unit(fields.UnitType) is not { } unit)
            return ResultCode.ERR_SPEC_ID;
        if (unit.trainbd_id?.Contains(garrison.BuildingType) != true || player.TechLevel(unit.id) < 1)
            return ResultCode.ERR_UNLOCK;
        var count = player.CountThatFits(garrison, unit);
        if (count < 1 || fields.Int("train_cnt") != count)
            return ResultCode.ERR_ADD_COUNT;
        if (fields.Int("unit_lv") != player.TechLevel(unit.id))
            return ResultCode.ERR_PARAMS;
        if (player.PayGold(player.TrainCost(unit, count), fields.Payment).Refuses(out var refusal))
            return refusal;
        Order(player, garrison, unit, count);
        return player.Done(garrison);
    }

    static void Order(Player player, Json garrison, UnitRow unit, int count)
    {
        player.BeginAction(
            garrison,
            ActState.Training,
            unit.id,
            player.TechLevel(unit.id),
            count,
            (double)count * unit.trainTime,
            unit.trainTime
        );
        garrison.LastUpdate = garrison.ActionStart;
        if (garrison.GarrisonType != unit.id)
            garrison.GarrisonSize = 0;
        garrison.GarrisonType = unit.id;
    }

    static Answer Update(Player player, Json garrison, Fields fields)
    {
        player.CountArrivals(garrison, player.Deadline);
        return player.Done(garrison);
    }

    /// <summary>Finishes the training of all guards at once, for gems.</summary>
    static Answer SpeedUp(Player player, Fields fields)
    {
        var wanted = fields.Ints("bd_idx_list").Distinct().ToArray();
        Json[] garrisons = [.. wanted.Select(player.Building).OfType<Json>()];
        if (garrisons.Length < wanted.Length)
            return ResultCode.ERR_NOT_FOUND;
        var busy = garrisons.Where(garrison => garrison.ActionState == ActState.Training).ToArray();
        if (player.PayGems(busy.Sum(garrison => (long)GemPrices.OfBuilding(player.SecondsLeft(garrison)))).Refuses(out var refusal))
            return refusal;
        foreach (var garrison in busy)
            player.CountArrivals(garrison, garrison.ActionEnd);
        return player.Done(garrisons);
    }

    /// <summary>Lets every garrison with free places train more units of its kind.</summary>
    Answer Supply(Player player, Fields fields)
    {
        Json[] garrisons = [.. player.Of(exType.DUB)];
        var orders = new List<(Json Garrison, UnitRow Unit, int Count)>();
        foreach (var garrison in garrisons)
            if (
                garrison.ActionState == ActState.Idle
                && garrison.Level > 0
                && game.Tables.Unit(garrison.GarrisonType) is { } unit
                && player.CountThatFits(garrison, unit) is > 0 and var count
            )
                orders.Add((garrison, unit, count));
        // One price for all of them, so that gems are only rounded up once
        var gold = orders.Sum(order => player.TrainCost(order.Unit, order.Count));
        if (player.PayGold(gold, fields.Payment).Refuses(out var refusal))
            return refusal;
        foreach (var (garrison, unit, count) in orders)
            Order(player, garrison, unit, count);
        return player.Done(garrisons);
    }

    Answer SetUnit(Player player, Fields fields)
    {
        var deck = player.Tree.Army;
        var slot = fields.Int("slot");
        if (slot < 1 || slot > player.Squads)
            return ResultCode.ERR_MAX_OVER_LIMIT;
        if (game.Tables.Unit(fields.UnitType) is not { } unit)
            return ResultCode.ERR_SPEC_ID;
        if (player.TechLevel(unit.id) < 1)
            return ResultCode.ERR_UNLOCK;
        if (deck[$"id{slot}"].Int != unit.id && player.CountFighting(slot) > 0)
            return ResultCode.ERR_ACT_STATE;
        var held = deck[$"id{slot}"].Int == unit.id ? deck[$"n{slot}"].Int : 0;
        var count = fields.Int("add_count", 0);
        if (count < 1 || count > player.SquadOf(unit) - held - player.CountFighting(slot))
            return ResultCode.ERR_ADD_COUNT;
        if (player.PayGold(player.TrainCost(unit, count), fields.Payment).Refuses(out var refusal))
            return refusal;
        deck[$"id{slot}"] = unit.id;
        deck[$"n{slot}"] = held + count;
        player.Count(Deed.units_trained, count);
        return player.Done().With(player, "unit_deck");
    }

    /// <summary>Fills all squads.</summary>
    Answer Restore(Player player, Fields fields)
    {
        var deck = player.Tree.Army;
        long gold = 0;
        for (var slot = 1; slot <= player.Squads; slot++)
            if (game.Tables.Unit(deck[$"id{slot}"].Int) is { } unit)
            {
                var missing = Math.Max(0, player.SquadOf(unit) - deck[$"n{slot}"].Int - player.CountFighting(slot));
                gold += player.TrainCost(unit, missing);
                deck[$"n{slot}"] = deck[$"n{slot}"].Int + missing;
                player.Count(Deed.units_trained, missing);
            }
        if (player.PayGold(gold, fields.Payment).Refuses(out var refusal))
            return refusal;
        return player.Done().With(player, "unit_deck");
    }

    /// <summary>Sends a squad ashore. The game doesn't wait for the answer, so a refusal has no message.</summary>
    static Answer Dispatch(Player player, Fields fields) =>
        player.Send(fields.Int("slot"), fields.UnitType, fields.Int("unit_cnt")).Refuses(out var refusal)
            ? Answer.Refuse(refusal, "")
            : player.Done().With(player, "unit_deck");

    Answer UpgradeCapacity(Player player, Fields fields)
    {
        var next = player.User.ArmyRoom + 1;
        if (fields.Int("upgrade_to") != next)
            return ResultCode.ERR_PARAMS;
        if (next > game.Tables.HighestArmyRoom(player.User.CentreLevel))
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (player.PayGold(game.Tables.ArmyRoomPrice(next), fields.Payment).Refuses(out var refusal))
            return refusal;
        player.User.ArmyRoom = next;
        return player.Done().With(player, "unit_deck");
    }
}
