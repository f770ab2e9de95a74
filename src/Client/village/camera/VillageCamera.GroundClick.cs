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
            case BattlePickMode.NONE when qz_pvpbattle.IsPreview:
                if (!ShowTappedRange(screenPos))
                    qz_pvpbattle.MustWait();
                break;
            case BattlePickMode.NONE when !qz_tutorialmanager.isTutorialRunning:
                if (BattleState.Now.isCurrentBattleStarted || !ShowTappedRange(screenPos))
                    DropUnitButton.SelectNext();
                break;
            case BattlePickMode.DropActivated:
                Drop(screenPos);
                break;
            case BattlePickMode.SkillActivated when ScreenHitGround(screenPos) is { } position:
                UI_MenuSkill.instance!.UseSkill(screenPos, position, selection.Skill!.skillSpecId);
                break;
            case BattlePickMode.GroupMove when ScreenHitGround(screenPos) is { } goal:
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
        if (isInstallMode || Building.selectedBuilding.OrNull()?.Get<Building>() is not { } selected)
            return;
        if (selected.hasLifted)
            selected.PutDownOrSendBack();
        selected.UnsetSelectionState();
    }

    void Drop(Vector2 screenPos)
    {
        if (ShowTappedRange(screenPos))
            return;
        if (HitAt(screenPos, layerLanding) is { } landing)
        {
            VillageUnitStats.DropUnit(landing.Position);
            return;
        }
        SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Warn);
        UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_deploy_wrong_area"), 2);
    }

    /// <summary>
    /// Shows the range of the tapped building, until the first squad is on its way. False if no building was tapped.
    /// </summary>
    bool ShowTappedRange(Vector2 screenPos)
    {
        if (
            qz_pvpbattle.isOnCommunitation
            || BattleState.Now.hasDispatchedUnit
            || HitAt(screenPos, 1u << Layers.Building)?.Object.Get<Building>() is not { } building
            || building.specBldInfo!.ex_type == SpecBuilding.exType.RMO
        )
            return false;
        // Once a raid has begun, it is too late to look at ranges
        if (BattleState.Now.isCurrentBattleStarted)
            return true;
        visitSelectedBuiding = building;
        if (building.specBldInfo!.attackable)
            Building.ShowAttackRangeOnly(building, true);
        else
            SelectBottom.HideRangeCircle();
        return true;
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
