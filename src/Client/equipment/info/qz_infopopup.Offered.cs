namespace Foothold.Client;

public sealed partial class qz_infopopup
{
    public const int MAX_EQUIP_GRADE = EquipmentRules.MaxGrade;
    public const int MAX_EQUIP_PARTS_SLOT = EquipmentRules.Slots;

    public void Init(SpecShip.Info info, int curShipLevel)
    {
        ShowValuesOnly(info.nation!);
        infosetter.SetData(info, curShipLevel, false);
    }
}
