using Foothold.Rules;
using static Foothold.Rules.BuildingId;

namespace Foothold.GameServer;

/// <summary>Building, upgrading, moving and harvesting. Prices, gains and times sent by the game aren't even read.</summary>
public sealed class BuildingRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/Building/Construct", Construct);
        book.Add("/Building/Upgrade", Upgrade);
        book.Add("/Building/Complete", Complete);
        book.Add("/Building/ActionCancel", Cancel);
        book.Add("/Building/Move", Move);
        book.Add("/Building/Harvest_v1", Harvest);
        book.Add("/Building/Modify", Turn);
        book.Add("/VillObj/Collect", Clear);
    }

    /// <summary>Whether a player may order another building of a kind.</summary>
    internal static ResultCode Allows(GameTables tables, Player player, BuildingRow row)
    {
        // The menu only offers wire in one direction; it is rotated before it is placed
        var tab = tables.TabOf(player.Nation, row.id == WireAlongX ? WireAlongZ : row.id);
        if (!TableReader.Fits(row.nation, player.Nation) || tab < 0)
            return ResultCode.ERR_NATION_NOT_MATCH;
        if (player.Level(row.LimitingBuilding) < row.refLv.At(0))
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        var counting = player.Level(tab == 0 ? exType.HAR : exType.COM);
        var owned = player.Buildings.Count(building => building.BuildingType == row.id || row.transformTo.Contains(building.BuildingType));
        if (owned >= row.MaxCountAt(counting))
            return ResultCode.ERR_ADD_COUNT;
        return player.FreeBuilders < 1 ? ResultCode.ERR_ENGINEER_CNT : ResultCode.RESULT_CODE_OK;
    }

    Answer Construct(Player player, Fields fields)
    {
        if (game.Tables.Building(fields.BuildingType) is not { } row)
            return ResultCode.ERR_SPEC_ID;
        if (Allows(game.Tables, player, row).Refuses(out var closed))
            return closed;
        var (x, z) = (fields.CellX, fields.CellZ);
        if (FixedPlaces.Of(row.ex_type).Length > 0)
        {
            if (FixedPlaces.FirstFree(row.ex_type, player.Of(row.ex_type).Select(other => (other.CellX, other.CellZ))) is not { } free)
                return ResultCode.ERR_ADD_COUNT;
            (x, z) = free;
        }
        else if (!player.IsFree(row.id, x, z))
            return ResultCode.ERR_PARAMS;
        if (player.Pay(row.Price(0), fields.Payment).Refuses(out var refusal))
            return refusal;
        var building = player.NewBuilding(player.NewIndex(), row.id, 0, x, z);
        var time = row.costTime.At(0);
        player.Buildings.Add(building);
        player.BeginAction(building, ActState.Building, 0, 1, 0, time);
        if (time == 0)
            player.FinishBuilding(building);
        // The game doesn't report when a dock is finished, and by then it must already have a destination
        if (row.ex_type == exType.TRD)
            player.UnlockFor(exType.TRD);
        return player.Done(building);
    }

    Answer Upgrade(Player player, Json building, Fields fields)
    {
        if (building.ActionState != ActState.Idle)
            return ResultCode.ERR_ACT_STATE;
        if (fields.Int("transform_spec_id") is >= 0 and var target)
            return Transform(player, building, target, fields.Payment);
        var row = player.Row(building);
        var level = building.Level;
        if (level >= Math.Min(row.levelLimit, BuildingTable.HighestLevel))
            return ResultCode.ERR_LEVEL_OVER_LIMIT;
        if (row.ex_type != exType.COM && player.Level(row.LimitingBuilding) < row.refLv.At(level))
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (player.FreeBuilders < 1)
            return ResultCode.ERR_ENGINEER_CNT;
        var time = row.costTime.At(level);
        if (player.Pay(row.Price(level), GemPrices.OfBuilding(time), fields.Payment).Refuses(out var refusal))
            return refusal;
        player.BeginAction(building, ActState.Building, 0, level + 1, 0, time);
        if (fields.Payment == Payment.AtOnce || time == 0)
            player.FinishBuilding(building);
        return player.Done(building);
    }

    /// <summary>
    /// Converts a tower to another one of the same level. It has its new kind at once, but only fights when the work is done.
    /// </summary>
    Answer Transform(Player player, Json building, int target, Payment payment)
    {
        var row = player.Row(building);
        var level = building.Level;
        if (game.Tables.Building(target) is not { } next || !row.transformTo.Contains(target) && target != row.id)
            return ResultCode.ERR_SPEC_ID;
        if (level < 1)
            return ResultCode.ERR_ACT_STATE;
        if (player.FreeBuilders < 1)
            return ResultCode.ERR_ENGINEER_CNT;
        if (player.Pay(next.Price(level - 1), payment).Refuses(out var refusal))
            return refusal;
        building.FormerType = row.id;
        building.BuildingType = target;
        player.BeginAction(building, ActState.Building, target, level, 0, next.costTime.At(level - 1));
        return player.Done(building);
    }

    /// <summary>
    /// Finishes whatever the building is busy with, whether construction, research or a part, if its time is up or gems pay
    /// for the rest.
    /// </summary>
    static Answer Complete(Player player, Json building, Fields fields)
    {
        var state = building.ActionState;
        if (state == ActState.Idle)
            return player.Done(building);
        if (state is not (ActState.Building or ActState.Research or ActState.Parts))
            return ResultCode.ERR_ACT_STATE;
        var isFree =
            state == ActState.Building && fields.Payment != Payment.AtOnce && player.Level(exType.COM) <= BuildingTable.LastFreeCentre;
        Func<int, int> price = state == ActState.Research ? GemPrices.OfResearch : GemPrices.OfBuilding;
        if (!isFree && player.MayEnd(building, fields.Payment, price).Refuses(out var refusal))
            return refusal;
        if (state == ActState.Building)
        {
            player.FinishBuilding(building);
            return player.Done(building);
        }
        var made = building.ActionTarget;
        Player.EndAction(building);
        if (state == ActState.Research)
        {
            var raised = player.UpgradeUnit(made);
            return player.Done(building).With("upd_tech_unit", raised);
        }
        player.Give("parts", $"p{made}", 1);
        return player.Done(building).With(player, "parts");
    }

    /// <summary>The answer if the work has ended while the order to cancel it was on its way.</summary>
    internal static Answer HasEnded() => Answer.Refuse(ResultCode.ERR_ACT_STATE, nameof(ResultCode.ERR_TIME_ZERO));

    /// <summary>Cancels anything unfinished, and refunds half of its price.</summary>
    Answer Cancel(Player player, Json building, Fields fields)
    {
        var state = building.ActionState;
        switch (state)
        {
            case ActState.Building when building.Level == 0:
                player.Refund(player.Row(building).Price(0));
                player.Buildings.Remove(building);
                return player.Done().With("upd_user_equip_parts", Json.NewArray(player.TakeOff().Select(item => item.Copy())));
            case ActState.Building:
                CancelWork(player, building);
                break;
            case ActState.Research:
                CancelResearch(player, building);
                break;
            case ActState.Training:
                var unit = game.Tables.Unit(building.ActionTarget)!;
                player.Refund([Training.Price(unit, building.ActionLevel) * building.ActionCount, 0, 0, 0]);
                break;
            case ActState.Idle:
                return HasEnded();
            default:
                return ResultCode.ERR_ACT_STATE;
        }
        Player.EndAction(building);
        var answer = player.Done(building);
        return state == ActState.Research ? answer.With(player, "parts") : answer;
    }

    /// <summary>Cancels a building's work. If it was being converted, it gets its old kind back.</summary>
    static void CancelWork(Player player, Json building)
    {
        var row = player.Row(building);
        var level = building.Level;
        if (building.FormerType is not { } former)
        {
            player.Refund(row.Price(level));
            return;
        }
        player.Refund(row.Price(level - 1));
        building.BuildingType = former;
        building.FormerType = null;
    }

    void CancelResearch(Player player, Json building)
    {
        var unit = game.Tables.Unit(building.ActionTarget)!;
        var step = building.ActionLevel - 1;
        player.Refund([unit.researchCost.At(step), 0, 0, 0]);
        foreach (var (part, count) in Player.PartsForResearch(unit, step))
            player.Give("parts", part, count / 2);
    }

    static Answer Move(Player player, Json building, Fields fields)
    {
        var (x, z) = (fields.CellX, fields.CellZ);
        var row = player.Row(building);
        if (!row.movable || FixedPlaces.Of(row.ex_type).Length > 0 || !player.IsFree(row.id, x, z, building))
            return ResultCode.ERR_PARAMS;
        building.CellX = x;
        building.CellZ = z;
        return player.Done(building).With("move", 1);
    }

    /// <summary>Moves a mine's output into the stores; whatever doesn't fit stays in the mine.</summary>
    Answer Harvest(Player player, Json building, Fields fields)
    {
        var row = player.Row(building);
        if (row.ex_type != exType.RES || building.Level < 1)
            return ResultCode.ERR_EX_TYPE;
        var held = player.Produced(building);
        var taken = player.Earn(row.resType, (int)held);
        building.StoredAmount = Math.Round(held - taken, 3);
        building.LastUpdate = game.Clock.Second;
        return player.Done(building);
    }

    /// <summary>Rotates barbed wire, which is free. It is the only change allowed this way.</summary>
    static Answer Turn(Player player, Json building, Fields fields)
    {
        var turned = fields.BuildingType;
        if (
            building.BuildingType is not (WireAlongZ or WireAlongX)
            || turned is not (WireAlongZ or WireAlongX)
            || !player.IsFree(turned, building.CellX, building.CellZ, building)
        )
            return ResultCode.ERR_PARAMS;
        building.BuildingType = turned;
        return player.Done(building);
    }

    /// <summary>Clears a tree or a rock, which may reveal a few gems.</summary>
    Answer Clear(Player player, Fields fields)
    {
        var things = player.Tree.Obstacles;
        var thing = things.FirstOrDefault(thing => thing.UniqueId == fields.UniqueId);
        if (thing is null || game.Tables.Building(thing["id"].Int) is not { } row)
            return ResultCode.ERR_NOT_FOUND;
        if (player.Level(exType.COM) < row.refLv.LastOrDefault())
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        int[] price = [row.priceGold.LastOrDefault(), 0, 0, 0];
        // Here gems pay for everything, not only for what is missing
        var isPaid =
            fields.Payment == Payment.WithGems ? player.PayGems(GemPrices.OfResources(price)) : player.Pay(price, Payment.Resources);
        if (isPaid.Refuses(out var refusal))
            return refusal;
        things.Remove(thing);
        var gems = game.Dice.Next(Clearing.MaxGems + 1);
        player.EarnGems(gems);
        var answer = player.Done();
        answer.Data.GemsFound = gems;
        return answer;
    }
}
