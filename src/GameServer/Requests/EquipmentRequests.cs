using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The equipment of buildings and units: three slots each, with a different kind of item in each.</summary>
public sealed class EquipmentRequests(Game game) : IRequests
{
    const int Slots = EquipmentRules.Slots;
    const int Free = -1;

    public void AddTo(RequestBook book)
    {
        book.Add("/Building/SlotEquip", EquipBuilding);
        book.Add("/Building/SlotUnequip", UnequipBuilding);
        book.Add("/Parts/EquipParts", EquipUnit);
        book.Add("/Parts/UnequipParts", UnequipUnit);
        book.Add("/Parts/EquipUpgrade", Improve);
        book.Add("/Parts/EquipSynth", Merge);
        book.Add("/Parts/EquipSell", Sell);
    }

    EquipmentRow Row(Json item) => game.Tables.EquipParts[item.ItemType];

    /// <summary>Whether an item can be worn together with what is already there.</summary>
    ResultCode Fits(Json item, string? kind, int holder, IEnumerable<Json> others)
    {
        if (item.WearerId >= 0)
            return ResultCode.ERR_CONDITION;
        return EquipmentRules.Check(Row(item), kind, holder, others.Select(Row)) switch
        {
            EquipmentRules.Verdict.Fits => ResultCode.RESULT_CODE_OK,
            EquipmentRules.Verdict.OtherKind => ResultCode.ERR_EX_TYPE,
            _ => ResultCode.ERR_CONDITION,
        };
    }

    static IEnumerable<Json> Others(Player player, Json holder, string slots, int slot) =>
        Enumerable.Range(0, Slots).Where(other => other != slot).Select(other => player.Item(holder[$"{slots}{other}"].Int)).OfType<Json>();

    Answer EquipBuilding(Player player, Json building, Fields fields)
    {
        if (player.Item(fields.ItemId) is not { } item)
            return ResultCode.ERR_NOT_FOUND;
        if (fields.Int("slot_index", -1) is not (>= 0 and < Slots and var slot))
            return ResultCode.ERR_INDEX;
        if (Fits(item, "Bld", building.BuildingType, Others(player, building, "eq", slot)).Refuses(out var refusal))
            return refusal;
        var displaced = player.Item(building[$"eq{slot}"].Int);
        if (displaced is not null)
            displaced.WearerId = Free;
        building[$"eq{slot}"] = item.ItemId;
        item.WearerId = building.UniqueId;
        return player.Done(building).With("upd_user_equip_parts", List(displaced is null ? [item] : [item, displaced]));
    }

    static Answer UnequipBuilding(Player player, Json building, Fields fields)
    {
        if (player.Item(fields.ItemId) is not { } item)
            return ResultCode.ERR_NOT_FOUND;
        if (fields.Int("slot_index", -1) is not (>= 0 and < Slots and var slot) || building[$"eq{slot}"].Int != item.ItemId)
            return ResultCode.ERR_INDEX;
        building[$"eq{slot}"] = item.WearerId = Free;
        return player.Done(building).With("upd_user_equip_parts", List(item));
    }

    /// <summary>Equips a unit. The previous item in the slot is lost, as the player was told.</summary>
    Answer EquipUnit(Player player, Fields fields)
    {
        if (
            game.Tables.Unit(fields.UnitType) is not { } unit
            || player.Tech(unit.id) is not { } tech
            || player.Item(fields.ItemId) is not { } item
        )
            return ResultCode.ERR_NOT_FOUND;
        if (fields.Int("equip_slot", -1) is not (>= 0 and < Slots and var slot))
            return ResultCode.ERR_INDEX;
        if (Fits(item, unit.attribute, unit.id, Others(player, tech, "equip_idx", slot)).Refuses(out var refusal))
            return refusal;
        var displaced = player.Item(tech[$"equip_idx{slot}"].Int);
        var answer = player.Done().With("del_user_equip_parts", Remove(player, displaced is null ? [] : [displaced]));
        tech[$"equip_idx{slot}"] = item.ItemId;
        item.WearerId = unit.id;
        return answer
            .With("equip_parts_idx", item.ItemId)
            .With("equip_slot", slot)
            .With("upd_tech_unit", tech.Copy())
            .With("upd_user_equip_parts", List(item));
    }

    static Answer UnequipUnit(Player player, Fields fields)
    {
        if (player.Tech(fields.UnitType) is not { } tech || player.Item(fields.ItemId) is not { } item)
            return ResultCode.ERR_NOT_FOUND;
        var slot = Enumerable.Range(0, Slots).FirstOrDefault(slot => tech[$"equip_idx{slot}"].Int == item.ItemId, Free);
        if (slot == Free)
            return ResultCode.ERR_INDEX;
        tech[$"equip_idx{slot}"] = 0;
        item.WearerId = Free;
        return player
            .Done()
            .With("equip_parts_idx", item.ItemId)
            .With("unequip_slot", slot)
            .With("upd_tech_unit", tech.Copy())
            .With("upd_user_equip_parts", List(item));
    }

    Answer Improve(Player player, Fields fields)
    {
        if (player.Item(fields.ItemId) is not { } item)
            return ResultCode.ERR_NOT_FOUND;
        var row = Row(item);
        var level = item.Level;
        if (level >= row.maxlv)
            return ResultCode.ERR_LEVEL_OVER_LIMIT;
        var (supplies, count, gold) = EquipmentRules.UpgradePrice(row, level);
        if (!player.Take("user_upgrade_parts", [($"id{supplies}", count)]))
            return ResultCode.ERR_NOT_ENOUGH_STUFF;
        if (player.PayGold(gold, fields.Payment).Refuses(out var refusal))
            return refusal;
        item.Level = level + 1;
        return player.Done().With("upd_user_equip_parts", List(item)).With(player, "user_upgrade_parts");
    }

    /// <summary>
    /// Merges several identical items of the highest level into one of the next grade. It keeps the number of the selected
    /// one.
    /// </summary>
    Answer Merge(Player player, Fields fields)
    {
        if (player.Item(fields.ItemId) is not { } item)
            return ResultCode.ERR_NOT_FOUND;
        var row = Row(item);
        if (!EquipmentRules.CanMerge(row, item.Level) || item.WearerId >= 0)
            return ResultCode.ERR_CONDITION;
        var others = player.Tree.Equipment.Where(IsLikeIt).Take(row.synth_need_count - 1).ToArray();
        if (others.Length < row.synth_need_count - 1)
            return ResultCode.ERR_NOT_ENOUGH_PARTS;
        if (player.PayGold(row.synth_gold, fields.Payment).Refuses(out var refusal))
            return refusal;
        item.ItemType = row.after_synth_id;
        item.Grade = game.Tables.EquipParts[row.after_synth_id].grade;
        item.Level = 1;
        return player.Done().With("upd_user_equip_parts", List(item)).With("del_user_equip_parts", Remove(player, others));

        bool IsLikeIt(Json other) => other != item && other.ItemType == row.id && other.Level == row.maxlv && other.WearerId < 0;
    }

    Answer Sell(Player player, Fields fields)
    {
        var wanted = fields.Ints("equip_parts_idx_list").Distinct().ToArray();
        Json[] items = [.. wanted.Select(player.Item).OfType<Json>()];
        if (items.Length < wanted.Length)
            return ResultCode.ERR_NOT_FOUND;
        if (items.Any(item => item.WearerId >= 0))
            return ResultCode.ERR_CONDITION;
        var gold = 0L;
        var materials = new SortedDictionary<int, int>();
        var result = Json.NewObject();
        foreach (var item in items)
        {
            var row = Row(item);
            var worth = EquipmentRules.SellingPrice(row, item.Level);
            gold += worth.Gold;
            materials[row.upgrade_parts] = materials.GetValueOrDefault(row.upgrade_parts) + worth.Supplies;
        }
        var answer = new Answer().With("del_user_equip_parts", Remove(player, items));
        var price = new Goods(GoodsKind.Resource, 0, (int)Math.Min(gold, int.MaxValue));
        result["rewards"] = Json.NewArray([Entry("amount", price.Code, game.Rewards.Give(player, price, answer))]);
        // The game adds these itself, so they aren't reported again
        foreach (var (material, count) in materials)
            player.Give("user_upgrade_parts", $"id{material}", count);
        result["equipUpgradeMaterial"] = Json.NewArray(
            materials.Where(material => material.Value > 0).Select(material => Entry("cnt", $"{material.Key}", material.Value))
        );
        return answer.With("sellResult", result);
    }

    static Json Entry(string counted, string id, int count)
    {
        var entry = Json.NewObject();
        entry["id"] = id;
        entry[counted] = count;
        return entry;
    }

    /// <summary>Lists items for the game, which selects the first one: the requested item.</summary>
    static Json List(params Json[] items) => Json.NewArray(items.Select(item => item.Copy()));

    static Json Remove(Player player, IEnumerable<Json> items)
    {
        var gone = Json.NewArray();
        foreach (var item in items.ToArray())
        {
            player.Tree.Equipment.Remove(item);
            gone.Add(item.ItemId);
        }
        return gone;
    }
}
