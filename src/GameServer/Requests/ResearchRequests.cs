using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Upgrading units, and the parts this takes.</summary>
public sealed class ResearchRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/Tech/Research", Research);
        book.Add("/Parts/Make", MakePart);
    }

    Answer Research(Player player, Fields fields)
    {
        if (game.Tables.Unit(fields.UnitType) is not { } unit)
            return ResultCode.ERR_SPEC_ID;
        var step = player.TechLevel(unit.id);
        if (step >= unit.maxLevel)
            return ResultCode.ERR_LEVEL_OVER_LIMIT;
        if (player.Tech(unit.id) is null)
            return ResultCode.ERR_UNLOCK;
        // If the same level is requested twice, it is only raised once
        if (fields.TechLevel != step + 1)
            return ResultCode.ERR_PARAMS;
        // A level that is being researched can't be bought as well
        if (player.IsWorkingOn(ActState.Research, unit.id))
            return ResultCode.ERR_ACT_STATE;
        int[] price = [unit.researchCost.At(step), 0, 0, 0];
        if (fields.UniqueId > 0)
            return ResearchInBuilding(player, fields, unit, price, step);
        // Upgraded from the unit's own screen: with parts instead of time
        if (!player.Take("parts", Player.PartsFor(unit.needPartsId, unit.partsNumbers, step)))
            return ResultCode.ERR_NOT_ENOUGH_PARTS;
        if (player.Pay(price, fields.Payment).Refuses(out var refusal))
            return refusal;
        // This comes first: it brings experience, which the answer has to include
        var raised = player.UpgradeUnit(unit.id);
        return player.Done().With("upd_tech_unit", raised).With(player, "parts");
    }

    /// <summary>Research in the academy or the laboratory. It takes time, but few parts or none.</summary>
    static Answer ResearchInBuilding(Player player, Fields fields, UnitRow unit, int[] price, int step)
    {
        if (player.Building(fields.UniqueId) is not { } building)
            return ResultCode.ERR_NOT_FOUND;
        if (player.Row(building).ex_type != (unit.techType == UnitTable.TechType.Academy ? exType.ACA : exType.FAC))
            return ResultCode.ERR_EX_TYPE;
        if (building.ActionState != ActState.Idle)
            return ResultCode.ERR_ACT_STATE;
        if (building.Level < unit.techBuildingLv.At(step))
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (!player.Take("parts", Player.PartsForResearch(unit, step)))
            return ResultCode.ERR_NOT_ENOUGH_PARTS;
        var time = unit.researchTime.At(step);
        if (player.Pay(price, GemPrices.OfResearch(time), fields.Payment).Refuses(out var refusal))
            return refusal;
        if (fields.Payment == Payment.AtOnce)
        {
            var raised = player.UpgradeUnit(unit.id);
            return player.Done(building).With(player, "parts").With("upd_tech_unit", raised);
        }
        player.BeginAction(building, ActState.Research, unit.id, step + 1, 0, time);
        return player.Done(building).With(player, "parts");
    }

    Answer MakePart(Player player, Json factory, Fields fields)
    {
        if (player.Row(factory).ex_type != exType.PRT || factory.Level < 1)
            return ResultCode.ERR_EX_TYPE;
        if (game.Tables.Parts.ElementAtOrDefault(fields.Int("spec_parts_id")) is not { } part)
            return ResultCode.ERR_SPEC_ID;
        if (factory.Level < part.ref_lv)
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        var step = fields.Payment == Payment.AtOnce ? BuyPart(player, part) : OrderPart(player, factory, part, fields);
        return step.Refuses(out var refusal) ? refusal : player.Done(factory).With(player, "material", "parts");
    }

    /// <summary>Delivers a part at once, for gems. The factory needn't be idle for that.</summary>
    ResultCode BuyPart(Player player, PartRow part)
    {
        long gold = GemPrices.OfResources([part.cost_gold, 0, 0, 0]);
        if (player.PayGems(gold + GemPrices.OfResearch(part.cost_time) + PriceOf(part.Needs)).Refuses(out var refusal))
            return refusal;
        player.Give("parts", $"p{part.id}", 1);
        return ResultCode.RESULT_CODE_OK;
    }

    ResultCode OrderPart(Player player, Json factory, PartRow part, Fields fields)
    {
        if (FinishPart(player, factory).Refuses(out var unfinished))
            return unfinished;
        var missing = part
            .Needs.Select(need => (need.Material, Count: need.Count - player.Tree.Materials[$"m{need.Material}"].Int))
            .Where(need => need.Count > 0)
            .ToList();
        if (missing.Count > 0 && fields.Int("buy_material", 0) != 1)
            return ResultCode.ERR_NOT_ENOUGH_STUFF;
        if (player.PayGems(PriceOf(missing)).Refuses(out var unpaid))
            return unpaid;
        foreach (var (id, count) in missing)
            player.Give("material", $"m{id}", count);
        player.Take("material", part.Needs.Select(need => ($"m{need.Material}", need.Count)));
        if (player.PayGold(part.cost_gold, fields.Payment).Refuses(out var refusal))
            return refusal;
        player.BeginAction(factory, ActState.Parts, part.id, 0, 1, part.cost_time);
        return ResultCode.RESULT_CODE_OK;
    }

    /// <summary>Finishes the part in production, for gems, to make room for the next.</summary>
    static ResultCode FinishPart(Player player, Json factory)
    {
        if (factory.ActionState == ActState.Idle)
            return ResultCode.RESULT_CODE_OK;
        if (factory.ActionState != ActState.Parts)
            return ResultCode.ERR_ACT_STATE;
        if (player.PayGems(GemPrices.OfResearch(player.SecondsLeft(factory))).Refuses(out var refusal))
            return refusal;
        player.Give("parts", $"p{factory.ActionTarget}", 1);
        Player.EndAction(factory);
        return ResultCode.RESULT_CODE_OK;
    }

    long PriceOf(IEnumerable<(int Material, int Count)> needs) =>
        needs.Sum(need => (long)need.Count * game.Tables.Materials[need.Material].cost_cash);
}
