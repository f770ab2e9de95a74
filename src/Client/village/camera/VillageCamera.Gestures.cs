namespace Foothold.Client;

/// <summary>Handles one finger, or the mouse: it moves the map, or presses, taps and drags buildings.</summary>
public sealed partial class VillageCamera
{
    public SceneObject? touchedObject;
    public SceneObject? grabObject;
    public Building? touchedBuilding;
    public NavMode curNavMode;
    public bool groundClickable;
    public bool clickable;
    public bool hasMovedInput1;
    public float pressingTime = -1;
    public float pressingGoal = 0.5f;
    Vector2 startInputPos;

    /// <summary>The building under the mouse, and where the mouse and the map were when it was last looked up.</summary>
    Building? pointed;
    (Vector2? Mouse, Vector3 Pivot) pointedFrom;

    void Touch()
    {
        var touches = World.Input.Touches;
        if (touches.Count == 1)
            Touch1(touches[0]);
        else if (touches.Count > 1)
            Touch2(touches[0], touches[1]);
        else
            Point();
        if (
            touches.Count > 1
            || World.Input.Wheel.Y == 0
            || World.Input.Hover is not { } at
            || World.Interface.IsWheelTaken
            || !IsOverField(at)
        )
            return;
        ZoomAround(at, World.Input.Wheel.Y * ZoomPerNotch);
        // What the player is carrying is still held by the same spot
        if (curNavMode == NavMode.Grabed)
            touchedBuilding.OrNull()?.OnPressDown(at);
    }

    /// <summary>Whether there is only the field under a point on the screen, or a sign or a button in front of it.</summary>
    bool IsOverField(Vector2 at) => World.Interface.At(at) is not { } front || front.Object.GetInParents<Canvas>()!.Order == Screens.Hud;

    /// <summary>
    /// Lets buildings react to the mouse before it is pressed. The lookup only runs when the mouse or the map has moved.
    /// </summary>
    void Point()
    {
        var from = (World.Input.Hover, cameraPivot.Position);
        if (pointedFrom == from)
            return;
        pointedFrom = from;
        var under = World.Input.Hover is { } at && !IsPointerOverUIObject(at) ? PickObject(at)?.Get<Building>() : null;
        if (under == pointed)
            return;
        pointed.OrNull()?.OnPoint(false);
        pointed = under;
        pointed?.OnPoint(true);
    }

    public void SetTouchedObject(SceneObject obj) => touchedObject = obj;

    public void SetTouchedBuilding(Building bld) => touchedBuilding = bld;

    /// <summary>Whether a finger has moved too far for a tap. On larger screens, the same movement covers more pixels.</summary>
    bool HasMovedAway(Vector2 at) => ((at - startInputPos) / MathF.Max(1, World.Interface.Scale)).LengthSquared() >= aproxClickRange;

    void Touch1(Touch touch)
    {
        TwoTouchEnd();
        touchGui = false;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                Begin(touch.Position);
                break;
            case TouchPhase.Moved:
                if (curNavMode == NavMode.None && World.Interface.LetsThrough(touch) && IsOverField(startInputPos))
                    DragBehind(touch.Position);
                Move(touch.Position);
                break;
            case TouchPhase.Stationary when curNavMode == NavMode.Picking:
                CountPress();
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                End(lifted: touch.Phase == TouchPhase.Ended);
                break;
        }
    }

    void Begin(Vector2 at)
    {
        mMomentum = Vector3.Zero;
        startInputPos = at;
        touchGui = IsPointerOverUIObject(at);
        if (touchGui)
            return;
        hasMovedInput1 = false;
        touchedObject = PickObject(at);
        groundClickable = touchedObject is null;
        if (touchedObject is null)
        {
            TouchPanStart(at);
            return;
        }
        clickable = true;
        touchedBuilding = touchedObject.Get<Building>();
        // A drag that starts on something fixed moves the map
        var isHeld = (touchedObject == Building.selectedBuilding || touchedObject == grabObject) && touchedBuilding?.isMovable != false;
        curNavMode = isHeld ? NavMode.Grabed : NavMode.Picking;
        if (!isHeld)
            pressingTime = 0;
        touchedBuilding?.OnPressDown(at);
    }

    /// <summary>
    /// Begins to drag with a finger that has come down on something in front of the field: the selected building if it was pressed
    /// through that, otherwise the map.
    /// </summary>
    void DragBehind(Vector2 at)
    {
        groundClickable = false;
        if (SelectedBehind(startInputPos) is { } building)
        {
            hasMovedInput1 = true;
            (touchedObject, touchedBuilding, curNavMode) = (building.Object, building, NavMode.Grabed);
            building.OnPressDown(startInputPos);
            return;
        }
        startInputPos = at;
        TouchPanStart(at);
    }

    /// <summary>
    /// Returns the selected building if it can be moved, and a sign, its name or the space between its buttons covers it there. A new one
    /// has its own buttons instead.
    /// </summary>
    Building? SelectedBehind(Vector2 at) =>
        !Building.isInstallMode
        && World.Interface.At(at)?.Object is { } front
        && (
            front.GetInParents<Marker>() is not null
            || front.GetInParents<qz_actionbuttonmanager>() is not null
            || front.GetInParents<qz_selectedInfo>() is not null
        )
        && PickObject(at)?.Get<Building>() is { isMovable: true } behind
        && behind.Object == Building.selectedBuilding
            ? behind
            : null;

    void Move(Vector2 at)
    {
        switch (curNavMode)
        {
            case NavMode.Grabed when touchedObject.Exists():
                if (!hasMovedInput1 && !HasMovedAway(at))
                    break;
                hasMovedInput1 = true;
                touchedBuilding.OrNull()?.OnDrag(at);
                break;
            case NavMode.Picking when pressingTime >= 0 && !hasMovedInput1:
                if (!HasMovedAway(at))
                {
                    CountPress();
                    break;
                }
                hasMovedInput1 = true;
                pressingTime = -1;
                touchedBuilding.OrNull()?.OnPressingCancel();
                TouchPanStart(at);
                break;
            case NavMode.Pan:
                TouchPanMove(at);
                hasMovedInput1 = true;
                clickable = false;
                if (HasMovedAway(at))
                {
                    groundClickable = false;
                    isSteered = true;
                    // The tutorial still has to show its place, once the finger is lifted
                    forceCamMoving &= qz_tutorialmanager.isTutorialRunning;
                }
                break;
        }
    }

    void CountPress()
    {
        if (pressingTime < 0)
            return;
        pressingTime += Clock.FrameTime;
        if (pressingTime < pressingGoal)
            return;
        pressingTime = -1;
        curNavMode = NavMode.Grabed;
        clickable = false;
        touchedBuilding.OrNull()?.OnPressingComplete(startInputPos);
    }

    /// <param name="lifted">
    /// Whether the finger was lifted. Otherwise the window has lost the focus: what was carried is put down, and nothing is
    /// tapped.
    /// </param>
    void End(bool lifted)
    {
        var mode = curNavMode;
        var building = touchedBuilding.OrNull();
        var isTap = lifted && clickable && !hasMovedInput1;
        if (mode == NavMode.Pan)
        {
            TouchPanEnd();
            hasMovedInput1 = false;
            if (lifted && groundClickable)
                GroundClick(startInputPos);
            return;
        }
        touchedObject = null;
        touchedBuilding = null;
        curNavMode = NavMode.None;
        clickable = false;
        if (mode == NavMode.Grabed)
            building?.OnPressUp(startInputPos);
        if (lifted && mode == NavMode.Picking || mode == NavMode.Grabed && isTap)
            building?.OnClick(startInputPos);
    }
}
