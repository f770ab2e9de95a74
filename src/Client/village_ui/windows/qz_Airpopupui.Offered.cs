namespace Foothold.Client;

/// <summary>The buildings of an air base are in the construction menu, along with everything else.</summary>
public sealed class qz_Airpopupui : Component
{
    public static int FindNextCommandLevelForBuild(SpecBuilding.Info info, int commandLevel, int curCount) =>
        UiBuildingDetail.FindNextCommandLevelForBuild(info, commandLevel, curCount);

    public void InitAir(Building? building) => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.AIR, building);

    /// <summary>Adds a building's card to a list. Returns false if that building is never listed.</summary>
    /// <param name="item">A template with a UiBuildingDetail.</param>
    public bool AddScrollItem(SceneObject grid, Template item, SpecBuilding.Info info) =>
        UI_PopupBuild.AddCard(grid, item, info, UiTotalConstruct.FirstTab);

    public void Close() => TFGrid.instance!.ClosePopUp(TFGrid.PopUpType.AIR);
}
