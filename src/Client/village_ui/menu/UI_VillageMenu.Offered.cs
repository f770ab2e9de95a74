namespace Foothold.Client;

public sealed partial class UI_VillageMenu
{
    public void UnitButtonLayerShowHide(bool show) => UnitButtonLayer.Active = show;

    public void ShowPopupBuild() => UI_Manager.inst!.ShowBuild();

    public void ShowPopupCampaign() => UI_Manager.inst!.ShowPve();
}
