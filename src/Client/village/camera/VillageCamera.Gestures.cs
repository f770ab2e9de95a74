namespace Foothold.Client;

/// <summary>What fingers do to the camera, and what they do to buildings.</summary>
public sealed partial class VillageCamera
{
    const float Push = 0.35f * 0.67f;
    const float Damping = 9;
    const float Still = 0.00001f;

    public SceneObject? touchedObject;
    public SceneObject? grabObject;
    public Building? touchedBuilding;
    public NavMode curNavMode;
    public bool groundClickable;
    public bool clickable;
    public bool hasMovedInput1;
    public float pressingTime = -1;
    public float pressingGoal = 0.5f;
    public float prevTouchDistance = -1;
    Vector2 startInputPos;
    Building? pointed;
    (Vector2? Mouse, Vector3 Pivot) pointedFrom;
    Vector3 touchRayHitStartPos;
    Vector3 mMomentum;

    void Touch()
    {
        var touches = World.Input.Touches;
        if (touches.Count == 1)
            Touch1(touches[0]);
        else if (touches.Count > 1)
            Touch2(touches[0], touches[1]);
        else
            Point();
        if (touches.Count == 0 && World.Input.Wheel != 0 && World.Input.Hover is { } at && !IsPointerOverUIObject(at))
            Zoom(World.Input.Wheel * Wheel);
    }

    /// <summary>Buildings answer to the mouse before it is pressed. They are looked for only when it or the map has moved.</summary>
    void Point()
    {
        var from = (World.Input.Hover, cameraPivot.Position);
        if (pointedFrom == from)
            return;
        pointedFrom = from;
        var under = World.Input.Hover is { } at && !IsPointerOverUIObject(at) ? PickObject(at)?.Get<Building>() : null;
        if (under == pointed)
            return;
        pointed.OrNone()?.OnPoint(false);
        (pointed = under)?.OnPoint(true);
    }

    public void SetTouchedObject(SceneObject obj) => touchedObject = obj;

    public void SetTouchedBuilding(Building bld) => touchedBuilding = bld;

    bool HasLeft(Vector2 at) => Vector2.DistanceSquared(at, startInputPos) >= aproxClickRange;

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
                Move(touch.Position);
                break;
            case TouchPhase.Stationary when curNavMode == NavMode.Picking:
                CountPress();
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                End();
                break;
        }
    }

    void Begin(Vector2 at)
    {
        mMomentum = Vector3.Zero;
        if (touchGui = IsPointerOverUIObject(at))
            return;
        startInputPos = at;
        hasMovedInput1 = false;
        touchedObject = PickObject(at);
        if (touchedObject is null)
        {
            TouchPanStart(at);
            groundClickable = true;
            return;
        }
        clickable = true;
        var isHeld = touchedObject == Building.selectedBuilding || touchedObject == grabObject;
        curNavMode = isHeld ? NavMode.Grabed : NavMode.Picking;
        if (!isHeld)
            pressingTime = 0;
        touchedBuilding = touchedObject.Get<Building>();
        touchedBuilding?.OnPressDown(at);
    }

    void Move(Vector2 at)
    {
        switch (curNavMode)
        {
            case NavMode.Grabed when touchedObject.Exists():
                if (!hasMovedInput1 && !HasLeft(at))
                    break;
                hasMovedInput1 = true;
                touchedBuilding.OrNone()?.OnDrag(at);
                break;
            case NavMode.Picking when pressingTime >= 0 && !hasMovedInput1:
                if (!HasLeft(at))
                {
                    CountPress();
                    break;
                }
                hasMovedInput1 = true;
                pressingTime = -1;
                touchedBuilding.OrNone()?.OnPressingCancel();
                TouchPanStart(at);
                break;
            case NavMode.Pan:
                TouchPanMove(at);
                hasMovedInput1 = true;
                clickable = false;
                if (HasLeft(at))
                {
                    groundClickable = false;
                    isLed = true;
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
        touchedBuilding.OrNone()?.OnPressingComplete(startInputPos);
    }

    void End()
    {
        var mode = curNavMode;
        var building = touchedBuilding.OrNone();
        var isTap = clickable && !hasMovedInput1;
        if (mode == NavMode.Pan)
        {
            TouchPanEnd();
            hasMovedInput1 = false;
            if (groundClickable)
                GroundClick(startInputPos);
            return;
        }
        touchedObject = null;
        touchedBuilding = null;
        curNavMode = NavMode.None;
        clickable = false;
        if (mode == NavMode.Grabed)
            building?.OnPressUp(startInputPos);
        if (mode == NavMode.Picking || mode == NavMode.Grabed && isTap)
            building?.OnClick(startInputPos);
    }

    void TouchPanStart(Vector2 touchPos)
    {
        TwoTouchEnd();
        Holds.Set(Hold.Gesture, true);
        clickable = false;
        curNavMode = NavMode.Pan;
        touchRayHitStartPos = ScreenHitGround(touchPos) ?? cameraPivot.Position;
    }

    void TouchPanMove(Vector2 touchPos)
    {
        if (forceCamMoving || ScreenHitGround(touchPos) is not { } hit)
            return;
        var offset = (touchRayHitStartPos - hit) with { Y = 0 };
        MovePivot(offset);
        mMomentum += offset * Push;
    }

    void TouchPanEnd()
    {
        if (curNavMode != NavMode.Pan)
            return;
        curNavMode = NavMode.None;
        Holds.Set(Hold.Gesture, false);
    }

    void Glide()
    {
        if (curNavMode == NavMode.Pan)
            SpringDampen(ref mMomentum, Damping, Clock.RealFrameTime);
        else if (curNavMode == NavMode.None)
        {
            if (mMomentum.LengthSquared() > Still)
                MovePivot(SpringDampen(ref mMomentum, Damping, Clock.RealFrameTime));
            else
                mMomentum = Vector3.Zero;
        }
    }

    /// <summary>How far a thing slides in this time while its speed dies away.</summary>
    public static Vector3 SpringDampen(ref Vector3 velocity, float strength, float deltaTime)
    {
        var ms = MathF.Round(MathF.Min(deltaTime, 1) * 1000, MidpointRounding.ToEven);
        var f = 1 - strength * 0.001f;
        var total = MathF.Pow(f, ms);
        var way = velocity * ((total - 1) / MathF.Log(f) * 0.06f);
        velocity *= total;
        return way;
    }

    void Touch2(Touch first, Touch second)
    {
        TouchPanEnd();
        if (curNavMode != NavMode.Zoom || second.Phase == TouchPhase.Began)
            TwoTouchStart(first.Position, second.Position);
        else if (second.Phase == TouchPhase.Moved)
            TwoTouchChange(first.Position, second.Position);
        else if (second.IsOver)
            TwoTouchEnd();
    }

    void TwoTouchStart(Vector2 pos1, Vector2 pos2)
    {
        curNavMode = NavMode.Zoom;
        prevTouchDistance = Vector2.Distance(pos1, pos2);
        Holds.Set(Hold.Gesture, true);
    }

    void TwoTouchChange(Vector2 pos1, Vector2 pos2)
    {
        var distance = Vector2.Distance(pos1, pos2);
        if (distance == prevTouchDistance)
            return;
        Zoom((distance - prevTouchDistance) / screenSizeMultiplier);
        prevTouchDistance = distance;
    }

    /// <param name="step">Above zero comes nearer.</param>
    void Zoom(float step)
    {
        if (qz_tutorialmanager.isTutorialRunning && qz_tutorialmanager.lockScreen)
            return;
        if (isOrtho)
            villViewCamera.Size = Math.Clamp(villViewCamera.Size - step, minZoomSize, ConfigGame.maxZoomSize);
        else
            Object.LocalPosition = Object.LocalPosition with
            {
                Z = Math.Clamp(Object.LocalPosition.Z + step, ConfigGame.maxZoomDist, ConfigGame.minZoomDist),
            };
    }

    void TwoTouchEnd()
    {
        if (curNavMode != NavMode.Zoom)
            return;
        curNavMode = NavMode.None;
        Holds.Set(Hold.Gesture, false);
    }
}
