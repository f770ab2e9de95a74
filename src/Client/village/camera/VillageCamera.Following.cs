namespace Foothold.Client;

/// <summary>Keeps the player's troops in view if the player watches a battle without touching the map.</summary>
public sealed partial class VillageCamera
{
    /// <summary>The fraction of the distance to the troops that the camera covers in a second.</summary>
    const float FollowRate = 0.7f;

    /// <summary>The area of the screen where troops are easy to see, as fractions of its width and height.</summary>
    static readonly (Vector2 Low, Vector2 High) comfortableArea = (new(0.3f, 0.45f), new(0.55f, 0.65f));

    /// <summary>Whether the player has taken control of the camera, for the rest of this battle.</summary>
    bool isSteered;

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
        if (!IsFree || Troops() is not { } troops)
            return;
        var at = villViewCamera.ToScreen(troops);
        var size = World.ScreenSize;
        var goal = Vector2.Clamp(at, comfortableArea.Low * size, comfortableArea.High * size);
        if (goal != at && ScreenHitGround(at) is { } there && ScreenHitGround(goal) is { } here)
            MovePivot((there - here) with { Y = 0 } * MathF.Min(1, FollowRate * Clock.FrameTime));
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
