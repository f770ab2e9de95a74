namespace Foothold.Client;

/// <summary>
/// The scene created with the first village: the managers, the camera and the interface. All of it survives changes of field.
/// </summary>
static class VillageScene
{
    public static void Build()
    {
        var world = World.Current;
        Dress(world);
        Window.PaintAhead(world);
        ArmySurfaces.PaintAhead(world);
        BuildingModels.Register(world);
        ArmyModels.Register(world);
        BuildCamera();
        var managers = new SceneObject("GAME_MANAGER");
        // The tutorial comes first, because buttons register with it
        managers.Add<qz_tutorialdata>();
        managers.Add<qz_tutorialmanager>();
        var hud = new VillageHud();
        new SceneObject("CAMERA_MOVING_AREA", managers).Add<BoxCollider>(box =>
        {
            box.Centre = new(29, 0, 23);
            box.Size = new(86, 1, 70);
        });
        managers.Add<UICommon>();
        managers.Add<Res>();
        managers.Add<qz_challengemanager>();
        managers.Add<AppOpenAdManager>();
        managers.Add<AdManagerNew>();
        managers.Add<TFGrid>();
        managers.Add<BuildingEditMode>();
        managers.Add<VillageUnitStats>();
        managers.Add<qz_demomanager>(hud.Give);
        managers.Add<VillageMain>(hud.Give);
    }

    /// <summary>Gives the interface the colours of the player's nation.</summary>
    public static void Dress(World world)
    {
        var nation = UserData.instance!.MyNation();
        world.Interface.Pictures.Aliases = PictureNames.Icons(nation);
        world.Interface.SideColours = Nations.Of(nation);
    }

    static void BuildCamera()
    {
        var pivot = new SceneObject("Pivot") { LocalAngles = ConfigGame.defaultDir, Position = ConfigGame.cameraStartingPosition };
        pivot.Persist();
        var eye = new SceneObject("View Camera", pivot) { LocalPosition = new(0, 0, ConfigGame.defaultDist), Tag = "MainCamera" };
        var camera = eye.Add<Camera>(camera =>
        {
            camera.Size = ConfigGame.defaultSize;
            camera.FieldOfView = ConfigGame.defaultFov;
        });
        eye.Add<CameraShake>();
        eye.Add<VillageCamera>(view =>
        {
            view.cameraPivot = pivot;
            view.villViewCamera = camera;
        });
    }
}
