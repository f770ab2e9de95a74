using Foothold.Client.pell;
using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client;

/// <summary>A single building that wears equipment. A piece that is replaced goes back to the store room.</summary>
/// <param name="row">The kind in the window. It may be one that the building could be converted to.</param>
sealed class BuildingWearer(SpecBuilding.Info row, int uniqueId) : Wearer
{
    public override int Id => uniqueId;
    public override int Row => Record?.BuildingType ?? row.id;
    public override string Kind => EquipSystem.BaseOf(EquipSystem.EQUIPTYPE.BUILDING);
    protected override Json? Record =>
        UserData.instance!.GetBuildingIndexData(uniqueId, VillageMain.instance.OrNull()?.isMyVillage != false);
    protected override string Slot => "eq";

    public override EquipSortType Order
    {
        get => EquipSystem.savedEquipSortType;
        set => EquipSystem.savedEquipSortType = value;
    }

    public override void Equip(int item, int slot, Action done) => Send("/Building/SlotEquip", item, slot, done);

    public override void Unequip(int item, Action done) =>
        Send("/Building/SlotUnequip", item, UserData.instance!.GetBuildingEquipSlot(uniqueId, item), done);

    public override void RecalculateBonuses()
    {
        // The list also offers upgrades for what other buildings wear
        foreach (var building in UserData.instance!.data!.Buildings)
            UserData.instance.SetBuildingEquipStat(building, true);
    }

    void Send(string path, int item, int slot, Action done) =>
        WWWHelper.Post2GameServer(
            path,
            new()
            {
                UniqueId = uniqueId,
                ["slot_index"] = slot,
                ItemId = item,
            },
            answer =>
            {
                foreach (var building in answer.data.Buildings)
                    UserData.instance!.ModifyBuildingEquipIdx(building);
                foreach (var piece in answer.data.ChangedEquipment)
                    UserData.instance!.ModifyUserEquipData(piece.ItemId, piece.WearerId);
                done();
            }
        );
}
