namespace Foothold.Client;

/// <summary>Places a new building: the player picks its place, pays, and the work begins.</summary>
public sealed partial class BuildingEditMode : Component
{
    const double PopSeconds = 0.33;
    const float ZoomSeconds = 0.5f;

    /// <summary>The grid of cells, shown while the player picks a place.</summary>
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
    public static int maxBldWorker => UserData.instance!.data!.Builders;

    public SceneObject? groundGrid;
    public SceneObject? selectedBuilding;

    /// <summary>The last building that was being placed.</summary>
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

    /// <summary>Shows the cells while the player picks a place. The signs over the field would hide them.</summary>
    internal void ShowGrid(bool state)
    {
        if (groundGrid.Exists())
            groundGrid.Active = state;
        UI_Manager.inst.OrNull()?.ShowSigns(!state);
    }

    /// <summary>How many builders have neither work nor an order that the server hasn't answered yet.</summary>
    internal static int FreeBuilders =>
        Math.Max(0, maxBldWorker - UserData.instance!.WorkMan(ActState.Building) - UserData.CountOrderedWork());

    public static void RefreshWorkerUI() => UI_VillageMenu.instance.OrNull()?.ShowBuilders();

    /// <param name="isSwapping">Whether to place it next to the previous one.</param>
    public void StartBuild(int type, int specId, bool isSwapping)
    {
        Building.ResetAllControlState();
        if (TFGrid.GetBuildingPrefab(specId) is not { } template)
            return;
        var made = Create(template, SpecBuilding.GetSpec(specId));
        Place(made, isSwapping ? currentBuild.OrNull() : null);
        currentBuild = made.Object;
        villCamera.FocusOn(made.Object.Position);
        // From high above, the first of several would be hard to find among the other buildings
        if (!isSwapping && villCamera.villViewCamera.Size > ConfigGame.defaultSize)
            villCamera.VillageCameraSizeTween(ConfigGame.defaultSize, null, ZoomSeconds);
        SetBuildFollowUI(made.specBldInfo!.btn_type == SpecBuilding.btnType.DFO ? made : null);
        villCamera.SetTouchedObject(made.Object);
        villCamera.SetTouchedBuilding(made);
    }

    static Building Create(Template template, SpecBuilding.Info row)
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
        if (FixedPlace(made.specBldInfo!) is { } position)
        {
            made.isMovable = false;
            made.isValid = true;
            made.ForcePosition(position);
        }
        else if (!made.FindAvailableGrid(beside))
            made.OnDrag(villCamera.villViewCamera.ToScreen(villCamera.cameraPivot.Position), false);
        if (!made.isMovable)
            villCamera.grabObject = made.Object;
    }

    /// <summary>Returns the building's fixed place. Only the harbour, the airfield and the yards have one.</summary>
    Vector3? FixedPlace(SpecBuilding.Info row)
    {
        var places = FixedPlaces.Of(row.ex_type);
        if (places.Length == 0)
            return null;
        // Buildings that wait for the server's answer already have their places
        var others = World.All<Building>().Where(other => other.specBldInfo?.ex_type == row.ex_type);
        var (x, z) = FixedPlaces.FirstFree(row.ex_type, others.Select(other => (other.gridPosX, other.gridPosZ))) ?? places[^1];
        return new(x, 0, z);
    }

    public void SetBuildFollowUI(Building? bld)
    {
        if (villCamera.grabObject.OrNull() is not { } grabbed)
            return;
        HideBuildFollowUI();
        buildFollowUI = qz_bundlemanager.GetSafePrefab("UI New/Build Confirm")!.Make(UI_Manager.inst!.confirmLayer);
        buildFollowUI.Require<UI_Fixing>().Init(grabbed, true);
        var buttons = buildFollowUI.Require<UI_BuildFollow>();
        buttons.placed = grabbed.Get<Building>();
        buttons.OnCompleteCallback = OnButtonBuild;
        buttons.OnCancelCallback = OnButtonCancelBuild;
        buttons.OnSwapCallback = bld is null ? null : () => SwapPrefab(bld);
        buttons.swapbutton.Active = bld is not null;
        qz_tutorialmanager.instance.OrNull()?.AddObject(buttons.OKBUtton, "BUILD_LAND_CONFIRM");
        PopOutAni(buttons.face);
    }

    public void PopOutAni(SceneObject ui)
    {
        World.Tweens.Stop(ui);
        ui.LocalScale = new(0.1f);
        World.Tweens.Scale(ui).To(Vector3.One, PopSeconds, Ease.OutBack);
    }

    /// <summary>
    /// Removes the buttons. The next building gets its own, because these may still be waiting for the server's answer.
    /// </summary>
    public void HideBuildFollowUI()
    {
        buildFollowUI.OrNull()?.Destroy();
        buildFollowUI = null;
    }

    public void OnButtonCancelBuild()
    {
        if (villCamera.grabObject.OrNull()?.Get<Building>() is { } grabbed)
        {
            grabbed.CancelPlacing();
            grabbed.UnsetSelectionState();
        }
        HideBuildFollowUI();
    }

    /// <summary>Turns a piece of wire: each of its two directions has its own row.</summary>
    public void SwapPrefab(Building bld)
    {
        var place = bld.Object.Position;
        OnButtonCancelBuild();
        StartBuildAt(place, SpecBuilding.GetSpec(bld.specBldInfo!.transformTo[0]), place);
    }

    /// <summary>Starts to place a building at a point, or as close to it as possible.</summary>
    /// <param name="last">
    /// The place of the previous one. The new one appears there on the screen, so its buttons are under the mouse again.
    /// </param>
    void StartBuildAt(Vector3 position, SpecBuilding.Info row, Vector3 last)
    {
        var place = currentBuild = new SceneObject("Place") { Position = position };
        var view = villCamera.Destination;
        var wasOnScreen = villCamera.IsOnScreen(last);
        StartBuild(row.type, row.id, true);
        place.Destroy();
        if (wasOnScreen)
            villCamera.FocusOn(villCamera.Bounded(view + currentBuild.Position - last));
    }
}
