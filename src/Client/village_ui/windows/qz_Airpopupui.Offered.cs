namespace Foothold.Client;

/// <summary>The buildings of an air base are in the construction menu, along with everything else.</summary>
public sealed class qz_Airpopupui : Component
{
    public static int FindNextCommandLevelForBuild(SpecBuilding.Info info, int commandLevel, int curCount) =>
        UiBuildingDetail.FindNextCommandLevelForBuild(info, commandLevel, curCount);

    public void InitAir(Building? building) => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.AIR, building);

    public void Close() => TFGrid.instance!.ClosePopUp(TFGrid.PopUpType.AIR);
}
