namespace Foothold.Client;

/// <summary>What belongs to an air base: transport aircraft and the hangar.</summary>
public sealed class qz_Airpopupui : Component
{
    public static readonly Template Template = new(
        "UI New/PopupBuildAir_t",
        root => root.OnCanvas(Screens.Popups).Add<qz_Airpopupui>().Build()
    )
    {
        Sample = root => root.Need<qz_Airpopupui>().InitAir(null),
    };

    public SceneObject list = null!;
    public Label title = null!;

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Medium, "");
        window.Closing += Close;
        title = window.Title;
        list = window.Page.Row(24, along: Align.Center).Fill(24, 24, 24, 24).Object;
    }

    public void InitAir(Building? building)
    {
        VillageCamera.SpriteCameraVisiblity(false);
        TFUtil.DestroyChildren(list);
        foreach (var kind in (SpecBuilding.exType[])[SpecBuilding.exType.TRN, SpecBuilding.exType.AHA])
            if (SpecBuilding.GetSpec(kind) is { } info)
                AddScrollItem(list, qz_bundlemanager.GetSafePrefab("UI New/ListItemAir_t")!, info);
        TFUtil.SetUiText(title, Lang.Get(SpecBuilding.GetSpec(SpecBuilding.exType.AIR)?.name));
    }

    public bool AddScrollItem(SceneObject grid, Template row, SpecBuilding.Info info)
    {
        if (!info.showList)
            return false;
        row.Make<UI_BuildScrollItem>(grid).Show(info, SpecBuilding.exType.AIR, UserData.instance!.GetUidBuildingCount(info.id));
        return true;
    }

    public static int FindNextCommandLevelForBuild(SpecBuilding.Info info, int commandLevel, int curCount) =>
        UiBuildingDetail.FindNextCommandLevelForBuild(info, commandLevel, curCount);

    public void Close()
    {
        VillageCamera.SpriteCameraVisiblity(true);
        Object.Active = false;
    }
}
