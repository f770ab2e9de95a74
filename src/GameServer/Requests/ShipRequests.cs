using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The fleet. Building a ship in the shipyard takes time; its upgrades take effect at once.</summary>
public sealed class ShipRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/Ship/Make_v1", Make);
        book.Add("/Ship/Complete_v1", Complete);
        book.Add("/Ship/ActionCancel", Cancel);
        book.Add("/ShipV2/UpgradeV2", Upgrade);
        book.Add("/Ship/SetArrangeV2", Arrange);
        book.Add("/ShipV2/SetArrangeV2", Arrange);
        book.Add("/ShipV2/SetSkill", SetSkill);
        book.Add("/ShipV2/SkillUpgrade", UpgradeSkill);
        book.Add("/ShipV2/SkillSlotOpen", OpenSlot);
    }

    Answer Make(Player player, Json yard, Fields fields)
    {
        if (player.Row(yard).ex_type != exType.SYD)
            return ResultCode.ERR_EX_TYPE;
        if (yard.ActionState != ActState.Idle)
            return ResultCode.ERR_ACT_STATE;
        if (game.Tables.Ship(fields.ShipType) is not { } row)
            return ResultCode.ERR_SPEC_ID;
        if (player.Ship(row.id) is not { } ship)
            return ResultCode.ERR_UNLOCK;
        if (ship.Level > 0)
            return ResultCode.ERR_LEVEL_OVER_LIMIT;
        if (TableReader.Fits(row.nation, player.Nation) && yard.Level < row.maxLevel.At(0))
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (player.Pay(row.Price, fields.Payment).Refuses(out var refusal))
            return refusal;
        player.BeginAction(yard, ActState.Ship, row.id, 1, 1, row.costTime.At(0));
        return player.Done(yard);
    }

    Answer Complete(Player player, Fields fields)
    {
        if (fields.UniqueId < 0)
            return player.Ship(fields.ShipType) is { } known ? AddShip(player.Done(), known) : ResultCode.ERR_NOT_FOUND;
        if (player.Building(fields.UniqueId) is not { } yard)
            return ResultCode.ERR_NOT_FOUND;
        if (yard.ActionState == ActState.Ship)
        {
            if (player.MayEnd(yard, fields.Payment, GemPrices.OfBuilding).Refuses(out var refusal))
                return refusal;
            var built = player.Ship(yard.ActionTarget)!;
            built.Level = Math.Max(1, built.Level);
            player.OpenSlots(built);
            Player.EndAction(yard);
            player.AssignBerth(built.ShipType);
        }
        return player.Ship(fields.ShipType) is { } ship
            ? Fleet(AddShip(player.Done(yard), ship).With(player, "ship_v2_skill"), player)
            : ResultCode.ERR_NOT_FOUND;
    }

    static Answer AddShip(Answer answer, Json ship) => answer.With("ship_v2", Json.NewArray([ship.Copy()]));

    static Answer Fleet(Answer answer, Player player) =>
        answer.With(player, "ship_arrange").With("upd_ship_arrange", player.Section("ship_arrange"));

    Answer Cancel(Player player, Json yard, Fields fields)
    {
        if (yard.ActionState == ActState.Idle)
            return BuildingRequests.HasEnded();
        if (yard.ActionState != ActState.Ship || game.Tables.Ship(yard.ActionTarget) is not { } row)
            return ResultCode.ERR_ACT_STATE;
        player.Refund(row.Price);
        Player.EndAction(yard);
        return player.Done(yard);
    }

    Answer Upgrade(Player player, Fields fields)
    {
        if (player.Ship(fields.ShipType) is not { } ship)
            return ResultCode.ERR_NOT_FOUND;
        var row = game.Tables.Ship(ship.ShipType)!;
        var step = ship.Level;
        if (step >= row.levelLimit)
            return ResultCode.ERR_LEVEL_OVER_LIMIT;
        if (step == 0 && player.IsWorkingOn(ActState.Ship, row.id))
            return ResultCode.ERR_ACT_STATE;
        if (step > 0 && player.Level(exType.SYD) < row.maxLevel.At(step))
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (!player.Take("parts", Player.PartsFor(row.needPartsId, row.partsNumbers, step)))
            return ResultCode.ERR_NOT_ENOUGH_PARTS;
        if (player.Pay(row.StepPrice(step), fields.Payment).Refuses(out var refusal))
            return refusal;
        ship.Level = step + 1;
        player.OpenSlots(ship);
        var answer = AddShip(player.Done(), ship).With(player, "ship_v2_skill", "parts");
        if (step > 0)
            return answer;
        // In the tutorial, the player learns how to assign its berth
        if (player.IsTaught)
            player.AssignBerth(row.id);
        return Fleet(answer, player);
    }

    Answer Arrange(Player player, Fields fields)
    {
        var fleet = player.Tree.Berths;
        var slot = fields.Int("slot");
        var wanted = fields.ShipType;
        if (slot is < 0 or >= ShipTable.dockCount)
            return ResultCode.ERR_INDEX;
        if (wanted >= 0)
        {
            if (slot >= game.Tables.Berths(player.Level(exType.HAR)))
                return ResultCode.ERR_MAX_OVER_LIMIT;
            if (player.Ship(wanted) is not { } ship || ship.Level < 1)
                return ResultCode.ERR_NOT_FOUND;
            // A ship from another berth changes places with the one in this berth
            for (var other = 0; other < ShipTable.dockCount; other++)
                if (fleet[$"slot{other}"].Int == wanted)
                    fleet[$"slot{other}"] = fleet[$"slot{slot}"].Int;
        }
        fleet[$"slot{slot}"] = Math.Max(-1, wanted);
        return Fleet(player.Done(), player);
    }

    Answer SetSkill(Player player, Fields fields)
    {
        if (player.Ship(fields.ShipType) is not { } ship)
            return ResultCode.ERR_NOT_FOUND;
        var row = game.Tables.Ship(ship.ShipType)!;
        var slot = fields.Int("slot");
        if (slot <= ship.BuiltInSlots || slot > ship.OpenSlots)
            return ResultCode.ERR_INDEX;
        var skill = Array.Find(game.Tables.Skills, skill => skill.uniqueId == fields.Text("skill"));
        if (skill is null || row.usableSkills?.Contains(skill.id) != true)
            return ResultCode.ERR_SPEC_ID;
        if (player.Tree.SkillLevels[$"s{skill.id}"].Int < 1)
            return ResultCode.ERR_UNLOCK;
        // A skill from another slot changes places with the one in this slot
        for (var other = 1; other <= 6; other++)
            if (ship[$"slot_{other}"].Text == skill.uniqueId)
            {
                if (other <= ship.BuiltInSlots)
                    return ResultCode.ERR_CONDITION;
                ship[$"slot_{other}"] = ship[$"slot_{slot}"].Text;
            }
        ship[$"slot_{slot}"] = skill.uniqueId!;
        return AddShip(player.Done(), ship);
    }

    Answer UpgradeSkill(Player player, Fields fields)
    {
        var skill = Array.Find(game.Tables.Skills, one => one.uniqueId == fields.Text("skill") || one.id == fields.Int("skill"));
        if (skill is null)
            return ResultCode.ERR_SPEC_ID;
        var level = player.Tree.SkillLevels[$"s{skill.id}"].Int;
        if (level >= skill.maxLevel || level >= skill.numofparts.Length)
            return ResultCode.ERR_LEVEL_OVER_LIMIT;
        if (!player.Take("ship_v2_skill_parts", [($"sp{skill.id}", skill.numofparts[level])]))
            return ResultCode.ERR_NOT_ENOUGH_PARTS;
        player.Tree.SkillLevels[$"s{skill.id}"] = level + 1;
        return player.Done().With(player, "ship_v2_skill", "ship_v2_skill_parts");
    }

    Answer OpenSlot(Player player, Fields fields)
    {
        if (player.Ship(fields.ShipType) is not { } ship)
            return ResultCode.ERR_NOT_FOUND;
        var row = game.Tables.Ship(ship.ShipType)!;
        var slot = fields.Int("slot");
        if (slot is < 1 or > ShipTable.maxSkillCount || slot != Math.Max(ship.BuiltInSlots, ship.OpenSlots) + 1)
            return ResultCode.ERR_INDEX;
        if (row.skillLevels[slot - 1].At(ship.Level - 1) != ShipTable.opensForGems)
            return ResultCode.ERR_NOT_ENOUGH_LEVEL;
        if (player.PayGems(row.SlotPrice(slot - 1)).Refuses(out var refusal))
            return refusal;
        ship.OpenSlots = slot;
        return AddShip(player.Done(), ship);
    }
}
