namespace Foothold.Client;

public sealed partial class qz_actionbuttonmanager
{
    /// <summary>The construction menu at what belongs to the air base or to the harbour.</summary>
    public void ShowShipBuild() =>
        TFGrid.instance!.OpenPopUp(
            Settled().specBldInfo!.ex_type == SpecBuilding.exType.AIR ? TFGrid.PopUpType.AIR : TFGrid.PopUpType.SHIP,
            currentSelected
        );

    public void DefenceMode() { }
}
