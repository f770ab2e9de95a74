using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client;

/// <summary>All soldiers of a kind, who share their equipment. A piece that is replaced is lost.</summary>
sealed class UnitWearer(SpecUnit.Info unit) : Wearer
{
    public override int Id => unit.id;
    public override int Row => unit.id;
    public override string Kind => unit.attribute!;
    protected override Json? Record => UserData.instance!.GetUnitTechRow(unit.id);
    protected override string Slot => "equip_idx";
    public override string NoRecord => Lang.Get("ERR_NOT_FOUND") + "-EQ-8";
    public override string OtherKind => Lang.Get("ui_equip_unable");

    public override EquipSortType Order
    {
        get => qz_unitupgradewithparts.savedEquipSortType;
        set => qz_unitupgradewithparts.savedEquipSortType = value;
    }

    public override bool Loses(int slot) => ItemAt(slot) is not null;

    public override string Question(Json item, int slot) =>
        ItemAt(slot) is { } old
            ? Lang.Get(
                "ui_ask_equip_destroy_warning",
                EquipmentTexts.NameOf(old),
                $"{old.Level}",
                EquipmentTexts.NameOf(item),
                $"{item.Level}"
            )
            : base.Question(item, slot);

    public override void Equip(int item, int slot, Action done) =>
        Send(
            "/Parts/EquipParts",
            new()
            {
                UnitType = unit.id,
                ItemId = item,
                ["equip_slot"] = slot,
            },
            done
        );

    public override void Unequip(int item, Action done) => Send("/Parts/UnequipParts", new() { UnitType = unit.id, ItemId = item }, done);

    public override void RecalculateBonuses() => VillageUnitStats.ReCalcUnitEquipStat(true);

    void Send(string path, WWWHelper.Form form, Action done) =>
        WWWHelper.Post2GameServer(
            path,
            form,
            _ =>
            {
                RecalculateBonuses();
                done();
            }
        );
}
