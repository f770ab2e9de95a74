namespace Foothold.Client;

/// <summary>The construction menu, for callers that count its tabs from 0. The navy's is the last.</summary>
public sealed class UI_PopupBuild : Component
{
    const int Tabs = 4;

    public static int FindNextCommandLevelForBuild(SpecBuilding.Info info, int commandLevel, int curCount) =>
        UiBuildingDetail.FindNextCommandLevelForBuild(info, commandLevel, curCount);

    public void PopUpInit(bool isShip) => SetTab(isShip ? Tabs - 1 : 0);

    public void SetTab(int tabIndex) => TFGrid.instance!.OpenBuildPopUp((tabIndex + 1) % Tabs);

    public void Tab1() => SetTab(0);

    public void Tab2() => SetTab(1);

    public void Tab3() => SetTab(2);

    public void Tab4() => SetTab(3);

    public void Sort() { }

    public void OnClose() { }

    public void Close() => TFGrid.instance!.ClosePopUp(TFGrid.PopUpType.BUILDING);
}
