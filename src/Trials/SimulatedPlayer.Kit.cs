namespace Foothold.Trials;

/// <summary>The units' equipment, the ships' skills, and the parts factory.</summary>
public sealed partial class SimulatedPlayer
{
    EquipmentRow Piece(Json item) => Tables.EquipParts[item.ItemType];

    Json[] Owned => [.. Me.Tree.Equipment];

    /// <summary>The kinds of units in the player's squads, each once.</summary>
    IEnumerable<UnitRow> Squads =>
        Enumerable.Range(1, Me.Squads).Select(slot => Tables.Unit(Me.Tree.Army[$"id{slot}"].Int)).OfType<UnitRow>().Distinct();

    /// <summary>
    /// Fills empty slots with the best piece that fits; units that stay at home get nothing. Skills are learned as soon as
    /// possible.
    /// </summary>
    void EquipSquads()
    {
        var army = Squads.ToArray();
        foreach (var item in Owned.Where(item => !Array.Exists(army, unit => unit.id == item.WearerId)))
            Unequip(item);
        foreach (var item in Owned.Where(IsFree).OrderByDescending(item => Piece(item).grade).ThenByDescending(item => item.Level))
        {
            foreach (var unit in army)
                if (TryEquip(unit, item))
                    break;
        }
        foreach (var skill in Tables.Skills)
            while (Held("ship_v2_skill", $"s{skill.id}") < skill.maxLevel && MissingFor(skill.id) == 0)
                Ask("/ShipV2/SkillUpgrade", ("skill", skill.id));
    }

    static bool IsFree(Json item) => item.WearerId < 0;

    bool TryEquip(UnitRow unit, Json item)
    {
        var tech = Me.Tech(unit.id)!;
        var worn = Enumerable.Range(0, EquipmentRules.Slots).Select(slot => Me.Item(tech[$"equip_idx{slot}"].Int)).ToArray();
        if (EquipmentRules.Check(Piece(item), unit.attribute, unit.id, worn.OfType<Json>().Select(Piece)) != EquipmentRules.Verdict.Fits)
            return false;
        var place = Array.IndexOf(worn, null);
        return place >= 0
            && Ask("/Parts/EquipParts", ("spec_unit_id", unit.id), ("equip_parts_idx", item.ItemId), ("equip_slot", place)) is not null;
    }

    void Unequip(Json item)
    {
        if (!IsFree(item))
            Ask("/Parts/UnequipParts", ("spec_unit_id", item.WearerId), ("equip_parts_idx", item.ItemId));
    }

    /// <summary>Possible purchases for equipment: merging, upgrades, and parts that are needed.</summary>
    IEnumerable<Purchase> EquipmentPurchases()
    {
        foreach (var alike in Owned.Where(item => EquipmentRules.CanMerge(Piece(item), item.Level)).GroupBy(Piece))
            if (alike.Count() >= alike.Key.synth_need_count)
                yield return new(
                    -2,
                    $"merge {alike.Key.id}",
                    [alike.Key.synth_gold, 0, 0, 0],
                    () => Merge([.. alike.Take(alike.Key.synth_need_count)])
                );
        foreach (var item in EquipmentUpgrades().Where(item => !LacksSupplies(item)))
        {
            var index = item.ItemId;
            yield return new(
                -1,
                $"improve {index}",
                [NextUpgrade(item).Gold, 0, 0, 0],
                () => Ask("/Parts/EquipUpgrade", ("equip_parts_idx", index))
            );
        }
        // The factory finishes its current part first
        if (Me.Of(exType.PRT).FirstOrDefault(factory => factory.Level > 0 && factory.ActionEnd <= Clock.Now) is not { } free)
            yield break;
        foreach (var part in MissingParts().Select(part => Tables.Parts[part]))
            yield return new(
                -1,
                $"make {part.id}",
                [part.cost_gold, 0, 0, 0],
                () => Ask("/Parts/Make", ("bd_idx", free.UniqueId), ("spec_parts_id", part.id))
            );
    }

    (int Supplies, int Count, int Gold) NextUpgrade(Json item) => EquipmentRules.UpgradePrice(Piece(item), item.Level);

    bool LacksSupplies(Json item)
    {
        var next = NextUpgrade(item);
        return Held("user_upgrade_parts", $"id{next.Supplies}") < next.Count;
    }

    Json? Merge(Json[] alike)
    {
        foreach (var item in alike)
            Unequip(item);
        return Ask("/Parts/EquipSynth", ("equip_parts_idx", alike[0].ItemId));
    }

    /// <summary>
    /// The next possible upgrade for each kind of supply: worn pieces come first, then those closest to completion.
    /// </summary>
    IEnumerable<Json> EquipmentUpgrades() =>
        from item in Owned
        where item.Level < Piece(item).maxlv
        group item by Piece(item).upgrade_parts into alike
        select alike.OrderBy(IsFree).ThenByDescending(item => item.Level).First();
}
