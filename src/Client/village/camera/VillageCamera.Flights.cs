using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>Camera flights: into a field, and to whatever the tutorial is talking about.</summary>
public sealed partial class VillageCamera
{
    const float SmoothSeconds = 0.2f;
    const float StillDistance = 2;

    /// <summary>
    /// What the camera sees: the place, and how much around it is visible; for a perspective camera, the distance to it.
    /// </summary>
    readonly record struct View(float X, float Z, float Size);

    static readonly FrozenDictionary<string, (View Start, View End)> camAnimatePos = new Dictionary<string, (View Start, View End)>
    {
        ["PVP_ENTER"] = (new(31.1f, 23.7f, 25), new(31.1f, 23.7f, 25)),
        ["PLAYER"] = (new(31, 23, 30), new(12, 24, 15)),
        ["PVP_FIGHT1"] = (new(-40, 28, 30), new(-40, 28, 20)),
        ["PVP_FIGHT2"] = (new(-40, 28, 20), new(12, 25, 20)),
    }.ToFrozenDictionary();
    static readonly FrozenDictionary<string, (View Start, View End)> perspectiveCamAnimatePos = new Dictionary<
        string,
        (View Start, View End)
    >
    {
        ["PVP_ENTER"] = (new(12, 25, -130), new(12, 25, -130)),
        ["PLAYER"] = (new(12, 24, -110), new(12, 24, -90)),
        ["PVP_FIGHT1"] = (new(-40, 28, -110), new(-40, 28, -90)),
        ["PVP_FIGHT2"] = (new(-40, 28, -90), new(12, 25, -90)),
    }.ToFrozenDictionary();

    public bool camAnimateDevEnabled;
    public float animateTime = 1.2f;
    View start;
    View end;

    /// <summary>The seconds left of the current flight.</summary>
    public float animateTimeStack;

    /// <summary>Called once when the current flight ends.</summary>
    public OnCameraMovingEnd? ocme;

    /// <summary>Whether the camera is moving to a place that the tutorial or the game wants to show.</summary>
    public bool forceCamMoving;

    /// <summary>The place to which the camera is moving.</summary>
    public Vector3 focusPos;
    Vector3 dampVelocity;

    public void CameraActionMove(string _CAMTYPE, OnCameraMovingEnd? _onend)
    {
        // A finger that is lifted during the flight wouldn't be noticed
        TouchPanEnd();
        TwoTouchEnd();
        mMomentum = Vector3.Zero;
        qz_tutorialmanager.instance.OrNull()?.ShowExit(false);
        if (!TryReadFlight())
            (start, end) = (isOrtho ? camAnimatePos : perspectiveCamAnimatePos)[_CAMTYPE];
        cameraPivot.Position = new(start.X, 0, start.Z);
        ocme = _onend;
        isSteered = false;
        shelledPlace = null;
        animateTimeStack = _CAMTYPE == "PVP_ENTER" ? 0.2f : animateTime;
        ApplySize(start.Size);
    }

    /// <summary>For developers: reads the flight from the settings instead.</summary>
    bool TryReadFlight()
    {
        if (
            !camAnimateDevEnabled
            || Json.TryParse(World.Settings.GetText("CAM_ANIMATE_START")) is not { } from
            || Json.TryParse(World.Settings.GetText("CAM_ANIMATE_END")) is not { } to
        )
            return false;
        (start, end) = (Read(from), Read(to));
        return true;

        static View Read(Json view) => new(view["posx"].Float, view["posz"].Float, view["size"].Float);
    }

    void ApplySize(float size)
    {
        if (isOrtho)
            villViewCamera.Size = size;
        else
            Object.LocalPosition = Object.LocalPosition with { Z = size };
    }

    /// <summary>Continues a flight. True while it is under way; touches have to wait until it ends.</summary>
    bool ContinueFlight()
    {
        if (animateTimeStack <= 0)
            return false;
        animateTimeStack = Math.Max(0, animateTimeStack - Clock.FrameTime);
        var left = animateTimeStack / animateTime;
        var way = Math.Clamp(1 - left * left, 0, 1);
        cameraPivot.Position = new(float.Lerp(start.X, end.X, way), 0, float.Lerp(start.Z, end.Z, way));
        ApplySize(float.Lerp(start.Size, end.Size, way));
        if (animateTimeStack == 0)
            Arrive();
        return true;
    }

    void Arrive()
    {
        if (!TFGrid.gridMyVill && !TFGrid.instance!.isVisit)
            qz_tutorialmanager.instance.OrNull()?.ShowExit(true);
        var arrived = ocme;
        ocme = null;
        arrived?.Invoke();
        if (!VillageMain.DEV_underDevMode)
            Greet();
    }

    /// <summary>Ends flights and other movements: their destination is on the last field.</summary>
    void StopMoving()
    {
        animateTimeStack = 0;
        ocme = null;
        forceCamMoving = false;
    }

    /// <summary>Where the camera is, or will be once it has reached the place to show.</summary>
    internal Vector3 Destination => forceCamMoving ? focusPos : cameraPivot.Position;

    public void FocusOn(Vector3 position)
    {
        focusPos = position with { Y = 0 };
        dampVelocity = Vector3.Zero;
        forceCamMoving = true;
    }

    /// <summary>Moves the camera towards the place to show: one step of a critically damped spring.</summary>
    void Focus()
    {
        // Once it has arrived, an earlier drag doesn't move it on
        mMomentum = Vector3.Zero;
        // The tutorial may stop the game's clock while it shows a place
        var time = qz_tutorialmanager.isTutorialRunning ? Clock.RealFrameTime : Clock.FrameTime;
        var omega = 2 / SmoothSeconds;
        var x = omega * time;
        var rest = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var goal = OverGround(focusPos);
        var away = cameraPivot.Position - goal;
        var pull = (dampVelocity + omega * away) * time;
        dampVelocity = (dampVelocity - omega * pull) * rest;
        cameraPivot.Position = goal + (away + pull) * rest;
        if (dampVelocity.LengthSquared() < StillDistance && Vector3.DistanceSquared(cameraPivot.Position, goal) < StillDistance)
            forceCamMoving = false;
    }

    public void VillageCameraSizeTween(float _size, Action? _callback, float _time)
    {
        var tween = isOrtho ? World.Tweens.Size(villViewCamera).To(_size, _time) : World.Tweens.LocalPosition(Object).Z.To(_size, _time);
        if (qz_tutorialmanager.isTutorialRunning)
            tween.InRealTime();
        if (_callback is not null)
            tween.Then(_callback);
    }
}
