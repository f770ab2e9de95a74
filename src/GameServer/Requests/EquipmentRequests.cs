using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What buildings wear: three slots each, and in every one an item of another kind.</summary>
public sealed class EquipmentRequests
{
    const int Slots = 3, Free = -1;
    readonly Game game;

    public EquipmentRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Direct("/Building/SlotEquip", Equip);
        book.Direct("/Building/SlotUnequip", Unequip);
    }

    SpecEquipParts.Info Row(Json item) => game.Tables.EquipParts[item["spec_id"].Int];

    Answer Equip(Player player, Fields fields)
    {
        if (player.Building(fields.Int("bd_idx")) is not { } building || player.Item(fields.Int("equip_parts_idx")) is not { } item) return ResultCode.ERR_NOT_FOUND;
        if (fields.Int("slot_index", -1) is not (>= 0 and < Slots and var slot)) return ResultCode.ERR_INDEX;
        if (item["bind_unit_id"].Int >= 0) return ResultCode.ERR_CONDITION;
        var row = Row(item);
        if (!string.Equals(row._base, "Bld", StringComparison.OrdinalIgnoreCase)) return ResultCode.ERR_EX_TYPE;
        if (row.overlap == 0 && (!row.SubbaseMatch(building["spec_bld_id"].Int) || Others(player, building, slot).Any(other => Row(other).type == row.type))) return ResultCode.ERR_CONDITION;
        var displaced = player.Item(building[$"eq{slot}"].Int);
        if (displaced is not null) displaced["bind_unit_id"] = Free;
        (building[$"eq{slot}"], item["bind_unit_id"]) = (item["equip_parts_idx"].Int, building["bd_idx"].Int);
        return Tell(player, building, displaced is null ? [item] : [item, displaced]);
    }

    static IEnumerable<Json> Others(Player player, Json building, int slot) =>
        Enumerable.Range(0, Slots).Where(other => other != slot).Select(other => player.Item(building[$"eq{other}"].Int)).OfType<Json>();

    static Answer Unequip(Player player, Fields fields)
    {
        if (player.Building(fields.Int("bd_idx")) is not { } building || player.Item(fields.Int("equip_parts_idx")) is not { } item) return ResultCode.ERR_NOT_FOUND;
        if (fields.Int("slot_index", -1) is not (>= 0 and < Slots and var slot) || building[$"eq{slot}"].Int != item["equip_parts_idx"].Int) return ResultCode.ERR_INDEX;
        building[$"eq{slot}"] = item["bind_unit_id"] = Free;
        return Tell(player, building, [item]);
    }

    /// <summary>The item that was asked for comes first: the game selects it.</summary>
    static Answer Tell(Player player, Json building, Json[] items) => player.Done(building).With("upd_user_equip_parts", Json.NewArray(items.Select(item => item.Copy())));
}
