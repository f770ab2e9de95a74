namespace Foothold.Client;

/// <summary>
/// The camera over every field, controlled by touch. It looks at the pivot, a point on the ground; only the pivot moves.
/// </summary>
public sealed partial class VillageCamera : Component
{
    public enum NavMode
    {
        None,
        Pan,
        Zoom,
        Picking,
        Grabed,
    }

    public enum BattlePickMode
    {
        NONE,
        SkillActivated,
        DropActivated,
        GroupMove,
    }

    public delegate void OnCameraMovingEnd();

    const float ZoomPerNotch = 1.5f;

    public static VillageCamera? instance => World.The<VillageCamera>();
    public static uint layerLanding => 1u << Layers.Landing;

    public SceneObject cameraPivot = null!;
    public Camera villViewCamera = null!;
    public bool isOrtho = true;
    public float defaultDist = ConfigGame.defaultDist;
    public float minZoomSize = ConfigGame.minZoomSize;

    /// <summary>Screen pixels per zoom step.</summary>
    float screenSizeMultiplier;

    public bool initialized;
    public bool updatable = true;
    public bool isOnDestroy;
    public bool isMyVill;
    public bool isInstallMode;

    /// <summary>How many pixels a finger may move and still count as a tap, at home.</summary>
    public float clickThreshold = 17;

    /// <summary>How many pixels a finger may move and still count as a tap, in battle.</summary>
    public float skillThreshold = 8;

    /// <summary>The square of the threshold for this field.</summary>
    public float aproxClickRange = 300;

    /// <summary>Whether the touch began on a button or a window, so that it doesn't affect the map.</summary>
    public bool touchGui;

    /// <summary>The layers of the field that can be touched.</summary>
    public uint layerMask = Space.AllLayers;

    /// <summary>The building whose range was last shown before a battle.</summary>
    public Building? visitSelectedBuiding;

    /// <summary>The seconds since the player last touched anything.</summary>
    public float lastTouchTime;

    /// <summary>The seconds without a touch after which the server ends the session.</summary>
    public float logoutTime = LoginMng.logoutTimer;
    public bool isLogout;

    /// <summary>The effect of the next tap on the field, in battle.</summary>
    public BattlePickMode pickMode => BattleState.Now.Selection.Mode;

    public bool controllable
    {
        get => InputBlocks.CanCameraMove;
        set
        {
            if (!value)
            {
                TouchPanEnd();
                TwoTouchEnd();
            }
            InputBlocks.Set(InputBlock.Camera, !value);
        }
    }

    protected override void OnCreated() => aproxClickRange = clickThreshold * clickThreshold;

    public void Init()
    {
        InitCamera();
        screenSizeMultiplier = World.ScreenSize.Length() / (isOrtho ? ConfigGame.zoomVelocityOrtho : ConfigGame.zoomVelocity);
        initialized = true;
    }

    public void InitCamera()
    {
        isOrtho = !villViewCamera.Perspective;
        isSteered = false;
        StopMoving();
        cameraPivot.Position = ConfigGame.cameraStartingPosition;
        cameraPivot.LocalAngles = ConfigGame.defaultDir;
        villViewCamera.Size = ConfigGame.defaultSize;
        Object.LocalPosition = new(0, 0, defaultDist);
    }

    protected override void OnFrame()
    {
        if (isLogout)
            return;
        HandleBackKey();
        lastTouchTime += Clock.FrameTime;
        if (lastTouchTime >= logoutTime)
        {
            LogOut();
            return;
        }
        // Closing windows with the back key doesn't count as playing
        var usesKeys = World.Input.Keys.Any(press => !IsBackKey(press.Key));
        if (World.Input.Touches.Any(touch => touch.Phase == TouchPhase.Began) || World.Input.Wheel != Vector2.Zero || usesKeys)
            lastTouchTime = 0;
        if (isOnDestroy || !initialized || ContinueFlight())
            return;
        if (updatable && controllable)
        {
            Touch();
            HandleArrowKeys();
        }
        else
        {
            TouchPanEnd();
            TwoTouchEnd();
        }
        // A finger holds the map still
        if (forceCamMoving && curNavMode != NavMode.Pan)
            Focus();
        else if (!touchGui)
            Glide();
        if (!forceCamMoving)
            Follow();
    }

    /// <summary>
    /// Whether a key goes back. For developers, Z does, too. For players that would be a trap: it lies beside the keys that move the map.
    /// </summary>
    static bool IsBackKey(Key key) =>
        key == Key.Escape || key == Key.Z && Talvo.ServerConfigure.Link.IsForDevelopers && World.Current.Input.TextPlace is null;

    void HandleBackKey()
    {
        if (World.Input.Keys.Any(press => IsBackKey(press.Key) && !press.Repeats))
            TFGrid.instance.OrNull()?.HandleBackButton();
        if (World.Input.Pressed(Key.F1) && Talvo.ServerConfigure.Link.IsForDevelopers)
            qz_mainuimanager._sInstance.OrNull()?.ShowCheats();
    }

    /// <summary>
    /// Tells the player that the server has ended the session, because they haven't touched anything for too long.
    /// </summary>
    public void LogOut()
    {
        if (isLogout)
            return;
        isLogout = true;
        WWWHelper.instance!.ShowUntilConfirmed(Lang.Get("SESSION_EXPIRED"), () => World.Scenes.LoadAsync("Intro"));
    }

    public void SetIsMyVill(bool state)
    {
        isMyVill = state;
        var threshold = state ? clickThreshold : skillThreshold;
        aproxClickRange = threshold * threshold;
    }

    public void SetInstallMode(bool state) => isInstallMode = state;

    public void SetNormalMode() => layerMask = Space.AllLayers;

    /// <summary>Restricts touches to the building that the player is holding.</summary>
    public void SetMoveMode() => layerMask = 1u << Layers.Selected;

    /// <summary>Shows or hides the things on the field, which full-screen windows cover anyway.</summary>
    public static void SpriteCameraVisiblity(bool state)
    {
        if (instance.OrNull() is not { } camera)
            return;
        var layers = camera.villViewCamera.Layers;
        camera.villViewCamera.Layers = state ? layers | Layers.Things : layers & ~Layers.Things;
    }

    /// <summary>The point on the ground under a point on the screen.</summary>
    public Vector3? ScreenHitGround(Vector2 screenPos) => villViewCamera.GroundAt(screenPos);

    /// <summary>The way on the ground from one point on the screen to another.</summary>
    Vector3 GroundBetween(Vector2 from, Vector2 to) =>
        ScreenHitGround(from) is { } here && ScreenHitGround(to) is { } there ? (there - here) with { Y = 0 } : Vector3.Zero;

    public bool IsPointerOverUIObject(Vector2 screenPos) => World.Interface.At(screenPos) is { Object.Tag: not "isText" };

    /// <summary>
    /// The building, ship or tree under a point on the screen, in a village. Its sign counts as a part of it, and so do the arrows
    /// around a selected one, because they invite the player to drag it. The balloon is in front of all of them.
    /// </summary>
    public SceneObject? PickObject(Vector2 screenPos) =>
        (isMyVill || TFGrid.instance!.isVisit) && HitAt(screenPos, 1u << Layers.Sprite) is null
            ? (SignedAt(screenPos) ?? ThingAt(screenPos, layerMask & Layers.Things))?.Object
                ?? SelectBottom.PointedOutAt(ScreenHitGround(screenPos))
            : null;
}
