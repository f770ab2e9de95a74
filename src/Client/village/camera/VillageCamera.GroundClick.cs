namespace Foothold.Client;

/// <summary>Taps on the ground: at home they end a selection, in a battle they give orders.</summary>
public sealed partial class VillageCamera
{
    const float UnitReach = 2;
    const float BuildingReach = 0.2f;
    readonly List<Collider> near = [];

    public void GroundClick(Vector2 screenPos)
    {
        if (isMyVill || TFGrid.instance!.isVisit)
        {
            World.Space.Ray(villViewCamera.RayFrom(screenPos), 500, 1u << Layers.Sprite)?.Object.Get<Bg_Evasion>()?.OnClick();
            LeaveSelection();
        }
        else
            switch (pickMode)
            {
                case BattlePickMode.SkillActivated when skillCB is not null && ScreenHitGround(screenPos) is { } place:
                    skillCB(screenPos, place, skillId);
                    break;
                case BattlePickMode.NONE
                or BattlePickMode.DropActivated when DropUnitButton.activated.OrNone() is null && !qz_pvpbattle.IsAhead:
                    DropUnitButton.CallNext();
                    break;
                case BattlePickMode.DropActivated:
                    Drop(screenPos);
                    break;
                case BattlePickMode.GroupMove when ScreenHitGround(screenPos) is { } goal:
                    SendGroups(goal);
                    break;
            }
    }

    void LeaveSelection()
    {
        if (isInstallMode || Building.selectedBuilding.OrNone()?.Get<Building>() is not { } selected)
            return;
        if (selected.hasLifted)
            selected.PutDownOrSendBack();
        selected.UnsetSelectionState();
    }

    void Drop(Vector2 screenPos)
    {
        var ray = villViewCamera.RayFrom(screenPos);
        if (
            !qz_pvpbattle.isOnCommunitation
            && !BattleCourse.Now.hasDispatchedUnit
            && World.Space.Ray(ray, 500, 1u << Layers.Building)?.Object.Get<Building>() is { } building
        )
        {
            if (BattleCourse.Now.isCurrentBattleStarted)
                return;
            visitSelectedBuiding = building;
            if (building.specBldInfo!.attackable)
                Building.ShowAttackRangeOnly(building, true);
            else
                SelectBottom.HideRangeCircle();
            return;
        }
        if (World.Space.Ray(ray, 500, layerLanding) is { } landing)
        {
            if (!BattleCourse.Now.isRetreat)
                VillageUnitStats.DropUnit(landing.Place);
            return;
        }
        if (qz_pvpbattle.MustWait())
            return;
        SoundMng.inst.OrNone()?.BtnSound(SoundMng.BtnSoundType.Warn);
        UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_deploy_wrong_area"), 2);
    }

    void SendGroups(Vector3 goal)
    {
        var target =
            Nearest(goal, Layers.Unit, UnitReach, _ => true)
            ?? Nearest(
                goal,
                Layers.Building,
                BuildingReach,
                health => !health.defenceWire && (!health.isMine || health.Get<Mine>() is { isView: true })
            );
        SoundMng.inst.OrNone()?.BtnSound(SoundMng.BtnSoundType.Choose);
        foreach (var group in DropUnitButton.clickUntList)
            group.MoveUnitGroup(target, goal);
    }

    Health? Nearest(Vector3 place, int layer, float reach, Func<Health, bool> isTarget) =>
        World
            .Space.InSphere(place, reach, 1u << layer, near)
            .Select(collider => collider.Object.Get<Health>())
            .OfType<Health>()
            .Where(health => health.team == Health.Team.B && isTarget(health))
            .MinBy(health => Vector3.DistanceSquared(health.Object.Position, place));
}
