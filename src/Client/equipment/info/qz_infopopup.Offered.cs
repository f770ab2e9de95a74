namespace Foothold.Client;

public sealed partial class qz_infopopup
{
    public const int MAX_EQUIP_GRADE = Fitting.HighestGrade;
    public const int MAX_EQUIP_PARTS_SLOT = Fitting.Slots;

    public void Init(SpecShip.Info info, int curShipLevel)
    {
        ShowAlone(info.nation!);
        infosetter.SetData(info, curShipLevel, false);
    }
}
