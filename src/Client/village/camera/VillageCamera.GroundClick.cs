namespace Foothold.Client;

/// <summary>
/// Handles taps on the ground: at home they clear the selection, in battle they command the selected squads or skills.
/// </summary>
public sealed partial class VillageCamera
{
    const float RayLength = 500;
    const float UnitReach = 2;
    const float BuildingReach = 0.2f;
    readonly List<Collider> near = [];

    public void GroundClick(Vector2 screenPos)
    {
        if (isMyVill || TFGrid.instance!.isVisit)
        {
            HitAt(screenPos, 1u << Layers.Sprite)?.Object.Get<Bg_Evasion>()?.OnClick();
            ClearSelection();
            return;
        }
        // Units in a replay can't be given orders
        if (qz_demomanager.IsPlayback)
            return;
        var selection = BattleState.Now.Selection;
        switch (pickMode)
        {
            case BattlePickMode.NONE when !qz_tutorialmanager.isTutorialRunning:
                if (InspectedBuilding(screenPos) is { } building)
                    ShowRange(building);
                else if (!qz_pvpbattle.MustWait())
                    DropUnitButton.SelectNext();
                break;
            case BattlePickMode.DropActivated:
                Drop(screenPos);
                break;
            case BattlePickMode.SkillActivated:
                Cast(screenPos, selection.Skill!.skillSpecId);
                break;
            case BattlePickMode.GroupMove when PlaceAt(screenPos) is { } goal:
                SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Choose);
                var foe = FoeNear(goal);
                foreach (var squad in selection.Commanded)
                    squad.MoveUnitGroup(foe, goal);
                break;
        }
    }

    Hit? HitAt(Vector2 screenPos, uint layers) => World.Space.Ray(villViewCamera.RayFrom(screenPos), RayLength, layers);

    void ClearSelection()
    {
        if (!isInstallMode)
            Building.selectedBuilding.OrNull()?.Get<Building>()?.UnsetSelectionState();
    }

    void Cast(Vector2 screenPos, int skill)
    {
        // A doctor is called to people, and these may stand behind a tower
        var isAttack = SpecSkill.GetSpecWithId(skill).skillType == SpecSkill.CastingType.Attack;
        if ((isAttack ? PlaceAt(screenPos) : ScreenHitGround(screenPos)) is { } place)
            UI_MenuSkill.instance!.UseSkill(screenPos, place, skill);
    }

    /// <summary>
    /// Returns the place on the ground that a tap means. On the upper part of a building, it means the building, and not the
    /// ground behind it.
    /// </summary>
    Vector3? PlaceAt(Vector2 screenPos)
    {
        var ground = ScreenHitGround(screenPos);
        var seen = ThingAt(screenPos, 1u << Layers.Building)?.Object;
        if (ground is not { } behind || seen?.Get<Health>()?.IsOrderTargetOf(Health.Team.A) != true)
            return ground;
        var walls = seen.Require<BoxCollider>().Bounds;
        return Vector3.Clamp(behind, walls.Min, walls.Max) with { Y = 0 };
    }

    void Drop(Vector2 screenPos)
    {
        if (InspectedBuilding(screenPos) is { } building)
            ShowRange(building);
        else if (HitAt(screenPos, layerLanding) is { } landing)
            VillageUnitStats.DropUnit(landing.Position);
        else
        {
            SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Warn);
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_deploy_wrong_area"), 2);
        }
    }

    /// <summary>
    /// Returns the building that the player wants to know about: until the raid has begun or the first squad is on its way, that is
    /// any building they tap.
    /// </summary>
    Building? InspectedBuilding(Vector2 screenPos) =>
        !qz_pvpbattle.isOnCommunitation
        && BattleState.Now is { isCurrentBattleStarted: false, hasDispatchedUnit: false }
        && ThingAt(screenPos, 1u << Layers.Building) is { } building
        && building.specBldInfo!.ex_type != SpecBuilding.exType.RMO
            ? building
            : null;

    void ShowRange(Building building)
    {
        visitSelectedBuiding = building;
        if (building.specBldInfo!.attackable)
            Building.ShowAttackRangeOnly(building, true);
        else
            SelectBottom.HideRangeCircle();
    }

    /// <summary>Returns the target of a tap there: the nearest guard, or else a building or a visible mine.</summary>
    public Health? FoeNear(Vector3 position) =>
        Nearest(position, Layers.Unit, UnitReach) ?? Nearest(position, Layers.Building, BuildingReach);

    Health? Nearest(Vector3 position, int layer, float reach) =>
        World
            .Space.InSphere(position, reach, 1u << layer, near)
            .Select(collider => collider.Object.Get<Health>())
            .OfType<Health>()
            .Where(one => one.IsOrderTargetOf(Health.Team.A))
            .MinBy(one => Vector3.DistanceSquared(one.Object.Position, position));
}
