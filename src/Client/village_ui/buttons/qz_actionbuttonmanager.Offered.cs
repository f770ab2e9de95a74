namespace Foothold.Client;

public sealed partial class qz_actionbuttonmanager
{
    public static qz_actionbuttonmanager? instance => _instance.OrNull();

    /// <summary>Opens the construction menu at the buildings of the air base or the harbour.</summary>
    public void ShowShipBuild() =>
        TFGrid.instance!.OpenPopUp(
            SettleSelected().specBldInfo!.ex_type == SpecBuilding.exType.AIR ? TFGrid.PopUpType.AIR : TFGrid.PopUpType.SHIP,
            currentSelected
        );

    public void DefenceMode() { }
}
