namespace Foothold.Client;

/// <summary>
/// Keeps the player's troops in view if the player watches a battle without touching the map, and shows where squads can land.
/// </summary>
public sealed partial class VillageCamera
{
    /// <summary>The fraction of the distance to the troops that the camera covers in a second.</summary>
    const float FollowRate = 0.7f;

    /// <summary>How many places of the landing zone must be visible for a player to notice it. They are two cells apart.</summary>
    const int EnoughPlaces = 4;

    /// <summary>The area of the screen where troops are easy to see, as fractions of its width and height.</summary>
    static readonly (Vector2 Low, Vector2 High) comfortableArea = (new(0.3f, 0.45f), new(0.55f, 0.65f));

    /// <summary>How long the mouse rests before the map moves under it again.</summary>
    const double AimSeconds = 2;

    /// <summary>Whether the player has taken control of the camera, for the rest of this battle.</summary>
    bool isSteered;

    // Where the mouse was last seen, and when it had moved there
    Vector2? mouse;
    double mouseMovedAt;

    /// <summary>Where the ships in a replay have fired since there were no troops to follow.</summary>
    Vector3? shelledPlace;

    /// <summary>
    /// Whether the camera may follow the troops. A player who has selected something, or whose troops are still on the boats,
    /// needs the current view.
    /// </summary>
    bool IsFree =>
        !isSteered
        && !isMyVill
        && !TFGrid.gridMyVill
        && curNavMode == NavMode.None
        && pickMode == BattlePickMode.NONE
        && !qz_tutorialmanager.isTutorialRunning
        && (qz_demomanager.IsPlayback || !BattleState.Now.isShowPopUp && !VillageUnitStats.HasUnitsToDrop());

    void Follow()
    {
        if (!IsFree || IsAiming())
            return;
        var troops = Troops();
        if (troops is not null)
            shelledPlace = null;
        if ((troops ?? shelledPlace) is { } place)
            MovePivot(WayTo(place) * MathF.Min(1, FollowRate * Clock.FrameTime));
    }

    /// <summary>Whether the player is moving the mouse, perhaps to something on the map that should then still be there.</summary>
    bool IsAiming()
    {
        if (World.Input.Hover != mouse)
            (mouse, mouseMovedAt) = (World.Input.Hover, Clock.RealTime);
        return Clock.RealTime - mouseMovedAt < AimSeconds && !qz_demomanager.IsPlayback;
    }

    /// <summary>Shows where the ships in a replay are firing, unless there are troops to follow.</summary>
    public void FollowShells(Vector3 target) => shelledPlace = target;

    /// <summary>Returns how far the camera has to move until a place is easy to see.</summary>
    Vector3 WayTo(Vector3 place)
    {
        var at = villViewCamera.ToScreen(place);
        var size = World.ScreenSize;
        var goal = Vector2.Clamp(at, comfortableArea.Low * size, comfortableArea.High * size);
        return GroundBetween(goal, at);
    }

    /// <summary>
    /// Moves the camera to the nearest places where the selected squad can land, unless the player already sees some. The tutorial
    /// moves the camera by itself.
    /// </summary>
    public void ShowLandingZone()
    {
        if (qz_tutorialmanager.isTutorialRunning)
            return;
        var places = World
            .All<BoxCollider>()
            .Where(zone => zone.Object is { Layer: Layers.Landing, ActiveInTree: true })
            .Select(zone => LandingZone.Ashore(zone.Object.Position + zone.Centre))
            .ToArray();
        if (places.Length > 0 && places.Count(IsInView) < EnoughPlaces)
            FocusOn(Bounded(cameraPivot.Position + places.Select(WayTo).MinBy(way => way.LengthSquared())));
    }

    bool IsInView(Vector3 place) => IsOnScreen(place) && !IsPointerOverUIObject(villViewCamera.ToScreen(place));

    /// <summary>Whether the place is on the screen, perhaps behind a button or a window.</summary>
    internal bool IsOnScreen(Vector3 place)
    {
        var at = villViewCamera.ToScreen(place);
        return at == Vector2.Clamp(at, Vector2.Zero, World.ScreenSize);
    }

    /// <summary>The centre of the surviving attackers.</summary>
    static Vector3? Troops()
    {
        var sum = Vector3.Zero;
        var count = 0;
        void Add(UnitBattle? unit)
        {
            if (unit is not { isDead: false, health.team: Health.Team.A })
                return;
            sum += unit.Object.Position;
            count++;
        }
        // A replay has lists of its own
        if (qz_demomanager.IsPlayback)
            foreach (var one in qz_demomanager.replayObject.Values)
                Add(one.OrNull()?.Get<UnitBattle>());
        else
            foreach (var unit in UnitBattle.unitList)
                Add(unit);
        return count > 0 ? sum / count : null;
    }
}
