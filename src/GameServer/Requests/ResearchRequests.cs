using Foothold.Rules;
using exType = Foothold.Rules.SpecBuilding.exType;

namespace Foothold.GameServer;

/// <summary>Better units, and the parts that they need.</summary>
public sealed class ResearchRequests
{
    const ResultCode Ok = ResultCode.RESULT_CODE_OK;
    readonly Game game;

    public ResearchRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Queued("/Tech/Research", Research);
        book.Queued("/Parts/Make", MakePart);
    }

    Answer Research(Player player, Fields fields)
    {
        if (game.Tables.Unit(fields.Int("spec_unit_id")) is not { } unit) return ResultCode.ERR_SPEC_ID;
        var step = player.TechLevel(unit.id);
        if (step >= unit.maxLevel) return ResultCode.ERR_LEVEL_OVER_LIMIT;
        if (player.Tech(unit.id) is null) return ResultCode.ERR_UNLOCK;
        // Asked twice for one level, it is raised once
        if (fields.Int("tech_lv") != step + 1) return ResultCode.ERR_PARAMS;
        var parts = Player.PartsFor(unit.needPartsId, unit.partsNumbers, step);
        int[] price = [SpecBuilding.Info.At(unit.researchCost, step), 0, 0, 0];
        if (fields.Int("bd_idx") <= 0)
        {
            // Raised from the unit's own screen: parts instead of time
            if (!player.Take("parts", parts)) return ResultCode.ERR_NOT_ENOUGH_PARTS;
            if (player.Pay(price, fields.IsCash == 1 ? 1 : 0) is var short1 && short1 != Ok) return short1;
            return player.Done().With("upd_tech_unit", player.RaiseUnit(unit.id)).With(player, "parts");
        }
        if (player.Building(fields.Int("bd_idx")) is not { } building) return ResultCode.ERR_NOT_FOUND;
        if (player.Row(building).ex_type != (unit.techType == SpecUnit.TechType.Academy ? exType.ACA : exType.FAC)) return ResultCode.ERR_EX_TYPE;
        if (building["act_state"].Int != ActState.Idle) return ResultCode.ERR_ACT_STATE;
        if (building["lv"].Int < SpecBuilding.Info.At(unit.techBuildingLv, step)) return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (!player.Take("parts", parts)) return ResultCode.ERR_NOT_ENOUGH_PARTS;
        var time = SpecBuilding.Info.At(unit.researchTime, step);
        var atOnce = fields.IsCash == 2;
        var refusal = atOnce ? player.PayGems((long)GemPrices.OfResources(price) + GemPrices.OfResearch(time)) : player.Pay(price, fields.IsCash);
        if (refusal != Ok) return refusal;
        if (atOnce) return player.Done(building).With(player, "parts").With("upd_tech_unit", player.RaiseUnit(unit.id));
        player.Begin(building, ActState.Research, unit.id, step + 1, 0, time);
        return player.Done(building).With(player, "parts");
    }

    Answer MakePart(Player player, Fields fields)
    {
        if (player.Building(fields.Int("bd_idx")) is not { } building) return ResultCode.ERR_NOT_FOUND;
        if (player.Row(building).ex_type != exType.PRT || building["lv"].Int < 1) return ResultCode.ERR_EX_TYPE;
        if (game.Tables.Parts.ElementAtOrDefault(fields.Int("spec_parts_id")) is not { } part) return ResultCode.ERR_SPEC_ID;
        if (building["lv"].Int < part.ref_lv) return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (building["act_state"].Int == ActState.Parts && fields.IsCash != 2)
        {
            // What is being made is finished first, for gems
            if (player.PayGems(GemPrices.OfResearch(player.Left(building))) is var unpaid && unpaid != Ok) return unpaid;
            player.Give("parts", $"p{building["act_spec_id"].Int}", 1);
            Player.End(building);
        }
        if (building["act_state"].Int != ActState.Idle && fields.IsCash != 2) return ResultCode.ERR_ACT_STATE;
        var needs = part.Needs.ToList();
        long PriceOf((int Id, int Count) need) => (long)need.Count * game.Tables.Materials[need.Id].cost_cash;
        int[] price = [part.cost_gold, 0, 0, 0];
        if (fields.IsCash == 2)
        {
            if (player.PayGems(GemPrices.OfResources(price) + (long)GemPrices.OfResearch(part.cost_time) + needs.Sum(PriceOf)) is var unpaid && unpaid != Ok) return unpaid;
            player.Give("parts", $"p{part.id}", 1);
            return Tell();
        }
        var missing = needs.Select(need => (need.Material, Count: Math.Max(0, need.Count - player.Tree["material"][$"m{need.Material}"].Int))).Where(need => need.Count > 0).ToList();
        if (missing.Count > 0 && fields.Int("buy_material", 0) != 1) return ResultCode.ERR_NOT_ENOUGH_STUFF;
        if (player.PayGems(missing.Sum(PriceOf)) is var poor && poor != Ok) return poor;
        foreach (var (id, count) in missing) player.Give("material", $"m{id}", count);
        player.Take("material", needs.Select(need => ($"m{need.Material}", need.Count)));
        if (player.Pay(price, fields.IsCash) is var refusal && refusal != Ok) return refusal;
        player.Begin(building, ActState.Parts, part.id, 0, 1, part.cost_time);
        return Tell();

        Answer Tell() => player.Done(building).With(player, "material", "parts");
    }
}
