namespace Foothold.Client;

/// <summary>Something new: the player picks its place, pays, and the work begins.</summary>
public sealed partial class BuildingEditMode : Component
{
    const double PopSeconds = 0.33;

    /// <summary>The cells, shown while a place is picked.</summary>
    public static readonly Template Grid = new(
        "GroundGrid_50x50",
        root =>
        {
            root.LocalPosition = new(TFGrid.mapWidth / 2f - .5f, 0, TFGrid.mapHeight / 2f - .5f);
            root.Add<GroundMark>(mark =>
            {
                mark.Shape = GroundMark.Grid(TFGrid.mapWidth, TFGrid.mapHeight);
                mark.Line = SkiaSharp.SKColors.White.Fade(.28f);
                mark.Width = .04f;
            });
        }
    );

    public static BuildingEditMode? instance => World.The<BuildingEditMode>();

    /// <summary>How many buildings can be worked on at a time.</summary>
    public static int maxBldWorker => UserData.instance!.GetScv()["open_cnt"].Int;

    public SceneObject? groundGrid;
    public SceneObject? selectedBuilding;

    /// <summary>The last thing for which a place was looked for.</summary>
    public SceneObject? currentBuild;
    public SceneObject? buildFollowUI;
    public VillageCamera villCamera = null!;
    public UserData ud = null!;

    protected override void OnCreated() => ud = UserData.instance!;

    public void Init()
    {
        villCamera = VillageCamera.instance!;
        groundGrid ??= qz_bundlemanager.GetSafePrefab("GroundGrid_50x50")!.Make(Object);
        groundGrid.Active = false;
    }

    public static void RefreshWorkerUI() =>
        UI_VillageMenu.instance.OrNone()?.ShowBuilders(UserData.instance!.WorkMan(ActState.Building), maxBldWorker);

    /// <param name="isSwapping">It belongs beside the last one.</param>
    public void StartBuild(int type, int specId, bool isSwapping)
    {
        if (Building.isInstallMode)
            OnButtonCancelBuild();
        if (TFGrid.GetBuildingPrefab(specId) is not { } template)
            return;
        var made = New(template, SpecBuilding.GetSpec(specId));
        Place(made, isSwapping ? currentBuild.OrNone() : null);
        currentBuild = made.Object;
        villCamera.FocusOn(made.Object.Position);
        SetBuildFollowUI(made.specBldInfo!.btn_type == SpecBuilding.btnType.DFO ? made : null);
        villCamera.SetTouchedObject(made.Object);
        villCamera.SetTouchedBuilding(made);
    }

    static Building New(Template template, SpecBuilding.Info row)
    {
        var made = template.Make<Building>();
        made.specBldInfo = row;
        made.specId = row.id;
        made.level = 1;
        made.isMovable = row.movable;
        made.SetLevelVariation(1);
        if (row.destructable)
            made.maxHp = row.hp[0];
        made.hp = made.maxHp;
        made.OnClick(Vector2.Zero);
        made.Object.SetLayer(Layers.Selected);
        made.HideMenu();
        Building.SetInstallMode(true);
        return made;
    }

    void Place(Building made, SceneObject? beside)
    {
        if (FixedPlace(made.specBldInfo!) is { } place)
        {
            made.isMovable = false;
            made.isValid = true;
            made.ForcePosition(place);
        }
        else if (!made.FindAvailableGrid(beside))
            made.OnDrag(villCamera.villViewCamera.ToScreen(villCamera.cameraPivot.Position), false);
        if (!made.isMovable)
            villCamera.grabObject = made.Object;
    }

    /// <summary>The harbour, the airfield and the yards have places of their own.</summary>
    Vector3? FixedPlace(SpecBuilding.Info row)
    {
        var places = FixedPlaces.Of(row.ex_type);
        if (places.Length == 0)
            return null;
        var (x, z) = places[Math.Min(ud.GetUidBuildingCount(row.id), places.Length - 1)];
        return new(x, 0, z);
    }

    public void SetBuildFollowUI(Building? bld)
    {
        if (villCamera.grabObject.OrNone() is not { } grabbed)
            return;
        buildFollowUI ??= qz_bundlemanager.GetSafePrefab("UI New/Build Confirm")!.Make(UI_Manager.inst!.confirmLayer);
        buildFollowUI.Active = true;
        buildFollowUI.Need<UI_Fixing>().Init(grabbed, true);
        var keys = buildFollowUI.Need<UI_BuildFollow>();
        keys.OnCompleteCallback = OnButtonBuild;
        keys.OnCancelCallback = OnButtonCancelBuild;
        keys.OnSwapCallback = bld is null ? null : () => SwapPrefab(bld);
        keys.swapbutton.Active = bld is not null;
        qz_tutorialmanager.instance.OrNone()?.AddObject(keys.OKBUtton, "BUILD_LAND_CONFIRM");
        PopOutAni(keys.face);
    }

    public void PopOutAni(SceneObject ui)
    {
        World.Tweens.Stop(ui);
        ui.LocalScale = new(0.1f);
        World.Tweens.Scale(ui).To(Vector3.One, PopSeconds, Ease.OutBack);
    }

    public void HideBuildFollowUI()
    {
        if (buildFollowUI.Exists())
            buildFollowUI.Active = false;
    }

    public void OnButtonCancelBuild()
    {
        if (villCamera.grabObject.OrNone()?.Get<Building>() is { } grabbed)
        {
            grabbed.CancelPlacing();
            grabbed.UnsetSelectionState();
        }
        HideBuildFollowUI();
    }

    /// <summary>Wire comes in two directions, each with a row of its own.</summary>
    public void SwapPrefab(Building bld)
    {
        var other = SpecBuilding.GetSpec(bld.specBldInfo!.transformTo[0]);
        var place = new SceneObject("Place") { Position = bld.Object.Position };
        OnButtonCancelBuild();
        currentBuild = place;
        StartBuild(other.type, other.id, true);
        place.Destroy();
    }
}
